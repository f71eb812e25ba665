import type { Wallet } from '@app/models/wallet.model';

/** Disabled wallets neither pay nor count. */
export function activeWallets(wallets: Wallet[]): Wallet[] {
  return wallets.filter(wallet => wallet.isActive);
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
