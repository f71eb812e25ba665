import { Lookups } from '@app/enum/lookups.enum';
import { RequestStatusTypes } from '@app/enum/request.enum';
import type { Lookup } from '@app/models/lookup.model';
import { text, type Language, type Text } from './texts';

export interface LookupItem extends Text {
  code: string;
  /** The item's id in an outside system. */
  externalId?: number;
}

const item = (code: string, en: string, ar: string, externalId?: number): LookupItem => ({
  code,
  ...text(en, ar),
  ...(externalId !== undefined && { externalId }),
});

const plateSource = (code: string, en: string, ar: string) =>
  item(`UTS_VEHICLE_PLATE_SOURCE_${code}`, en, ar);
const plateKind = (code: string, en: string, ar: string) => item(`UTS_VEHICLE_PLATE_KIND_${code}`, en, ar);
const plateColor = (code: string, en: string, ar = en) => item(`UTS_VEHICLE_PLATE_COLOR_${code}`, en, ar);

const ordinals = [
  ...['FIRST', 'SECOND', 'THIRD', 'FOURTH', 'FIFTH', 'SIXTH', 'SEVENTH', 'EIGHTH', 'NINTH', 'TENTH'],
  ...['ELEVENTH', 'TWELFTH', 'THIRTEENTH', 'FOURTEENTH', 'FIFTEENTH', 'SIXTEENTH', 'SEVENTEENTH'],
  ...['EIGHTEENTH', 'NINTEENTH'],
];

const categories = Array.from({ length: 50 }, (_, index) => {
  const number = String(index + 1);
  const code =
    number === '50' ? 'FIFTIETH_CATEGORY' : ordinals[index] ? `${ordinals[index]}_CATEGORY` : number;
  return plateColor(code, number);
});

const letters = [...'ABCDEFGHIJKLMNOPQRSTUVWXYZ'].map(letter =>
  plateColor(letter === 'Y' ? '90' : letter, letter),
);

const realColors = [
  plateColor('BLUE', 'Blue', 'أزرق'),
  plateColor('GREEN', 'Green', 'أخضر'),
  plateColor('GRAY', 'Gray', 'رمادي'),
  plateColor('YELLOW', 'Yellow', 'أصفر'),
  plateColor('ORANGE', 'Orange', 'برتقالي'),
  plateColor('BLACK', 'Black', 'أسود'),
];

const plateSources = [
  plateSource('ABU_DHABI', 'Abu Dhabi', 'أبوظبي'),
  plateSource('DUBAI', 'Dubai', 'دبي'),
  plateSource('SHARJAH', 'Sharjah', 'الشارقة'),
  plateSource('AJMAN', 'Ajman', 'عجمان'),
  plateSource('UMM_AL_QUWAIN', 'Umm Al Quwain', 'أم القيوين'),
  plateSource('RAS_AL_KHAIMAH', 'Ras Al Khaimah', 'رأس الخيمة'),
  plateSource('FUJAIRAH', 'Fujairah', 'الفجيرة'),
  plateSource('CIVIL_DEFENCE', 'Civil Defence', 'الدفاع المدني'),
];

const plateKinds = [
  plateKind('PRIVATE', 'Private', 'خصوصي'),
  plateKind('COMMERCIAL', 'Commercial', 'تجاري'),
  plateKind('MOTORCYCLE', 'Motorcycle', 'دراجة نارية'),
  plateKind('CLASSIC', 'Classic', 'كلاسيكي'),
  plateKind('TAXI', 'Taxi', 'أجرة'),
];

