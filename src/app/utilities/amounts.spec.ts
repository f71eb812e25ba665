import type { Fine } from '@app/models/fine.model';
import { amountDue, sumOfAmounts } from './amounts';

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
});
