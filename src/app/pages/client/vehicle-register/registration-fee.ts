import type { Wallet } from '@app/models/wallet.model';
import { hasDefaultWalletFor, hasWalletFor } from '@app/utilities/wallets';

/** For each vehicle, in dirhams. The checkouts charge what the back end lists; this decides what they are told. */
export const registrationFee = 50;

/** Whether the wallets hold the fees. If they don't, a payment by card tops them up, too. */
export function holdRegistration(fees: number, wallets: Wallet[]): boolean {
  // One vehicle costs the same on each page that registers it.
  return fees > registrationFee ? hasWalletFor(fees, wallets) : hasDefaultWalletFor(fees, wallets);
}
