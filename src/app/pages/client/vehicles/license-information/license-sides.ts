import type { LicenseInformation } from '@app/models/license-information.model';
import { nameByLanguage } from '@app/utilities/name-by-language';

/** A text on the card, in its units: `y` is the line, `x` where the text begins, ends or has its middle. */
export interface LicenseText {
  x: number;
  y: number;
  anchor: 'start' | 'end' | 'middle';
  text?: number | string;
  /** How long the text may be. */
  room: number;
}

export const cardWidth = 355;
export const cardHeight = 222;
// From the top of a line of text to the foot of its letters.
const ascent = 8;
// Between the labels. Two texts on one line have half of it each.
const line = 199;
const half = line / 2 - 3;

const fromLeft = (top: number, left: number, text?: number | string, room = half): LicenseText => ({
  x: left,
  y: top + ascent,
  anchor: 'start',
  text,
  room,
});
const fromRight = (top: number, right: number, text?: number | string, room = half): LicenseText => ({
  x: cardWidth - right,
  y: top + ascent,
  anchor: 'end',
  text,
  room,
});
const inMiddle = (top: number, text?: number | string): LicenseText => ({
  x: 70 + 211 / 2,
  y: top + ascent,
  anchor: 'middle',
  text,
  room: line,
});
const joined = (...words: (string | undefined)[]): string => words.filter(Boolean).join(' ');

/** The values beside the labels of the card's front, which stand in the same places in every language. */
export function frontOf(licence: LicenseInformation, language: string): LicenseText[] {
  const { plateSource, plateKind, ownerNationality } = licence;
  return [
    fromRight(70, cardWidth * 0.46, licence.plateNumber),
    fromRight(84, 78, plateSource?.plateSourceArabicDescription),
    fromLeft(84, 78, plateSource?.plateSourceEnglishDescription),
    fromRight(
      96,
      77,
      nameByLanguage(language, plateKind?.plateKindArabicDescription, plateKind?.plateKindEnglishDescription),
    ),
    fromLeft(96, 77, licence.ownerCode),
    fromRight(108, 77, licence.ownerArabicName, line),
    fromLeft(120, 77, licence.ownerEnglishName, line),
    fromRight(132, 78, ownerNationality?.ownerNationalityArabicDescription),
    fromLeft(132, 78, ownerNationality?.ownerNationalityEnglishDescription),
    fromRight(144, 78, licence.dateOfRegister),
    fromLeft(144, 78, licence.vehicleLicenseEndDate),
    // Beside a date.
    fromRight(156, 78, licence.insuranceCompany, line - 56),
    fromLeft(156, 78, licence.insuranceExpiryDate),
    fromRight(168, 78, licence.insuranceType?.insuranceTypeArabicDescription),
    fromLeft(169, 78, licence.policyNumber),
    fromRight(194, 78, licence.mortgageReferences, line),
  ];
}

export function backOf(licence: LicenseInformation, language: string): LicenseText[] {
  const { manufacturingCountry, vehicleColor, vehicleType, vehicleModel, vehicleClass } = licence;
  return [
    fromRight(59, 70, licence.chairNumber),
    fromLeft(59, 70, licence.manufacturingYear),
    fromRight(75, 70, manufacturingCountry?.manufacturingCountryArabicDescription),
    fromLeft(75, 70, manufacturingCountry?.manufacturingCountryEnglishDescription),
    fromRight(
      87,
      100,
      nameByLanguage(
        language,
        vehicleColor?.vehicleColorArabicDescription,
        vehicleColor?.vehicleColorEnglishDescription,
      ),
    ),
    fromLeft(
      87,
      42,
      nameByLanguage(
        language,
        vehicleType?.vehicleTypeArabicDescription,
        vehicleType?.vehicleTypeEnglishDescription,
      ),
    ),
    fromRight(
      102,
      70,
      joined(vehicleModel?.vehicleModelArabicDescription, vehicleClass?.vehicleClassArabicDescription),
    ),
    fromLeft(
      102,
      70,
      joined(vehicleModel?.vehicleModelEnglishDescription, vehicleClass?.vehicleClassEnglishDescription),
    ),
    fromRight(115, 70, licence.emptyWeight),
    fromLeft(115, 70, licence.fullWeight),
    inMiddle(130, licence.engineNumber),
    inMiddle(143, licence.chassisNumber),
  ];
}
