import type { Vehicle } from '@app/models/vehicle.model';
import type { Wallet } from '@app/models/wallet.model';
import { sameId } from './replies';

/** Disabled wallets neither pay nor count. */
export function activeWallets(wallets: Wallet[]): Wallet[] {
  return wallets.filter(wallet => wallet.isActive);
}

/** Of a wallet that is only known by its code. */
export function isDisabled({ code }: Pick<Wallet, 'code'>, wallets: Wallet[] = []): boolean {
  return wallets.some(wallet => !wallet.isActive && sameId(wallet.code, code));
}

/** Pays for the vehicle, which may name it by its code alone. */
export function walletOf(
  { fyndoWalletToken, fyndoWalletCode }: Vehicle,
  wallets: Wallet[],
): Wallet | undefined {
  return wallets.find(({ token, code }) =>
    fyndoWalletCode ? sameId(code, fyndoWalletCode) : token === fyndoWalletToken,
  );
}

export function defaultWallet(wallets: Wallet[]): Wallet | undefined {
  return activeWallets(wallets).find(wallet => wallet.defaultAccount);
}

export function hasDefaultWalletFor(amount: number, wallets: Wallet[]): boolean {
  const wallet = defaultWallet(wallets);
  return !!wallet && wallet.balance >= amount;
}

/** Whether one wallet alone covers the amount. */
export function hasWalletFor(amount: number, wallets: Wallet[]): boolean {
  return activeWallets(wallets).some(wallet => wallet.balance >= amount);
}
