/** The types of notifications that lead to a page. */
export enum LandingPage {
  RemainingBalance = 'RemainingBalance',
  InsufficientBalance = 'InsufficientBalance',
  UnregisteredVehicle = 'UnregisteredVehicle',
  Transaction = 'Transaction',
  Fine = 'Fine',
  FineLogging = 'FineLogging',
  PayFine = 'PayFine',
  RequestStatus = 'RequestStatus',
}
