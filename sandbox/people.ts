/*
 * Lists the people whom the sandbox's traffic department knows, with their traffic files, identity
 * numbers, mobiles and plates. Many stand for one special case, such as a missing mobile or a
 * differing traffic number. An entry names what sets the person apart, and the helper fills in the
 * rest from defaults. Vehicles lead to their owners through the plate text.
 */
import { text, type Text } from './texts';

/** Somebody whom the traffic department knows: who registers, or whose vehicle is added. */
export interface Person extends Text {
  /**
   * `typed` is the number that is entered, `trafficCode` the one the department keeps: 55667788 is
   * kept as 1055667788.
   */
  trafficFiles: { emirate: string; typed: string; trafficCode: string }[];
  /** What the person is here to show. */
  special?: string;
  /**
   * May be missing. Then the unified number can stand alone, or neither is known.
   */
  emiratesId?: string;
  unifiedNumber?: string;
  gender?: 'UTS_GENDER_MALE' | 'UTS_GENDER_FEMALE';
  dateOfBirth?: string;
  /**
   * In the form that `international` gives: 0501234567 becomes 00971501234567. An empty list means
   * that no mobile is known.
   */
  mobiles: string[];
  /**
   * Codes of what is not asked of this person, such as EMIRATES_ID.
   */
  exemptions: string[];
  isSystemUser: boolean;
  /** As in "DUBAI A 12345". */
  plates: string[];
}

/**
 * The details are spread last and win even when undefined. So `gender: undefined` wipes the
 * default, while leaving gender out makes the person male.
 */
const person = (en: string, ar: string, details: Partial<Person>): Person => ({
  ...text(en, ar),
  trafficFiles: [],
  gender: 'UTS_GENDER_MALE',
  dateOfBirth: '1990-02-28T00:00:00Z',
  mobiles: ['00971501234567', '00971559876543'],
  exemptions: [],
  isSystemUser: false,
  plates: [],
  ...details,
});

/**
 * Without a third argument the department keeps the number just as it was typed.
 */
const file = (emirate: string, typed: string, trafficCode = typed) => ({ emirate, typed, trafficCode });

/** Nobody can add it to an account: an officer has yet to decide. */
export const requestedTrafficFile = '77889900';

/**
 * Keep the plates unique and written alike: `ownerOfPlate` compares the whole text and takes the
 * first match, so a plate given twice would belong to the earlier person.
 */
export const people: Person[] = [
  person('Huda Khalid Al Zaabi', 'هدى خالد الزعابي', {
    trafficFiles: [file('DUBAI', '44556677')],
    emiratesId: '784199012345671',
    unifiedNumber: '101010101',
    gender: 'UTS_GENDER_FEMALE',
    mobiles: ['00971501234567', '00971559876543', '00971521112223'],
    plates: ['DUBAI D 21480', 'ABU_DHABI 11 60021', 'ABU_DHABI 6 9004'],
  }),
  person('Omar Saif Al Nuaimi', 'عمر سيف النعيمي', {
    special: 'the department keeps another traffic number',
    trafficFiles: [file('DUBAI', '55667788', '1055667788')],
    emiratesId: '784198811122233',
    plates: ['DUBAI F 7781'],
  }),
  person('Layla Hassan', 'ليلى حسن', {
    trafficFiles: [file('ABU_DHABI', '1122334455')],
    emiratesId: '784199244455566',
    gender: 'UTS_GENDER_FEMALE',
    plates: ['ABU_DHABI 7 33018', 'ABU_DHABI 16 52209'],
  }),
  person('Peter Novak', 'بيتر نوفاك', {
    special: 'needs no Emirates ID',
    unifiedNumber: '202020202',
    exemptions: ['EMIRATES_ID'],
    plates: ['SHARJAH 1 40077'],
  }),
  person('Sara Ibrahim', 'سارة إبراهيم', {
    unifiedNumber: '303030303',
    gender: 'UTS_GENDER_FEMALE',
    plates: ['AJMAN B 7105'],
  }),
  person('Yousef Ali', 'يوسف علي', {
    special: 'a system user: no password',
    emiratesId: '784198077788899',
    isSystemUser: true,
    plates: ['FUJAIRAH A 3310'],
  }),
  person('Noor Rashid', 'نور راشد', {
    special: 'no gender is known',
    emiratesId: '784199512312312',
    gender: undefined,
  }),
  person('Adam Karim', 'آدم كريم', {
    special: 'no date of birth is known',
    emiratesId: '784199945645645',
    dateOfBirth: undefined,
  }),
  person('Rana Saleh', 'رنا صالح', {
    special: 'the traffic file has been asked for already',
    trafficFiles: [file('DUBAI', requestedTrafficFile)],
    emiratesId: '784199333222111',
  }),
  person('Dana Mansour', 'دانة منصور', {
    special: 'no mobile is known',
    trafficFiles: [file('DUBAI', '66778899')],
    emiratesId: '784199178978978',
    mobiles: [],
    plates: ['DUBAI H 5093'],
  }),
  person('Karim Haddad', 'كريم حداد', {
    special: 'neither Emirates ID nor unified number is known; another traffic number is kept',
    trafficFiles: [file('SHARJAH', '3344556677', '9944556677')],
    plates: ['SHARJAH 2 61548'],
  }),
];

/** Whoever has a vehicle with that plate. */
export const ownerOfPlate = (plate: string): Person | undefined =>
  people.find(({ plates }) => plates.includes(plate));
