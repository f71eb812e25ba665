import type { Lookup } from '../models/lookup.model';

const letters = [...'ABCDEFGHIJKLMNOPQRSTUVWXYZ'];
const ordinals = [
  ...['FIRST', 'SECOND', 'THIRD', 'FOURTH', 'FIFTH', 'SIXTH', 'SEVENTH', 'EIGHTH', 'NINTH', 'TENTH'],
  ...['ELEVENTH', 'TWELFTH', 'THIRTEENTH', 'FOURTEENTH', 'FIFTEENTH', 'SIXTEENTH', 'SEVENTEENTH'],
  // Spelt so by the back end.
  ...['EIGHTEENTH', 'NINTEENTH'],
];

/** The prefix that plates of a colour carry, by the colour's code. */
export const ocrSuggestions: readonly { plateColor: string; platePrefix: string }[] = [
  ...letters.map(letter => [letter === 'Y' ? '90' : letter, letter]),
  ...ordinals.map((ordinal, index) => [`${ordinal}_CATEGORY`, `${index + 1}`]),
  ...Array.from({ length: 30 }, (_, index) => [`${index + 20}`, `${index + 20}`]),
  ['FIFTIETH_CATEGORY', '50'],
  ['AA', 'AA'],
].map(([code, platePrefix]) => ({ plateColor: `UTS_VEHICLE_PLATE_COLOR_${code}`, platePrefix }));

/** What a plate of that colour is sent with, and what the colour picker shows. */
export function platePrefixOf(colorCode: string): string | undefined {
  const code = colorCode.toUpperCase();
  return ocrSuggestions.find(({ plateColor }) => plateColor === code)?.platePrefix;
}

/** What a plate form shows for the chosen colour: its prefix, else its name. */
export function plateColorText({ code, name }: Lookup): string {
  return ocrSuggestions.find(({ plateColor }) => plateColor === code)?.platePrefix ?? name;
}
