/*
 * Builds an account's wallets from short rows, using one world id for both code and token of each.
 * Row order matters beyond the default wallet, because the vehicle seeds pick tokens by position.
 */
import type { StoredWallet } from '../state';
import type { World } from '../world';

type Row = [englishName: string, arabicName: string, balance: number];

/** The first one is the default wallet. */
function wallets(world: World, rows: Row[]): StoredWallet[] {
  return rows.map(([englishName, arabicName, balance], index) => {
    const id = world.nextId();
    return {
      code: `W${id}`,
      token: `wallet-${id}`,
      englishName,
      arabicName,
      balance,
      defaultAccount: index === 0,
      isActive: true,
    };
  });
}

export const fewWallets = (world: World): StoredWallet[] =>
  wallets(world, [
    ['Main wallet', 'المحفظة الرئيسية', 210],
    ['Work', 'العمل', 6.5],
  ]);

export function manyWallets(world: World): StoredWallet[] {
  const all = wallets(world, [
    ['Main wallet', 'المحفظة الرئيسية', 320.5],
    ['Family and household vehicles', 'مركبات العائلة والمنزل', 3],
    ['Work', 'العمل', 1.25],
    ['Weekend', 'عطلة الأسبوع', 120],
    ['Savings', 'مدخرات', 75.75],
    ['Old wallet', 'المحفظة القديمة', 950],
  ]);
  // Index 5 is the last row, "Old wallet"; a row inserted before it would deactivate another
  // wallet.
  all[5].isActive = false;
  return all;
}
