/*
 * Takes payments for toll fines and vehicle registrations, either at once from a wallet or through
 * a checkout, and also opens wallet top-ups and searches past transactions. Both ways of paying
 * share the same helpers for checking the items, describing the purchase and marking the result. A
 * wallet payment marks the items within the request; a checkout passes the marking along as a
 * settle callback. Fines and vehicles are stored objects that are changed in place.
 */
import { Lookups } from '@app/enum/lookups.enum';
import type { FinancialTransaction } from '@app/models/financial-transaction.model';
import { z } from 'zod';
import type { Family } from '../api';
import { allById, id } from '../find';
import { nameOf } from '../lookups';
import {
  activeWallet,
  defaultWallet,
  openCheckout,
  payByWallet,
  refuseWhileBooking,
  round,
  sum,
  topUpCheckout,
  voidCheckouts,
  type Purchase,
} from '../money';
import { criteria, equals, inOrder, paged, within } from '../paging';
import { Refusal } from '../refusal';
import type { Account, StoredFine, StoredVehicle } from '../state';
import { text } from '../texts';
import { dueAmount, notPayable } from './fines';
import { ownVehicles } from './vehicles';

const registrationFee = 50;
const mandatoryTopUp = 50;

// Of the two lists only one is given; the other one is null.
const someFines = z.object({ fineIds: z.array(id).min(1) });
/**
 * The capital V is part of the field name the route expects; the schema refuses a body that has
 * only "vehicleIds".
 */
const someVehicles = z.object({ VehicleIds: z.array(id).min(1) });
const fromWallet = { walletToken: z.string().min(1) };

export const payments: Family = api => {
  api.post('pay-fine-by-wallet', someFines.extend(fromWallet), ({ world, account, body }) => {
    const fines = payableFines(account, body.fineIds);
    // Must come before the payment, so that a refusal here leaves the wallet as it was.
    refuseWhileBooking(world, account, fines.map(fineSubject));
    // Marking waits for the reference that the payment returns. If the payment throws, the fines
    // stay unpaid and no checkout is voided.
    const reference = payByWallet(world, account, body.walletToken, finePurchase(fines));
    markPaid(fines, reference);
    // Once paid by wallet, the same fines must not be settled again by a checkout opened earlier.
    voidCheckouts(world, account, fines.map(fineSubject));
    return reference;
  });

  api.post('vehicles-registration-wallet', someVehicles.extend(fromWallet), ({ world, account, body }) => {
    const vehicles = unregisteredVehicles(account, body.VehicleIds);
    refuseWhileBooking(world, account, vehicles.map(vehicleSubject));
    const purchase = registrationPurchase(vehicles, registrationFee * vehicles.length);
    const reference = payByWallet(world, account, body.walletToken, purchase);
    markRegistered(vehicles);
    voidCheckouts(world, account, vehicles.map(vehicleSubject));
    return reference;
  });

  api.post('fines-payment-checkout', someFines, ({ world, account, body, origin }) => {
    const fines = payableFines(account, body.fineIds);
    return openCheckout(world, origin, {
      account,
      title: text('Toll fines', 'مخالفات التعرفة المرورية'),
      purchase: finePurchase(fines),
      subjects: fines.map(fineSubject),
      // The fines are those checked when the checkout was opened; they are marked only when this
      // callback runs.
      settle: reference => markPaid(fines, reference),
    });
  });

  api.post('vehicles-registration-checkout', someVehicles, ({ world, account, body, origin }) => {
    const vehicles = unregisteredVehicles(account, body.VehicleIds);
    // The top-up counts per vehicle, like the fee. Two vehicles without a sufficient wallet cost
    // 100 for registration plus 100 to top up, 200 in all.
    const topUp = needsTopUp(account, vehicles.length) ? mandatoryTopUp * vehicles.length : 0;
    const wallet = defaultWallet(account);
    return openCheckout(world, origin, {
      account,
      title: text('Vehicle registration', 'تسجيل المركبات'),
      purchase: registrationPurchase(vehicles, registrationFee * vehicles.length + topUp),
      subjects: vehicles.map(vehicleSubject),
      // Only the top-up goes to the wallet; the registration fee is spent. The wallet was picked
      // when the checkout was opened, but its balance is read here, so payments made in between
      // are kept.
      settle: () => {
        markRegistered(vehicles);
        if (wallet) wallet.balance = round(wallet.balance + topUp);
      },
    });
  });

  api.post('top-up', z.object({ ...fromWallet, amount: z.number() }), ({ world, account, body, origin }) =>
    topUpCheckout(
      world,
      origin,
      account,
      activeWallet(account, body.walletToken),
      body.amount,
      'WALLET_TOP_UP',
    ),
  );

  api.post('search-financial-transactions', criteria, ({ account, body, language }) => {
    const isForList = Boolean(body.searchFilters['dateTo']);
    // Names are filled in for all records before paging, yet the filters below compare codes, so
    // the caller's language doesn't affect what is found.
    const records = inOrder(account.payments, isForList).map((payment): FinancialTransaction => ({
      ...payment,
      financialTransactionType: nameOf(
        Lookups.FINANCIAL_TRANSACTION_TYPE,
        payment.financialTransactionTypeLookupCode,
        language,
      ),
      paymentMethod: nameOf('PAYMENT_METHOD', payment.paymentMethodLookupCode, language),
      paymentStatus: nameOf('PAYMENT_STATUS', payment.paymentStatusLookupCode, language),
    }));
    return paged(
      body,
      records,
      (payment, filter) =>
        within(payment.transactionDate, filter('dateFrom'), filter('dateTo')) &&
        equals(
          filter('financialTransactionCategoryLookupCode'),
          payment.financialTransactionCategoryLookupCode,
        ) &&
        equals(filter('financialTransactionTypeLookupCode'), payment.financialTransactionTypeLookupCode) &&
        concernsVehicle(account, payment, filter('vehicleId')),
    );
  });
};

