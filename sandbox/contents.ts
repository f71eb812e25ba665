import { ContentGroup, ContentType } from '@app/enum/content.enum';
import { daysFromNow } from './seeds/dates';
import { text, type Text } from './texts';

export interface Content {
  title: Text;
  /** Markup. */
  description: Text;
}

const content = (enTitle: string, arTitle: string, en: string, ar: string): Content => ({
  title: text(enTitle, arTitle),
  description: text(en, ar),
});

/** Some codes end in a blank: without it they name nothing. */
export const contents: Partial<Record<string, Content>> = {
  [ContentType.TOLL_POL_PEAK]: content(
    'Peak hours',
    'أوقات الذروة',
    '<p>Each passage costs <b>4 AED</b> from Monday to Saturday:</p><ul><li>7:00 to 9:00</li><li>17:00 to 19:00</li></ul>',
    '<p>تبلغ تعرفة كل عبور <b>4 دراهم</b> من الاثنين إلى السبت:</p><ul><li>من 7:00 إلى 9:00 صباحاً</li><li>من 5:00 إلى 7:00 مساءً</li></ul>',
  ),
  [ContentType.TOLL_POL_OFF_PEAK]: content(
    'Outside peak hours',
    'خارج أوقات الذروة',
    '<p>Passages are free of charge at all other times.</p>',
    '<p>العبور مجاني في جميع الأوقات الأخرى.</p>',
  ),
  [ContentType.TOLL_POL_HOLIDAYS]: content(
    'Sundays and public holidays',
    'أيام الأحد والعطل الرسمية',
    '<p>All gates are free of charge for the whole day.</p>',
    '<p>جميع البوابات مجانية طوال اليوم.</p>',
  ),
  [ContentType.TOLL_POL_EXEMP]: content(
    'Exempted vehicles',
    'المركبات المعفاة',
    '<p>Ambulances, fire engines, public buses and motorcycles pay nothing. Others may ask for an exemption.</p>',
    '<p>سيارات الإسعاف والإطفاء والحافلات العامة والدراجات النارية معفاة. ويمكن للآخرين تقديم طلب إعفاء.</p>',
  ),
  [ContentType.TOLL_POL_DAILY_MONTH_CAPS]: content(
    'Monthly caps',
    'الحد الأقصى الشهري',
    '<p>What a private vehicle pays in a month is limited. The limit falls with the number of vehicles.</p>',
    '<p>هناك حد أقصى لما تدفعه المركبة الخاصة في الشهر، وينخفض هذا الحد مع زيادة عدد المركبات.</p>',
  ),
  [ContentType.TOLL_POL_OFF_FINES]: content(
    'Fines',
    'المخالفات',
    '<p>An unregistered vehicle is fined <b>100 AED</b> for the first passage, 200 AED for the second and 400 AED for each further one.</p>',
    '<p>تبلغ مخالفة المركبة غير المسجلة <b>100 درهم</b> للعبور الأول و200 درهم للثاني و400 درهم لكل عبور بعد ذلك.</p>',
  ),
  [ContentType.ParkoraPolicies]: content(
    'Public parking',
    'المواقف العامة',
    '<h3>Standard bays</h3><p>2 AED an hour, or 15 AED for 24 hours.</p><h3>Premium bays</h3><p>3 AED an hour, for 4 hours at most.</p>',
    '<h3>المواقف العادية</h3><p>درهمان للساعة، أو 15 درهماً لمدة 24 ساعة.</p><h3>المواقف المميزة</h3><p>3 دراهم للساعة، ولمدة 4 ساعات كحد أقصى.</p>',
  ),
  [ContentType.TermsAndConditions]: content(
    'Terms and conditions',
    'الشروط والأحكام',
    '<p>The account holder keeps the registered vehicles and mobile numbers up to date, and enough money in the wallets.</p>',
    '<p>يلتزم صاحب الحساب بتحديث بيانات المركبات وأرقام الهاتف المسجلة، وبتوفير رصيد كافٍ في المحافظ.</p>',
  ),
  [ContentType.PrivacyPolicy]: content(
    'Security and privacy',
    'الأمان والخصوصية',
    '<p>Your data serves the toll and parking services alone.</p>',
    '<p>تُستخدم بياناتك لخدمات التعرفة والمواقف فقط.</p>',
  ),
  [ContentType.FineTypes]: content(
    'Types of fines',
    'أنواع المخالفات',
    '<ul><li>Unregistered vehicle: 100 to 400 AED</li><li>Insufficient balance: 50 AED a day</li><li>Unreadable plate: 10,000 AED</li></ul>',
    '<ul><li>مركبة غير مسجلة: من 100 إلى 400 درهم</li><li>رصيد غير كافٍ: 50 درهماً في اليوم</li><li>لوحة غير واضحة: 10,000 درهم</li></ul>',
  ),
  [ContentType.ParkoraResidentialTermsAndConditions]: content(
    'Terms for residential permits',
    'شروط التصاريح السكنية',
    '<p>The permit holds in the sector of your home, for the vehicle named on it.</p>',
    '<p>يسري التصريح في قطاع سكنك وللمركبة المذكورة فيه.</p>',
  ),
  [ContentType.ParkoraSeasonalTermsAndConditions]: content(
    'Terms for limited-term permits',
    'شروط التصاريح محدودة المدة',
    '<p>The permit holds in the standard bays of all sectors, residential bays excepted.</p>',
    '<p>يسري التصريح في المواقف العادية لجميع القطاعات باستثناء المواقف السكنية.</p>',
  ),
  [ContentType.RechargeableCards]: content(
    'Rechargeable cards',
    'البطاقات القابلة لإعادة الشحن',
    '<p>Cards pay at the parking machines. The money comes from the linked toll wallet.</p>',
    '<p>تُستخدم البطاقات في أجهزة المواقف، ويُخصم المبلغ من محفظة التعرفة المرتبطة بها.</p>',
  ),
  [ContentType.VillaVisitor]: content(
    'Villa visitors',
    'زوار الفيلا',
    '<p>Up to <b>five</b> visitors may park near your villa with a ticket bought by SMS.</p>',
    '<p>يمكن لما يصل إلى <b>خمسة</b> زوار الوقوف بالقرب من فيلتك بتذكرة عبر رسالة نصية.</p>',
  ),
};

