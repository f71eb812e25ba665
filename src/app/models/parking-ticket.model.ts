import type { Id } from './id.model';
import type { Lookup } from './lookup.model';

export interface PurchaseTicketDto {
  /** Hours. */
  parkingPeriod: number;
  /** A `ParkingTypesEnum` value. */
  parkingZoneType: string;
  sectorCode: '';
  vehicleId: Id;
  /** With `initiateResponse`, only in the second request that confirms free parking. */
  isConfirmed?: true;
  initiateResponse?: unknown;
}

/** The back end asks whether a ticket is wanted although parking is free; nothing is bought yet. */
export interface FreeParkingQuestion {
  isFreeParking: true;
  confirmationMessage: string;
  /** Sent back unchanged with the confirmation. */
  initiateResponse: unknown;
}

export interface VehicleInfo {
  id?: Id;
  plateNumber?: string;
  platePrefix?: string;
  plateSource: Partial<Lookup> | null;
  plateKind: Partial<Lookup> | null;
  plateColor: Partial<Lookup> | null;
}

/** A parking ticket. */
export class PurchaseTicketHistory {
  ticketNo?: string;
  vehicleInfo: VehicleInfo = { plateSource: {}, plateKind: {}, plateColor: {} };
  parkingZoneType: Partial<Lookup> | null = {};
  startTime?: string;
  expiryTime?: string;
  chargeableAmount?: number;

  // Only on a ticket paid with a rechargeable parking card.
  cardNumber?: string;
  amount?: number;
  createdOn?: string;

  // Written by pages.
  isExpired?: boolean;
}

export type PurchaseTicketReply = FreeParkingQuestion | (PurchaseTicketHistory & { isFreeParking?: false });

export interface TicketFilter {
  vehicleId?: Id;
  ticketNumber?: string;
  dateFrom?: string;
  dateTo?: string;
}

/** The search for tickets paid with rechargeable parking cards. */
export interface PDMFilter {
  cardNumbers: string[];
  dateFrom?: string;
  dateTo?: string;
}
