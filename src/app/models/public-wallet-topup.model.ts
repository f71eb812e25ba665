import type { PlateEntry } from './other-vehicle.model';

/** Who is topped up without signing in: only the identifier of the chosen kind is sent. */
export interface WalletIdentificationType {
  /** A `TopupAccountTypes` value. */
  identificationType?: string;
  email?: string;
  trafficFileNumber?: string;
  emirateId?: string;
  reCaptchaToken?: string;
}

export class PublicWalletTopupVM implements PlateEntry {
  walletIdentificationType: WalletIdentificationType = {};
  lookupPlateSourceCode?: string;
  plateSourceName?: string;
  lookupPlateKindCode?: string;
  plateKindName?: string;
  lookupPlateColorCode?: string;
  plateColor?: string;
  platePrefix?: string;
  plateNumber?: string;
}