/**
 * Wallet and checkout routes build their subjects with the same two helpers. The strings must stay
 * identical on both sides, or an open checkout can no longer be matched to the item it is for.
 */
const fineSubject = ({ id }: StoredFine) => `fine ${id}`;
const vehicleSubject = ({ id }: StoredVehicle) => `vehicle ${id}`;

function payableFines(account: Account, ids: (number | string)[]): StoredFine[] {
  const fines = allById(account.fines, ids);
  // One paid or frozen fine refuses the whole selection, so no request is carried out in part.
  if (fines.some(({ isPaid, isFreezed }) => isPaid || isFreezed)) throw notPayable();
  return fines;
}

const finePurchase = (fines: StoredFine[]): Purchase => ({
  type: 'FINE_PAYMENT',
  amount: sum(fines.map(dueAmount)),
  service: 'WAYL',
  fineIds: fines.map(({ id }) => id),
});

function markPaid(fines: StoredFine[], reference: string): void {
  for (const fine of fines) {
    // All fines of one payment share its reference. The flag and the status code are set together
    // so that they can't disagree.
    Object.assign(fine, { isPaid: true, StatusCode: 'PAID', paymentReferenceNumber: reference });
  }
}

function unregisteredVehicles(account: Account, ids: (number | string)[]): StoredVehicle[] {
  // Only the customer's own vehicles are searched, and as with fines a single registered one
  // refuses the whole request.
  const vehicles = allById(ownVehicles(account), ids);
  if (vehicles.some(({ isRegistered }) => isRegistered)) {
    throw new Refusal(text('This vehicle is registered already.', 'هذه المركبة مسجلة بالفعل.'), 'REGISTERED');
  }
  return vehicles;
}

const registrationPurchase = (vehicles: StoredVehicle[], amount: number): Purchase => ({
  type: 'VEHICLE_REGISTRATION',
  amount,
  service: 'WAYL',
  vehicleIds: vehicles.map(({ id }) => id),
});

function markRegistered(vehicles: StoredVehicle[]): void {
  for (const vehicle of vehicles) {
    Object.assign(vehicle, { isRegistered: true, registrationDate: new Date().toISOString() });
  }
}

/** The request doesn't tell whether the app has shown the line of the added balance, so judge as its pages do. */
function needsTopUp(account: Account, count: number): boolean {
  // A single vehicle needs an active default wallet with at least 50. Several need one active
  // wallet that holds the full sum; balances aren't added up. For three vehicles a wallet with 150
  // will do, but two with 100 each won't.
  const active = account.wallets.filter(({ isActive }) => isActive);
  return count === 1
    ? !active.some(({ defaultAccount, balance }) => defaultAccount && balance >= registrationFee)
    : !active.some(({ balance }) => balance >= registrationFee * count);
}

function concernsVehicle(
  account: Account,
  payment: FinancialTransaction,
  vehicleId: string | undefined,
): boolean {
  if (vehicleId === undefined) return true;
  // A fine payment names its fines rather than their vehicles, so the vehicle is reached through
  // the account's fines. Registrations carry vehicle ids directly. Ids become strings because the
  // filter value is one.
  const fined = account.fines
    .filter(({ id }) => payment.fineIds?.includes(id))
    .map(fine => String(fine.vehicleId));
  return Boolean(payment.vehicleIds?.map(String).includes(vehicleId)) || fined.includes(vehicleId);
}
