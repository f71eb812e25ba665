import type { Fine } from '@app/models/fine.model';
import { westernDigits } from './western-digits';

/** Amounts arrive as numbers or texts; a missing one adds nothing. */
export function sumOfAmounts(amounts: (number | string | null | undefined)[]): number {
  const sum = amounts.reduce<number>((total, amount) => total + (Number(amount) || 0), 0);
  return Math.round(sum * 100) / 100;
}

/** What a toll or parking fine costs today. */
export function amountDue(fine: Fine): number {
  return Number(fine.pvtNum ? fine.pvtAmountPayable : fine.amountAfterDiscount || fine.amount) || 0;
}

/** The number that a user typed, in the figures of any of the app's languages; none when it isn't one. */
export function typedAmount(text: string): number | undefined {
  const plain = westernDigits(text)
    // Pasted amounts bring blanks and invisible marks.
    .replace(/[\s\p{Cf}]/gu, '')
    // "1,500" is a thousand and a half, "1,50" one and a half.
    .replace(/[,٬](?=\d{3}(\D|$))/g, '')
    .replace(/[,٫]/, '.');
  return /^\d*\.?\d+$|^\d+\.$/.test(plain) ? Number(plain) : undefined;
}