const news = (days: number, ...words: Parameters<typeof content>) => ({
  ...content(...words),
  createDate: daysFromNow(-days),
});

export const announcements: Record<string, (Content & { createDate: string })[]> = {
  [ContentType.Announcements]: [
    news(
      1,
      'Free parking during the holidays',
      'مواقف مجانية خلال العطلة',
      '<p>All public bays are free of charge from Friday to Sunday.</p>',
      '<p>جميع المواقف العامة مجانية من الجمعة إلى الأحد.</p>',
    ),
    news(
      12,
      'Night works at North Bridge',
      'أعمال ليلية عند الجسر الشمالي',
      '<p>Two lanes are closed between midnight and 5:00.</p>',
      '<p>سيتم إغلاق مسارين بين منتصف الليل والساعة 5:00 صباحاً.</p>',
    ),
    news(
      40,
      'New gate on Desert Road',
      'بوابة جديدة على طريق الصحراء',
      '<p>The gate has been in operation since the first of the month.</p>',
      '<p>بدأ تشغيل البوابة منذ أول الشهر.</p>',
    ),
  ],
  [ContentType.PopupAnnouncements]: [
    news(
      1,
      'Is your mobile number up to date?',
      'هل رقم هاتفك محدّث؟',
      '<p>We send codes and warnings to the number in your profile.</p>',
      '<p>نرسل الرموز والتنبيهات إلى الرقم المسجل في ملفك الشخصي.</p>',
    ),
  ],
};

/** The script and the handler must not run, and the link must not take the app's place. */
const hostileLink = (name: string) =>
  `<script>alert('script')</script><a href="https://www.toll.example/" onclick="alert('handler')">${name}</a>`;

const question = (group: string | null, ...words: Parameters<typeof content>) => ({
  ...content(...words),
  contentGroupLookupCode: group,
});

