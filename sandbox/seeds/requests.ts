/*
 * Seeds the exemption and grievance requests and the complaint cases of an account. `requests`
 * cycles through the `rows` table, joins each row with the vehicles and fines passed in, and turns
 * its steps into dated notes worded by `answers`. `cases` spreads two templates into four
 * complaints. Records and files take their ids from the world as they are built, so the order of
 * building decides the numbers.
 */
import { RequestSubServiceType } from '@app/enum/request.enum';
import { pdf } from '../pdf';
import { picture } from './picture';
import type { RequestNote, StoredCase, StoredFile, StoredFine, StoredRequest, StoredVehicle } from '../state';
import { text, type Text } from '../texts';
import type { World } from '../world';
import { daysFromNow } from './dates';

/** What an officer writes with each step. */
export const answers: Record<number, Text> = {
  1: text('The request was received.', 'تم استلام الطلب.'),
  2: text('An officer looks at your documents.', 'يراجع الموظف مستنداتك.'),
  3: text('<p>The exemption holds for <b>12 months</b>.</p>', '<p>يسري الإعفاء لمدة <b>12 شهراً</b>.</p>'),
  4: text('<p>The certificate has expired.</p>', '<p>انتهت صلاحية الشهادة.</p>'),
  5: text('Closed without an answer from you.', 'أُغلق الطلب لعدم ردك.'),
  6: text('The exemption was removed at your wish.', 'أُزيل الإعفاء بناءً على رغبتك.'),
  7: text('Please describe the place more exactly.', 'يرجى وصف الموقع بدقة أكبر.'),
  10: text('Please add the <b>back</b> of the card.', 'يرجى إضافة صورة <b>الوجه الخلفي</b> للبطاقة.'),
};

/**
 * The fields picked from `StoredRequest` pass unchanged into the request through `...details`; the
 * others steer how it is built and are taken out first.
 */
interface Row extends Partial<Pick<StoredRequest, 'canReOpen' | 'isVehicleExternal' | 'identityNumber'>> {
  code: string;
  /** Newest last. */
  steps: number[];
  /**
   * The request then carries the ids of up to two fines and no `vehicleId`.
   */
  isAboutFines?: boolean;
  hasFiles?: boolean;
}

const pensioner = 'TVR_Request_Exemption_Pensioner';
const transaction = 'TVR_Request_Grievance_Transaction';

/** Every status, and each kind of request. */
const rows: Row[] = [
  { code: pensioner, steps: [1] },
  { code: transaction, steps: [1, 2, 7], isVehicleExternal: true },
  {
    code: RequestSubServiceType.PeopleOfDetermination,
    steps: [1, 10],
    identityNumber: '784199012345671',
    hasFiles: true,
  },
  { code: RequestSubServiceType.Fine_Grievance_Code, steps: [1, 2], isAboutFines: true },
  { code: pensioner, steps: [1, 2, 3], hasFiles: true },
  { code: transaction, steps: [1, 4] },
  { code: transaction, steps: [1, 7, 5], canReOpen: true },
  { code: pensioner, steps: [1, 5] },
  { code: pensioner, steps: [1, 3, 6] },
];

/**
 * The nine rows come round three times in 27 requests, each filed five days before the previous
 * one, so the list is newest first. Index 10 uses row 1 and is filed 51 days ago. `vehicles` must
 * not be empty: the remainder would be NaN and reading `.id` would throw.
 */
export const requests = (world: World, vehicles: StoredVehicle[], fines: StoredFine[]): StoredRequest[] =>
  Array.from({ length: 27 }, (_, index) => {
    const { code, steps, isAboutFines, hasFiles, ...details } = rows[index % rows.length];
    const id = world.nextId();
    // Later steps follow 0.3 days apart: three steps filed 6 days ago get the offsets -6, -5.7 and
    // -5.4. The notes are then reversed, because the newest must stand first and tells the status.
    const filedDaysAgo = 1 + index * 5;
    return {
      id,
      referenceNumber: `REQ-${id}`,
      creationDate: daysFromNow(-filedDaysAgo),
      subServiceCode: code,
      description: 'I ask you to look at this again: the gate was closed & traffic went <the other way>.',
      ...(isAboutFines
        ? { finesIds: fines.slice(0, 2).map(fine => fine.id) }
        : { vehicleId: vehicles[index % vehicles.length].id }),
      files: hasFiles ? files(world) : [],
      notes: steps
        .map((statusId, step): RequestNote => ({
          statusId,
          creationDate: daysFromNow(-filedDaysAgo + step * 0.3),
          notes: answers[statusId],
        }))
        .reverse(),
      ...details,
    };
  });

/** Names as people give them; the content of one is lost, and one has to be asked for by itself. */
const files = (world: World): StoredFile[] =>
  [
    { name: 'SCAN.PDF', content: pdf('Pension certificate', ['Issued to Salem Rashid']) },
    { name: 'documents/card.png', content: picture },
    { name: 'letter.pdf', content: null },
    { name: 'licence.png', content: picture, isLeftOut: true },
  ].map(file => ({ id: world.nextId(), ...file }));

/**
 * The created dates lie 2, 13, 24 and 35 days back. `details` is spread last, so the second case
 * keeps its own `createdDate`. The closed case needs index 2 or higher, or it would be created
 * after its closing 20 days ago.
 */
export const cases = (world: World): StoredCase[] => {
  const machine = {
    caseCity: 'AUH',
    category: 'Parking',
    classification: 'Parking-Payment',
    type: 'Parking-Machine',
    subType: 'Parking-Machine-Card',
    description: 'The machine kept my card.',
    sector: 'E14',
  };
  // Has no `sector`, which a stored case may lack. The tags, ampersand and quotes in the
  // description show as typed only where they are escaped.
  const gate = {
    caseCity: 'AAN',
    category: 'Tolling',
    classification: 'Tolling-Gates',
    type: 'Tolling-Gates-Charge',
    subType: 'Tolling-Twice',
    description: 'Charged twice at <b>North Bridge</b> & no answer for "two weeks".',
  };
  const resolution = text('The amount was returned to your wallet.', 'أُعيد المبلغ إلى محفظتك.');
  return [
    machine,
    // Some cases have come from an older system.
    { ...gate, createdDate: '20/11/2025 10:15' },
    { ...gate, subType: '' },
    { ...machine, resolution, closedDate: daysFromNow(-20) },
  ].map((details, index) => ({
    caseNumber: `C-${world.nextId()}`,
    createdDate: daysFromNow(-2 - index * 11),
    ...details,
  }));
};
