import type { WalletCard } from '@app/models/wallet-card.model';
import { type DateValue, dubaiWallClock, figuresText, readDate } from '@app/utilities/dates';

/** What the list shows of a card, written into its record. */
export function withDisplayFields(card: WalletCard): WalletCard {
  const [year, month] = yearAndMonth(card.expiryDate);
  const [creationYear, creationMonth] = yearAndMonth(card.creationDate);
  return {
    ...card,
    cardNumberWithSpace: card.cardNumber.replace(/.{4}/g, '$& '),
    expiryDateDisplay: dubaiText(card.expiryDate),
    creationDateDisplay: dubaiText(card.creationDate, true),
    year,
    month,
    creationYear,
    creationMonth,
  };
}

function dubaiText(time: DateValue, withTime = false): string {
  const date = dubaiWallClock(time);
  return date ? figuresText(date, withTime) : '';
}

/** By the phone's clock, unlike the dates on screen. */
function yearAndMonth(time: DateValue): (string | undefined)[] {
  const date = readDate(time);
  return date ? [String(date.getFullYear()), String(date.getMonth() + 1)] : [];
}