export const tables = {
  [Lookups.Emirates]: [
    item('ABU_DHABI', 'Abu Dhabi', 'أبوظبي'),
    item('DUBAI', 'Dubai', 'دبي'),
    item('SHARJAH', 'Sharjah', 'الشارقة'),
    item('AJMAN', 'Ajman', 'عجمان'),
    item('UMM_AL_QUWAIN', 'Umm Al Quwain', 'أم القيوين'),
    item('RAS_AL_KHAIMAH', 'Ras Al Khaimah', 'رأس الخيمة'),
    item('FUJAIRAH', 'Fujairah', 'الفجيرة'),
  ],
  [Lookups.Cities]: [
    item('CRM_CITY_ABU_DHABI', 'Abu Dhabi', 'أبوظبي'),
    item('CRM_CITY_AL_AIN', 'Al Ain', 'العين'),
    item('CRM_CITY_AL_DHAFRA', 'Al Dhafra', 'الظفرة'),
  ],
  [Lookups.Classification]: [
    item('CRM_CLASSIFICATION_TOLL', 'Toll', 'التعرفة المرورية'),
    item('CRM_CLASSIFICATION_PARKING', 'Parking', 'المواقف'),
  ],
  [Lookups.CaseType]: [
    item('CRM_CASE_TYPE_COMPLAINT', 'Complaint', 'شكوى'),
    item('CRM_CASE_TYPE_INQUIRY', 'Inquiry', 'استفسار'),
  ],
  [Lookups.ComplaintType]: [
    item('CRM_COMPLAINT_TYPE_SERVICE', 'Service', 'خدمة'),
    item('CRM_COMPLAINT_TYPE_STAFF', 'Staff', 'موظف'),
  ],
  [Lookups.ExemptionType]: [
    item('CRM_EXEMPTION_TYPE_PENSIONER', 'Pensioner', 'متقاعد'),
    item('CRM_EXEMPTION_TYPE_LOW_INCOME', 'Low income', 'ذوو الدخل المحدود'),
  ],
  [Lookups.VehiclePlateColor]: [...letters, ...categories, plateColor('AA', 'AA'), ...realColors],
  [Lookups.Gender]: [item('UTS_GENDER_MALE', 'Male', 'ذكر'), item('UTS_GENDER_FEMALE', 'Female', 'أنثى')],
  [Lookups.VehiclePlateSource]: plateSources,
  [Lookups.VehiclePlateKind]: plateKinds,
  [Lookups.TicketingStatus]: [
    item('TICKETING_STATUS_NEW', 'New', 'جديد', 1),
    item('TICKETING_STATUS_IN_PROGRESS', 'In progress', 'قيد المعالجة', 2),
    item('TICKETING_STATUS_APPROVED', 'Approved', 'مقبول', 3),
    item('TICKETING_STATUS_REJECTED', 'Rejected', 'مرفوض', 4),
    item('TICKETING_STATUS_CLOSED', 'Closed', 'مغلق', 5),
    item('TICKETING_STATUS_SENT_BACK', 'Sent back to the customer', 'أعيد إلى المتعامل', 7),
    item('TICKETING_STATUS_MORE_FILES', 'More documents needed', 'مطلوب مستندات إضافية', 10),
  ],
  [Lookups.TvrRequestsStatus]: [
    item(RequestStatusTypes.New, 'New', 'جديد'),
    item(RequestStatusTypes.Approved, 'Approved', 'مقبول'),
    item(RequestStatusTypes.Rejected, 'Rejected', 'مرفوض'),
    item(RequestStatusTypes.ApprovedAndRemoved, 'Approved and removed', 'مقبول وتمت الإزالة'),
    item(RequestStatusTypes.Closed, 'Closed', 'مغلق'),
    item(RequestStatusTypes.SentBackToCustomer, 'Sent back to you', 'أعيد إليك'),
  ],
  [Lookups.SecondaryAuthentication]: [
    item('SECONDARY_AUTHENTICATION_NONE', 'None', 'بدون'),
    item('SECONDARY_AUTHENTICATION_SMS', 'SMS', 'رسالة نصية'),
    item('SECONDARY_AUTHENTICATION_EMAIL', 'E-mail', 'البريد الإلكتروني'),
  ],
  [Lookups.ContentGroup]: [
    item('CONTENT_GROUP_WAYL_TOLLING_GATES', 'Toll gates', 'بوابات التعرفة'),
    item('CONTENT_GROUP_REGISTRATION', 'Registration', 'التسجيل'),
    item('CONTENT_GROUP_ACCOUNT', 'Account', 'الحساب'),
    item('CONTENT_GROUP_TOLLS_AND_CHARGES', 'Tolls and charges', 'التعرفة والرسوم'),
    item('CONTENT_GROUP_RECHARGING', 'Wallets', 'المحافظ'),
    item('CONTENT_GROUP_EXEMPTED_VEHICLES', 'Exemptions', 'الإعفاءات'),
    item('CONTENT_GROUP_FINES', 'Fines', 'المخالفات'),
    item('CONTENT_GROUP_OTHER', 'Other', 'أخرى'),
  ],
  [Lookups.FINANCIAL_TRANSACTION_CATEGORY]: [
    item('DEBIT', 'Payment', 'دفعة'),
    item('CREDIT', 'Top-up', 'تعبئة'),
  ],
  [Lookups.FINANCIAL_TRANSACTION_TYPE]: [
    item('WALLET_TOP_UP', 'Wallet top-up', 'تعبئة المحفظة'),
    item('EXTERNAL_WALLET_TOP_UP', 'Top-up without sign-in', 'تعبئة بدون تسجيل دخول'),
    item('VEHICLE_REGISTRATION', 'Vehicle registration', 'تسجيل مركبة'),
    item('FINE_PAYMENT', 'Toll fines', 'مخالفات التعرفة'),
    item('PARKING_FINE_PAYMENT', 'Parking fines', 'مخالفات المواقف'),
    item('PARKING_TICKET', 'Parking ticket', 'تذكرة موقف'),
    item('PARKING_PERMIT', 'Parking permit', 'تصريح موقف'),
  ],
  [Lookups.ParkingTypes]: [
    item('PARKING_ZONE_TYPE_STANDARD', 'Standard', 'عادي'),
    item('PARKING_ZONE_TYPE_PREMIUM', 'Premium', 'مميز'),
    item('PARKING_ZONE_TYPE_MOTORCYCLE', 'Motorcycle', 'دراجة نارية'),
    item('PARKING_ZONE_TYPE_VILLA_VISITOR', 'Villa visitor', 'زائر فيلا'),
    item('PARKING_ZONE_TYPE_TRUCK', 'Truck', 'شاحنة'),
  ],
  [Lookups.Applications]: [item('WAYL', 'Wayl', 'ويل'), item('PARKORA', 'Parkora', 'باركورا')],
  [Lookups.ROAD_SERVICE_REPORT_TYPE]: [
    item('ROAD_SERVICE_REPORT_TYPE_BREAKDOWN', 'Vehicle breakdown', 'تعطل مركبة'),
    item('ROAD_SERVICE_REPORT_TYPE_ACCIDENT', 'Accident', 'حادث'),
    item('ROAD_SERVICE_REPORT_TYPE_DEBRIS', 'Debris on the road', 'عوائق على الطريق'),
  ],
  [Lookups.VEHICLE_OBSTRUCTION_TYPE]: [
    item('VEHICLE_OBSTRUCTION_TYPE_BLOCKED', 'My vehicle is blocked', 'مركبتي محجوزة'),
    item('VEHICLE_OBSTRUCTION_TYPE_ENTRANCE', 'My entrance is blocked', 'مدخلي مغلق'),
  ],
  SAD_EVALUATION_REASONS: [
    item('SAD_EVALUATION_REASONS_SLOW', 'The service was slow', 'الخدمة بطيئة'),
    item('SAD_EVALUATION_REASONS_HARD', 'The steps were hard to follow', 'الخطوات صعبة'),
    item('SAD_EVALUATION_REASONS_FEES', 'The fees were not clear', 'الرسوم غير واضحة'),
    item('SAD_EVALUATION_REASONS_PAYMENT', 'The payment was difficult', 'الدفع كان صعباً'),
    item('SAD_EVALUATION_REASONS_ERRORS', 'There were errors', 'حدثت أخطاء'),
    item('SAD_EVALUATION_REASONS_OTHERS', 'Another reason', 'سبب آخر'),
  ],
  PAYMENT_METHOD: [
    item('WALLET', 'Wallet', 'المحفظة'),
    item('CARD', 'Card', 'بطاقة'),
    item('PREPAID', 'Prepaid', 'مدفوع مسبقاً'),
  ],
  PAYMENT_STATUS: [
    item('PAYMENT_STATUS_SUCCESS', 'Successful', 'ناجحة'),
    item('PAYMENT_STATUS_FAILED', 'Failed', 'فاشلة'),
    item('PAYMENT_STATUS_PENDING', 'Being processed', 'قيد المعالجة'),
  ],
} satisfies Record<string, LookupItem[]>;