export const questions: (Content & { contentGroupLookupCode: string | null })[] = [
  question(
    ContentGroup.Fines,
    'How can I object to a fine?',
    'كيف يمكنني الاعتراض على مخالفة؟',
    '<p>Open <b>Requests</b>, choose <b>Grievance</b> and name the fine.</p>',
    '<p>افتح <b>الطلبات</b> واختر <b>تظلم</b> ثم حدد المخالفة.</p>',
  ),
  question(
    ContentGroup.General,
    'Where are the toll gates?',
    'أين تقع بوابات التعرفة؟',
    '<p>The help centre has a map of all gates.</p>',
    '<p>ستجد خريطة بجميع البوابات في مركز المساعدة.</p>',
  ),
  question(
    ContentGroup.General,
    'Do I have to stop at a gate?',
    'هل يجب أن أتوقف عند البوابة؟',
    '<p>No. Cameras read the number plate while you drive on.</p>',
    '<p>لا، تقرأ الكاميرات لوحة المركبة أثناء مرورك.</p>',
  ),
  question(
    ContentGroup.Registration,
    'What does the registration of a vehicle cost?',
    'كم تكلفة تسجيل المركبة؟',
    '<p>50 AED, once for each vehicle.</p>',
    '<p>50 درهماً لكل مركبة، مرة واحدة.</p>',
  ),
  question(
    ContentGroup.Account,
    'Can two people use one account?',
    'هل يمكن لشخصين استخدام حساب واحد؟',
    `<p>Each person has an account of their own. Vehicles can be shared for parking.</p>${hostileLink('More')}`,
    `<p>لكل شخص حساب خاص به، ويمكن مشاركة المركبات لخدمة المواقف.</p>${hostileLink('المزيد')}`,
  ),
  question(
    ContentGroup.Tolls_Charges,
    'When is a passage free of charge?',
    'متى يكون العبور مجانياً؟',
    '<p>Outside peak hours, on Sundays and on public holidays.</p>',
    '<p>خارج أوقات الذروة، وأيام الأحد، وفي العطل الرسمية.</p>',
  ),
  question(
    ContentGroup.Wallets,
    'How fast is a top-up there?',
    'متى يظهر الرصيد بعد التعبئة؟',
    '<p>At once. Unpaid passages are then taken from the balance.</p>',
    '<p>فوراً، ثم تُخصم مبالغ العبور غير المدفوعة من الرصيد.</p>',
  ),
  question(
    null,
    'How do I change the language?',
    'كيف أغيّر اللغة؟',
    '<p>In the settings, at any time.</p>',
    '<p>من الإعدادات، في أي وقت.</p>',
  ),
  question(
    'CONTENT_GROUP_RETIRED',
    'A question of a group that no longer exists',
    'سؤال من مجموعة لم تعد موجودة',
    '<p>Nobody should see this.</p>',
    '<p>لا ينبغي أن يظهر هذا لأحد.</p>',
  ),
];

const video = (type: string, videoLink: string | null, title: Text, description: Text) => ({
  type,
  videoLink,
  title: title.en,
  titleArabic: title.ar,
  description: description.en,
  descriptionArabic: description.ar,
});

/** These come in both languages at once. */
export const helpVideos = [
  video(
    'IndividualRegistration',
    'https://videos.example/embed/wayl-welcome',
    text('Your first steps', 'خطواتك الأولى'),
    text('Create an account and find your vehicles.', 'أنشئ حساباً واعثر على مركباتك.'),
  ),
  video(
    'IndividualRegistration',
    'https://videos.example/embed/wayl-vehicles?start=5',
    text('Register a vehicle', 'تسجيل مركبة'),
    text('What it costs and how long it takes.', 'التكلفة والمدة اللازمة.'),
  ),
  video(
    'Wallets',
    'https://videos.example/embed/wayl-wallets',
    text('Top up a wallet', 'تعبئة المحفظة'),
    text('By card, in less than a minute.', 'بالبطاقة، في أقل من دقيقة.'),
  ),
  video('Parking', null, text('Parking permits', ''), text('This video follows soon.', '')),
];
