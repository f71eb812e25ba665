import type { Fine } from '@app/models/fine.model';

/** Amounts arrive as numbers or texts; a missing one adds nothing. */
export function sumOfAmounts(amounts: (number | string | null | undefined)[]): number {
  const sum = amounts.reduce<number>((total, amount) => total + (Number(amount) || 0), 0);
  return Math.round(sum * 100) / 100;
}

/** What a toll or parking fine costs today. */
export function amountDue(fine: Fine): number {
  return Number(fine.pvtNum ? fine.pvtAmountPayable : fine.amountAfterDiscount || fine.amount) || 0;
}
