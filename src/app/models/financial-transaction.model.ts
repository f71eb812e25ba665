import type { Id } from './id.model';

export interface AdditionalInformation {
  journeyStartDate?: string;
  journeyEndDate?: string;
  lotName?: string;
  tenantName?: string;
}

/** An entry of the payments history. */
export interface FinancialTransaction {
  amount: number;
  transactionDate: string;
  financialTransactionType: string;
  financialTransactionTypeLookupCode: string;
  financialTransactionCategoryLookupCode: string;
  paymentMethod: string;
  paymentMethodLookupCode: string;
  paymentStatus: string;
  paymentStatusLookupCode: string;
  fyndoTransactionRef: string | null;
  /** Shown as the reference while `fyndoTransactionRef` is null. */
  bulkMerchantTransactionRef?: string | null;
  lookupApplicationCode?: string | null;
  bankAccountToken?: string | null;
  fineIds: Id[] | null;
  vehicleIds: Id[] | null;
  additionalInformation?: AdditionalInformation | null;
}

export interface FinancialTransactionFilter {
  dateFrom?: string;
  dateTo?: string;
  financialTransactionCategoryLookupCode?: string | null;
  financialTransactionTypeLookupCode?: string | null;
  vehicleId?: Id | null;
}
