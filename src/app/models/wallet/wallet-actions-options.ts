/** What the action sheet of a wallet leaves out. */
export class WalletActionsOptions {
  assignToVehicle = true;
}
