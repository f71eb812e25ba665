import type { Id } from './id.model';
import type { Vehicle } from './vehicle.model';

/** A toll fine, known by `id`, or a parking fine, known by `pvtNum`. */
export interface Fine {
  vehicle?: Partial<Vehicle>;
  isPaid: boolean;
  isFreezed?: boolean;
  /** Used as a style class only. */
  StatusCode?: string;
  /** In the language of the request; for a parking fine the pages write it. */
  description?: string;

  // Toll fines
  id?: Id;
  plateSourceName?: string;
  plateKind?: string;
  fineDescriptionArabic?: string;
  fineDescriptionEnglish?: string;
  fineDate?: string;
  amount?: number;
  /** Empty or 0 when there is no discount. */
  amountAfterDiscount?: number | null;
  discountPercentage?: number | null;
  fineSequenceNumber?: string;
  paymentReferenceNumber?: string | null;
  isPaidFromExternalEntity?: boolean;
  externalPaymentEntity?: string | null;

  // Parking fines
  pvtNum?: string;
  pvtIssueTime?: string;
  pvtAmountPayable?: number | string;
  contraDescAra?: string;
  contraDescEnu?: string;
  zone?: string;
  sector?: string;
  isPayable?: boolean;
}

/** `searchIsPaid` to `ids` filter toll fines, `isPaid` and `pvtNumber` parking fines. */
export interface FineFilter {
  vehicleId?: Id | null;
  searchIsPaid?: boolean | null;
  /** The same; the back end takes either. */
  SearchIsPaid?: boolean;
  plateMakeCode?: string | null;
  ids?: Id[];
  isPaid?: boolean | null;
  pvtNumber?: string | null;
}

export interface ParkraFinesCheckout {
  pvtNumbers: Id[];
  redirectSubURL: string;
}

/** The parking fines' totals, in dirhams. */
export interface ParkraStats {
  totalAmountUnPaid: number;
  totalAmountPaid: number;
}
