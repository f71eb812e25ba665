import type { MobileNumbers } from './registration.model';

/** A plate that the customer types in: source, kind and colour from the lookups, then the number. */
export interface PlateEntry {
  lookupPlateSourceCode?: string;
  plateSourceName?: string;
  lookupPlateKindCode?: string;
  plateKindName?: string;
  lookupPlateColorCode?: string;
  /** What the plate shows for the colour: its prefix, else the colour's name. */
  plateColor?: string;
  plateNumber?: string;
}

/** The plate of another owner's vehicle. */
export interface OtherVehicle extends PlateEntry {
  /** Set from the colour when the plate is sent. */
  platePrefix?: string;
}

/** What the step that asks the vehicle's owner must know. */
export interface OwnerConsent extends MobileNumbers {
  vehicle: OtherVehicle;
}

export interface OtherVehicleVerifyOTP {
  identityIndicator: string;
  otpValue: string;
}
