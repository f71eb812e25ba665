/** The lines of the registration fees. */
export enum VehicleFeesCode {
  REGISTRATION = 'VEHICLE_REGISTRATION',
  /** The amount that a registration adds to the wallet. */
  AddBalance = 'ADD_BALANCE',
}
