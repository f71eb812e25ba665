import type { ComplaintAttachmentType } from '@app/models/complaint.model';
import { text, type Text } from './texts';

/** A choice of the complaint form, with the choices that it opens. */
export interface Choice extends Text {
  code: string;
  below: Choice[];
}

const choice = (code: string, en: string, ar: string, ...below: Choice[]): Choice => ({
  code,
  ...text(en, ar),
  below,
});

export const cities: Choice[] = [
  choice('AUH', 'Abu Dhabi', 'أبوظبي'),
  choice('AAN', 'Al Ain', 'العين'),
  choice('DHF', 'Al Dhafra', 'الظفرة'),
];

/** Categories, then classifications, types and sub-types. */
export const categories: Choice[] = [
  choice(
    'Parking',
    'Parking',
    'المواقف',
    choice(
      'Parking-Payment',
      'Payment',
      'الدفع',
      choice(
        'Parking-Machine',
        'Parking machine',
        'جهاز الموقف',
        choice('Parking-Machine-Card', 'Card not accepted', 'لم تُقبل البطاقة'),
        choice('Parking-Machine-Off', 'Out of order', 'معطل'),
      ),
      choice('Parking-App', 'App', 'التطبيق', choice('Parking-App-Twice', 'Charged twice', 'تم الخصم مرتين')),
    ),
    choice(
      'Parking-Permits',
      'Permits',
      'التصاريح',
      choice(
        'Parking-Permits-Issue',
        'Issuing',
        'الإصدار',
        choice('Parking-Permits-Late', 'No answer', 'لم يتم الرد'),
      ),
    ),
  ),
  choice(
    'Tolling',
    'Road toll',
    'التعرفة المرورية',
    choice(
      'Tolling-Gates',
      'Gates',
      'البوابات',
      choice(
        'Tolling-Gates-Charge',
        'Wrong charge',
        'خصم خاطئ',
        choice('Tolling-Not-There', 'My vehicle was not there', 'لم تكن مركبتي هناك'),
        choice('Tolling-Twice', 'Charged twice', 'تم الخصم مرتين'),
      ),
    ),
  ),
  choice(
    'App',
    'App & website',
    'التطبيق والموقع',
    choice(
      'App-Problem',
      'Technical problem',
      'مشكلة تقنية',
      choice(
        'App-Sign-In',
        'Sign-in',
        'تسجيل الدخول',
        choice('App-No-Code', 'No code arrives', 'لا يصل الرمز'),
      ),
    ),
  ),
];

/** What can be chosen below these choices; nothing when they don't belong together. */
export const choicesBelow = (...chosen: (string | undefined)[]): Choice[] =>
  chosen.reduce((choices, code) => choices.find(other => other.code === code)?.below ?? [], categories);

/** The first one has the names of an older version, and says nothing of being required. */
export const complaintFiles: ComplaintAttachmentType[] = [
  { id: 901, nameEn: 'Photo of the place', nameAr: 'صورة الموقع' },
  {
    id: 902,
    attachmentNameEnglish: 'Receipt',
    attachmentNameArabic: '',
    isRequired: true,
    allowedTypes: 'jpg,jpeg,png,pdf',
    qirvanoCode: 'Complaint',
  },
];
