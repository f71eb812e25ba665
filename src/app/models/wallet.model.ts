import type { Id } from './id.model';

export interface Wallet {
  /** Names the wallet in addresses and in vehicles. */
  code: string;
  /** Names the wallet in every request that charges or links it. */
  token: string;
  name: string;
  arabicName: string;
  englishName: string;
  balance: number;
  defaultAccount: boolean;
  /** False for a disabled wallet, which neither pays nor counts. */
  isActive: boolean;
}

export type NewWallet = Pick<Wallet, 'arabicName' | 'englishName'>;

export interface AssignWallet {
  vehicleIds: Id[];
  walletToken: string;
}

export type AssignWalletNotOwnedVehicle = AssignWallet;

export interface WalletChargeFilter {
  bankAccountToken: string;
}

export interface LastWalletCharge {
  amount?: number;
}