export type Table = keyof typeof tables;

/** The item's name, or its code when the table doesn't know it. */
export function nameOf(table: Table, code: string | null | undefined, language: Language): string {
  const found = (tables[table] as LookupItem[]).find(({ code: other }) => other === code);
  return found?.[language] ?? code ?? '';
}

/** An item as every lookup endpoint answers it. */
export const lookup = ({ en, ar, ...item }: LookupItem, language: Language): Lookup => ({
  ...item,
  name: language === 'ar' ? ar : en,
  names: ['ar', 'en', 'it', 'fr', 'zh', 'ru', 'es', 'tl', 'ur'].map(languageCode => ({
    languageCode,
    languageValue: languageCode === 'ar' ? ar : en,
  })),
});

export const kindsOf = (sourceCode: string | undefined): LookupItem[] =>
  sourceCode?.endsWith('ABU_DHABI')
    ? plateKinds
    : sourceCode?.endsWith('DUBAI')
      ? plateKinds.slice(0, 4)
      : plateKinds.slice(0, 3);

export function colorsOf(sourceCode: string | undefined, kindCode: string | undefined): LookupItem[] {
  if (sourceCode?.endsWith('ABU_DHABI')) {
    return kindCode?.endsWith('PRIVATE') ? categories : realColors;
  }
  if (sourceCode?.endsWith('DUBAI') && kindCode?.endsWith('PRIVATE')) {
    // One code arrives in small letters.
    return [...letters, plateColor('AA', 'AA')].map(color =>
      color.en === 'B' ? { ...color, code: color.code.toLowerCase() } : color,
    );
  }
  return kindCode?.endsWith('CLASSIC') ? [plateColor('BROWN', 'Brown', 'بني')] : letters.slice(0, 12);
}
