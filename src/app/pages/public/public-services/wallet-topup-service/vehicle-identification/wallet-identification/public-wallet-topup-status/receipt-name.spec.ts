import { receiptName } from './receipt-name';

it.each([
  ['TX12-3_4.a', 'TX12-3_4.a'],
  ['../a/b+c==', 'abc'],
  ['a...b', 'a.b'],
  ['/+=', 'receipt'],
])('saves the receipt of %s as %s', (reference, name) => expect(receiptName(reference)).toBe(name));
