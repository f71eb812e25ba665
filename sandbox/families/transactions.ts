/*
 * Lists the passages of an account as transactions and sums up their fees by paid state, month and
 * wallet. Every route reads account.passages and changes nothing. The two searches share one
 * handler that differs in the paid state, while the sums all go through total. Vehicles and gates
 * are looked up by the keys that a passage carries.
 */
import type { MonthlyTransactions, Transaction, WalletUnpaidDetails } from '@app/models/transaction.model';
import type { Family } from '../api';
import { byId } from '../find';
import { gates } from '../gates';
import { sum } from '../money';
import { criteria, equals, paged, within } from '../paging';
import { plateFields, plateKindName, vehicleRecord, walletRecord } from '../records';
import type { Account, Passage, StoredVehicle } from '../state';
import type { Language } from '../texts';

/** The passages through the toll gates, and everything that is summed up from them. */
export const transactions: Family = api => {
  const search = (path: string, isPaid: boolean) =>
    api.post(path, criteria, ({ account, body, language }) => {
      // The filter makes a new array, so the sort, newest first, leaves the order of
      // account.passages alone.
      const found = paged(
        body,
        account.passages
          .filter(passage => passage.isPaid === isPaid)
          .sort((one, other) => other.transactionDate.localeCompare(one.transactionDate)),
        (passage, filter) =>
          equals(filter('vehicleId'), passage.vehicleId) &&
          within(passage.transactionDate, filter('dateFrom'), filter('dateTo')),
      );
      // Records are built after paging, so the lookups run just for the passages that paged hands
      // back.
      return { ...found, items: found.items.map(passage => transaction(account, passage, language)) };
    });
  search('search-transactions', true);
  search('search-unpaid-transactions', false);

  api.get('transactions/total', ({ account }) => total(account.passages.filter(({ isPaid }) => isPaid)));
  api.get('unpaid-transactions/total', ({ account }) =>
    total(account.passages.filter(({ isPaid }) => !isPaid)),
  );

  // Replies null instead of an empty list when nothing has been paid.
  api.get('monthly-transactions', ({ account }): MonthlyTransactions | null => {
    const byMonth = new Map<string, Passage[]>();
    for (const passage of account.passages.filter(({ isPaid }) => isPaid)) {
      // A passage of "2024-03-15T08:00:00Z" falls under "2024-03", which is later split into year
      // 2024 and month 3.
      const month = passage.transactionDate.slice(0, 7);
      byMonth.set(month, [...(byMonth.get(month) ?? []), passage]);
    }
    const months = [...byMonth].map(([month, passages]) => ({
      year: Number(month.slice(0, 4)),
      month: Number(month.slice(5)),
      sum: total(passages),
    }));
    // They arrive in no useful order.
    return months.length ? { months: months.sort((one, other) => one.month - other.month) } : null;
  });

  // Those that owe nothing are among them.
  api.get('wallets-unpaid-details', ({ account, language }): WalletUnpaidDetails[] =>
    account.wallets
      .map(wallet => ({ wallet, unpaid: unpaidOf(account, wallet.token) }))
      .map(({ wallet, unpaid }) => ({
        code: wallet.code,
        name: walletRecord(wallet, language).name,
        balance: wallet.balance,
        unpaidBalance: total(unpaid),
        vehicles: [...new Set(unpaid.map(({ vehicleId }) => vehicleId))].map(vehicleId => {
          // The Set leaves each id once: three unpaid passages of one vehicle give one entry.
          const vehicle = byId(account.vehicles, vehicleId);
          const { make, makeCode, plateKind } = vehicleRecord(account, vehicle, language);
          return { ...plateFields(vehicle, language), make, makeCode, plateKind };
        }),
      })),
  );
};

const total = (passages: Passage[]): number => sum(passages.map(({ fees }) => fees));

/**
 * Goes by the wallet token on the passage. A wallet change in vehicles.ts sets the token of the
 * vehicle, so earlier debts stay with the earlier wallet.
 */
const unpaidOf = ({ passages }: Account, walletToken: string): Passage[] =>
  passages.filter(passage => !passage.isPaid && passage.walletToken === walletToken);

/**
 * Former vehicles are searched too, because a passage outlasts the vehicle's place in the list. A
 * gate code that isn't in the list is shown in place of a name.
 */
function transaction(account: Account, passage: Passage, language: Language): Transaction {
  const vehicle = byId([...account.vehicles, ...account.formerVehicles], passage.vehicleId);
  return {
    ...plateFields(vehicle, language),
    plateKindName: plateKindName(vehicle, language),
    gateName: gates.find(({ code }) => code === passage.gateCode)?.name[language] ?? passage.gateCode,
    transactionDate: passage.transactionDate,
    fees: passage.fees,
    isExempted: passage.isExempted,
    StatusCode: passage.isPaid ? 'PAID' : 'UNPAID',
    vehicleBriefDescription: briefly(account, vehicle),
  };
}

/**
 * The wallet code is null when no wallet of the account has the vehicle's token.
 */
const briefly = ({ wallets }: Account, { isRegistered, fyndoWalletToken }: StoredVehicle) => ({
  isRegistered,
  fyndoWalletCode: wallets.find(({ token }) => token === fyndoWalletToken)?.code ?? null,
});
