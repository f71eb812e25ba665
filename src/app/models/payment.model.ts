import type { Change } from './change.model';
import type { Id } from './id.model';

/** A card checkout: one of the two lists is given. */
export interface CreditPayment {
  fineIds?: Id[] | null;
  VehicleIds?: Id[] | null;
}

export interface WalletPayment extends CreditPayment {
  walletToken: string;
}

export interface TopupRequest {
  walletToken: string;
  amount: number;
  /** With `reCaptchaToken`, sent by the signed-out top-up only. */
  redirectSubURL?: string;
  reCaptchaToken?: string;
}

/** What every card checkout answers: the address of the payment gateway's page. */
export interface PaymentCheckout {
  postURL?: string | null;
}

/** The outcome of a card payment, as the gateway's last address tells it. */
export interface PaymentResult {
  /** A `PaymentStatus` value, or whatever else the gateway says. */
  paymentCode?: string;
  paymentReferenceNumber?: string;
  txnRef?: string;
  evaluateServiceCode?: string;
  permitNum?: string;
}

/** What a payment is for. */
export interface Purchase extends Change<PaymentResult> {
  /** How long the checkout may take in place of the usual time, as one that sends files first. */
  longestWaitMs?: number;
}

/** One vehicle's registration on its way to the checkout. */
export interface VehiclePayment {
  Id: Id;
  isFirstTimeRegistration: boolean;
  walletHasEnoughBalacne: boolean;
}

/** The registration of all unregistered vehicles on its way to the checkout. */
export interface allVehiclesPayment {
  vehicles: Id[];
  ammount: number;
  walletHasEnoughBalacne: boolean;
}

/** Several fines on their way to the checkout. */
export interface MultiFinesPayment {
  /** Ids of toll fines, or numbers (`pvtNum`) of parking fines. */
  fines: Id[];
  amount: number;
  /** Toll fines only. */
  walletHasEnoughBalacne?: boolean;
}

export interface FeesBreakdown {
  /** A `VehicleFeesCode` value. */
  code: string;
  name: string;
  amount: number;
}
