import type { Id } from './id.model';
import type { Wallet } from './wallet.model';

export interface Owner {
  fullNameArabic: string;
  fullNameEnglish: string;
  mobileNumber: string;
  email?: string;
  userProfile?: { identityNumber?: string };
}

/** The fields that the plate display reads. */
export interface PlateFields {
  plateNumber: string;
  platePrefix: string;
  plateSourceName: string;
  lookupPlateSourceCode: string;
}

/** The two links that a customer can have to somebody else's vehicle; neither means an own vehicle. */
export interface OwnershipFlags {
  /** Added with the owner's one-time code. */
  isOtherVehicle?: boolean;
  /** Added without the owner. */
  isExternalVehicle?: boolean;
}

export interface Vehicle extends PlateFields, OwnershipFlags, Partial<RemovalChoice> {
  id: Id;
  ownerId?: Id;
  plateKind: string;
  isRegistered: boolean;
  /** Absent on a vehicle never registered. */
  registrationDate?: string | null;
  isExempted?: boolean;
  isPaymentPaused?: boolean;
  hasPermits?: boolean;
  make: string;
  model?: string;
  year?: number | string;
  makeCode: string;
  lookupMakeCode?: string;
  trafficFileNumber?: string;
  chassisNumber?: string;
  owner?: Owner;
  fyndoWalletToken?: string | null;
  fyndoWalletCode?: string | null;
  /** The place for the monthly caps: 1, 2, or neither. */
  currentOrder?: number | null;
  previousOrder?: number | null;
  orderEffectiveDate?: string | null;

  // Written by pages, never sent by the back end.
  logo?: string;
  wallet?: Wallet;
}

export interface VehicleFilter {
  /** Null or absent: all. */
  searchIsRegistered?: boolean | null;
  fyndoWalletToken?: string | null;
  id?: Id | null;
  lookupMakeCode?: string | null;
  searchIsPaid?: boolean;
  IncludeParkoraHistory?: boolean;
  /** Set by the client on every search. */
  includesPermits?: boolean;
}

/** An item of the plate lists. */
export interface VehiclePlate extends PlateFields {
  /** The vehicle's id. */
  id: Id;
  plateKindName: string;
  isOtherVehicle?: boolean;
}

export interface PlateFilter {
  plateNumber?: string;
  platePrefix?: string;
  isExactSearchEnabled?: boolean;
}

/** Which links to somebody else's vehicle go: the one with the owner's code, the one without. */
export interface RemovalChoice {
  isRemoveDelegatedOwners: boolean;
  isRemovePublicDelegatedOwners: boolean;
}

export interface RemoveExternalVehicleDto extends RemovalChoice {
  vehicleIds: Id[];
}

export interface VehicleStatisticsFilter {
  vehicleId: Id;
  fyndoWalletToken?: string | null;
  vehicleCurrentOrder?: number | null;
}

export interface TransactionSummary {
  fees?: number;
}

export interface FineSummary {
  amount?: number;
}

/** The statistics of one vehicle, in dirhams. */
export interface VehicleDetails {
  monthlyCaps?: number;
  limitMonthlyCaps?: number;
  dailyCaps?: number;
  limitDailyCaps?: number;
  totalTransactions: number;
  totalPaidTransactions: number;
  totalUnpaidTransactions: number;
  lastPaidTransaction?: TransactionSummary | null;
  totalFine: number;
  totalPaidFines: number;
  totalUnPaidFines: number;
  lastPaidFine?: FineSummary | null;
}
