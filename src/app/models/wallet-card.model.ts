import type { Id } from './id.model';
import type { Owner } from './vehicle.model';

/** A rechargeable parking card, linked to a toll wallet. */
export interface WalletCard {
  id: Id;
  cardNumber: string;
  englishCardName: string;
  arabicCardName: string;
  englishWalletName: string;
  arabicWalletName: string;
  walletBalance: number;
  walletToken: string;
  cvc?: string;
  isActive: boolean;
  creationDate: string;
  expiryDate: string;
  owner: Partial<Owner>;

  // Written by the list of cards, and sent back with `changeActivation`.
  cardNumberWithSpace?: string;
  expiryDateDisplay?: string;
  creationDateDisplay?: string;
  year?: string;
  month?: string;
  creationYear?: string;
  creationMonth?: string;
}

export interface WalletCardFilter {
  cardNumber?: string;
  activation?: boolean | null;
  walletToken?: string;
  dateFrom?: string;
  dateTo?: string;
}

export interface AddWalletCardDto {
  /** Four groups of four digits, joined by "-". */
  cardNumberMask: string;
  cardNumber: string;
  cvc: string;
  month: number;
  year: number;
  /** Local midnight of the expiry month's first day, as ISO text in UTC. */
  expiryDate: string;
  englishCardName: string;
  arabicCardName: string;
  /** The token of the wallet to link. */
  token: string;
}

export interface ChangeCardNameDto {
  cardId: Id;
  englishCardName: string;
  arabicCardName: string;
}

export interface ChangeCardWalletDto {
  cardId: Id;
  walletToken: string;
}
