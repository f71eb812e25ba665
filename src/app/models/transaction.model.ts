import type { Id } from './id.model';
import type { PlateFields } from './vehicle.model';

export interface VehicleBriefDescription {
  isRegistered?: boolean;
  fyndoWalletCode?: string | null;
}

/** One passage through a toll gate. */
export interface Transaction extends PlateFields {
  gateName: string;
  transactionDate: string;
  fees: number;
  isExempted?: boolean;
  /** Used as a style class only. */
  StatusCode?: string;
  plateKindName: string;
  vehicleBriefDescription?: VehicleBriefDescription | null;
}

export interface TransactionFilter {
  vehicleId?: Id | null;
  dateFrom?: string;
  dateTo?: string;
}

export interface MonthlyTransactions {
  months: { year: number; month: number; sum: number }[];
}

export interface UnpaidVehicle extends PlateFields {
  make: string;
  makeCode: string;
  plateKind: string;
}

/** What a wallet's unpaid passages require. */
export interface WalletUnpaidDetails {
  code: string;
  name: string;
  balance: number;
  unpaidBalance: number;
  vehicles?: UnpaidVehicle[] | null;
}
