import type { FinancialTransaction } from '@app/models/financial-transaction.model';
import type { Fine } from '@app/models/fine.model';
import type { Permit } from '@app/models/permit.model';
import type { Profile, ProfileIdentity, ProfileTrafficFile } from '@app/models/profile.model';
import type { Vehicle } from '@app/models/vehicle.model';
import type { Wallet } from '@app/models/wallet.model';
import type { AccountKind } from './accounts';
import type { Text } from './texts';

/** All state of a customer hangs here: a copy of an account shares nothing with the one it came from. */
export interface Account {
  kind: AccountKind | 'registered';
  /** The e-mail address. */
  userName: string;
  password: string;
  isClosed: boolean;
  isAdditionalDataDue: boolean;
  isEmailChangeDue: boolean;
  profile: StoredProfile;
  wallets: StoredWallet[];
  /** Own ones, and others that the customer may use. */
  vehicles: StoredVehicle[];
  /** Sold since; old fines and payments still name them. */
  formerVehicles: StoredVehicle[];
  passages: Passage[];
  fines: StoredFine[];
  parkingFines: StoredParkingFine[];
  /** Newest first. */
  payments: StoredPayment[];
  permits: StoredPermit[];
}

// Names that depend on the language, and what is worked out, are left out here and added to each answer.

export interface StoredProfile extends Omit<Profile, 'gender' | 'nationality'> {
  lookupSecondaryAuthenticationCode: string;
  gender: Text;
  nationality: Text;
  trafficFiles: ProfileTrafficFile[];
  userProfile: ProfileIdentity & { identityNumber: string };
}

export type StoredWallet = Omit<Wallet, 'name'>;

export interface StoredVehicle extends Omit<
  Vehicle,
  'ownerId' | 'plateKind' | 'plateSourceName' | 'make' | 'lookupMakeCode' | 'hasPermits' | 'fyndoWalletCode'
> {
  id: number;
  /** In the customer's traffic files; without it one or both of the flags tell the link to the owner. */
  isOwn: boolean;
  lookupPlateKindCode: string;
  fyndoWalletToken: string | null;
  licence?: 'partial' | 'none';
  /** How the plate lists tell it. */
  listing?: 'without-id' | 'search-only';
}

/** One vehicle under one toll gate. */
export interface Passage {
  id: number;
  vehicleId: number;
  gateCode: string;
  transactionDate: string;
  fees: number;
  isPaid: boolean;
  isExempted: boolean;
  /** The wallet that paid or owes it. */
  walletToken: string | null;
}

/** A toll fine. */
export interface StoredFine extends Omit<
  Fine,
  | 'vehicle'
  | 'description'
  | 'plateSourceName'
  | 'plateKind'
  | 'fineDescriptionArabic'
  | 'fineDescriptionEnglish'
> {
  id: number;
  vehicleId: number;
  fineDate: string;
  amount: number;
  text: Text;
}

export interface StoredParkingFine extends Omit<Fine, 'vehicle' | 'description' | 'id'> {
  pvtNum: string;
  vehicleId: number;
  pvtIssueTime: string;
  pvtAmountPayable: number | string;
}

export type StoredPayment = Omit<
  FinancialTransaction,
  'financialTransactionType' | 'paymentMethod' | 'paymentStatus'
>;

export interface StoredPermit extends Permit {
  vehicleId: number;
}
