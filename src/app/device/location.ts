export interface Position {
  latitude: number;
  longitude: number;
}

export interface StreetAddress {
  subThoroughfare: string;
  thoroughfare: string;
  locality: string;
  administrativeArea: string;
  countryName: string;
}

export class PositionError extends Error {
  /** "refused" by the user, or "unavailable": switched off, or not found in time. */
  constructor(readonly reason: 'refused' | 'unavailable') {
    super(`The position is ${reason}`);
  }
}

export abstract class DeviceLocation {
  /** Asks for the permission if need be; a refusal or a missing position is a `PositionError`. */
  abstract position(): Promise<Position>;
  /** Nothing when no address is known there. */
  abstract addressAt(position: Position): Promise<StreetAddress | undefined>;
}
