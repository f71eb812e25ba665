/*
 * Builds the payment history of an account, newest first, from its wallets, vehicles and fines.
 * Each row starts as the same successful card top-up and overrides what differs. Besides reading
 * the account it changes it: up to three paid fines get one common reference. It needs four own
 * registered vehicles, a former vehicle and at least one fine paid here, or reading a missing one
 * throws.
 */
import { dueAmount } from '../families/fines';
import { sum } from '../money';
import type { Account, StoredPayment } from '../state';
import { daysFromNow } from './dates';

/** The history that belongs to the fines already paid, with some older entries of every kind. */
export function payments(account: Account, newReference: () => string): StoredPayment[] {
  const main = account.wallets[0]?.token ?? null;
  // Takes the days back as a positive number. newReference runs for each row, even where the
  // details replace its result, so such rows use up a reference as well.
  const entry = (days: number, details: Partial<StoredPayment>): StoredPayment => ({
    amount: 100,
    transactionDate: daysFromNow(-days),
    financialTransactionTypeLookupCode: 'WALLET_TOP_UP',
    financialTransactionCategoryLookupCode: 'DEBIT',
    paymentMethodLookupCode: 'CARD',
    paymentStatusLookupCode: 'PAYMENT_STATUS_SUCCESS',
    fyndoTransactionRef: newReference(),
    lookupApplicationCode: 'WAYL',
    bankAccountToken: main,
    fineIds: null,
    vehicleIds: null,
    ...details,
  });
  // filter returns a new array, so the splice below leaves account.fines whole and keeps here just
  // the fines paid singly. Of 28 toll fines six are paid here: 6, 7 and 14 go together, while 15,
  // 22 and 23 stay.
  const finesPaidHere = account.fines.filter(fine => fine.isPaid && !fine.isPaidFromExternalEntity);
  // One of them is of a vehicle that was sold since.
  const paidTogether = finesPaidHere.splice(0, 3);
  // These are the account's own fine objects, so the change shows there too. The joint payment
  // below carries the same reference, which links it to the fines.
  for (const fine of paidTogether) fine.paymentReferenceNumber = paidTogether[0].paymentReferenceNumber;
  const [first, second, third, fourth] = account.vehicles.filter(
    ({ isOwn, isRegistered }) => isOwn && isRegistered,
  );
  // The rows need not be in order of date, since they are sorted at the end.
  const entries = [
    entry(1, { amount: 250, financialTransactionCategoryLookupCode: 'CREDIT' }),
    entry(2, {
      amount: 6,
      financialTransactionTypeLookupCode: 'PARKING_TICKET',
      paymentMethodLookupCode: 'WALLET',
      lookupApplicationCode: 'PARKORA',
    }),
    entry(3, {
      amount: 100,
      financialTransactionCategoryLookupCode: 'CREDIT',
      paymentStatusLookupCode: 'PAYMENT_STATUS_FAILED',
    }),
    entry(5, {
      amount: 18,
      financialTransactionTypeLookupCode: 'PARKING_TICKET',
      paymentMethodLookupCode: 'PREPAID',
      lookupApplicationCode: 'PARKORA',
      additionalInformation: {
        journeyStartDate: daysFromNow(-5),
        journeyEndDate: daysFromNow(-4.9),
        lotName: 'Harbour Mall P2',
        tenantName: 'Harbour Mall',
      },
    }),
    entry(9, {
      amount: 50,
      financialTransactionTypeLookupCode: 'EXTERNAL_WALLET_TOP_UP',
      financialTransactionCategoryLookupCode: 'CREDIT',
      fyndoTransactionRef: null,
      bulkMerchantTransactionRef: 'BULK-20871',
    }),
    entry(4, {
      amount: 25,
      financialTransactionCategoryLookupCode: 'CREDIT',
      lookupApplicationCode: null,
      paymentStatusLookupCode: 'PAYMENT_STATUS_PENDING',
    }),
    entry(10, {
      amount: sum(paidTogether.map(dueAmount)),
      financialTransactionTypeLookupCode: 'FINE_PAYMENT',
      fyndoTransactionRef: paidTogether[0].paymentReferenceNumber ?? null,
      fineIds: paidTogether.map(({ id }) => id),
    }),
    entry(12, {
      amount: 150,
      financialTransactionTypeLookupCode: 'VEHICLE_REGISTRATION',
      vehicleIds: [third.id, account.formerVehicles[0].id, fourth.id],
    }),
    // Enough for a list that grows.
    ...Array.from({ length: 16 }, (_, index) =>
      entry(6.5 + index * 1.3, {
        amount: 2 + (index % 4) * 2,
        financialTransactionTypeLookupCode: 'PARKING_TICKET',
        paymentMethodLookupCode: 'WALLET',
        lookupApplicationCode: 'PARKORA',
      }),
    ),
    // One each month: more than a page of them.
    ...Array.from({ length: 11 }, (_, index) =>
      entry(40 + index * 30, { financialTransactionCategoryLookupCode: 'CREDIT' }),
    ),
    ...[first, second].map((vehicle, index) =>
      entry(15 + index, {
        amount: 50,
        financialTransactionTypeLookupCode: 'VEHICLE_REGISTRATION',
        paymentMethodLookupCode: index ? 'CARD' : 'WALLET',
        vehicleIds: [vehicle.id],
      }),
    ),
    ...finesPaidHere.map((fine, index) =>
      entry(17 + index * 6, {
        amount: fine.amountAfterDiscount || fine.amount,
        financialTransactionTypeLookupCode: 'FINE_PAYMENT',
        paymentMethodLookupCode: index % 2 ? 'CARD' : 'WALLET',
        fyndoTransactionRef: fine.paymentReferenceNumber ?? null,
        fineIds: [fine.id],
      }),
    ),
  ];
  // ISO texts in UTC sort like the times they stand for, so comparing them as text is enough; the
  // later date goes first.
  return entries.sort((one, other) => other.transactionDate.localeCompare(one.transactionDate));
}
