import type { Fine } from '@app/models/fine.model';
import { amountDue, sumOfAmounts, typedAmount } from './amounts';

describe('amounts', () => {
  it.each<[string, Partial<Fine>, number]>([
    ['a discounted toll fine', { id: 1, amount: 400, amountAfterDiscount: 260.5 }, 260.5],
    ['a toll fine whose discount is 0', { id: 1, amount: 400, amountAfterDiscount: 0 }, 400],
    ['a toll fine without discount', { id: 1, amount: 400, amountAfterDiscount: null }, 400],
    ['a parking fine whose amount is a text', { pvtNum: 'P1', pvtAmountPayable: '150.75' }, 150.75],
  ])('finds what %s costs', (_, fine, due) => expect(amountDue(fine as Fine)).toBe(due));

  it('adds numbers and texts to the fils', () => {
    expect(sumOfAmounts([0.1, '0.2', '150.75', null, undefined])).toBe(151.05);
  });

  it.each<[string, number | undefined]>([
    ['75.5', 75.5],
    ['75,5', 75.5],
    ['٧٥٫٥', 75.5],
    ['۱۵۰', 150],
    ['1,500', 1500],
    ['١٠٬٠٠٠', 10_000],
    [' 200 ', 200],
    ['\u200e1\u00a0500\u2069', 1500],
    ['1e3', undefined],
    ['-75', undefined],
    ['75.5.5', undefined],
    ['', undefined],
  ])('reads "%s" as %s', (text, amount) => expect(typedAmount(text)).toBe(amount));
});
