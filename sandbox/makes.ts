import { text, type Text } from './texts';

export interface Make extends Text {
  code: string;
}

/** Invented makes; the last one has no picture. */
export const makes: Make[] = [
  ['Adrano', 'أدرانو'],
  ['Belmar', 'بيلمار'],
  ['Bravant', 'برافانت'],
  ['Cantara', 'كانتارا'],
  ['Cedra', 'سيدرا'],
  ['Dalmora', 'دالمورا'],
  ['Dorvan', 'دورفان'],
  ['Elvora', 'إلفورا'],
  ['Esquina', 'إسكينا'],
  ['Farosa', 'فاروسا'],
  ['Galdera', 'غالديرا'],
  ['Havira', 'هافيرا'],
  ['Indara', 'إندارا'],
  ['Jorano', 'جورانو'],
  ['Kestara', 'كيستارا'],
  ['Lumera', 'لوميرا'],
  ['Mirova', 'ميروفا'],
  ['Norvik', 'نورفيك'],
  ['Orsena', 'أورسينا'],
  ['Palmyr', 'بالمير'],
  ['Quorra', 'كورا'],
  ['Rivanta', 'ريفانتا'],
  ['Solvara', 'سولفارا'],
  ['Tamarin', 'تامارين'],
  ['Ulvera', 'أولفيرا'],
  ['Vantara', 'فانتارا'],
  ['Westara', 'ويستارا'],
  ['Xenora', 'زينورا'],
  ['Yarrow', 'يارو'],
  ['Zaluna', 'زالونا'],
].map(([en, ar]) => ({ code: en.toUpperCase(), ...text(en, ar) }));

export const makeWithoutPicture = makes[makes.length - 1].code;
