import { plainNumber } from './western-digits';

it.each([
  ['an Emirates ID as printed', '784-1990-1234567-1', '784199012345671'],
  ['a traffic number with a blank', '1002 4315', '10024315'],
  ['a pasted number with direction marks', '\u200f\u202a10024315\u202c', '10024315'],
  ['Arabic figures', '١٠٠٢٤٣١٥', '10024315'],
  ['letters, which stay to be told', '10o2', '10o2'],
])('reads %s', (_, text, number) => expect(plainNumber(text)).toBe(number));
