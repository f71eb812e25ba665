import type { Account, StoredPayment } from '../state';
import { daysFromNow } from './dates';

/** The history that belongs to the fines already paid, with some older entries of every kind. */
export function payments(account: Account, newReference: () => string): StoredPayment[] {
  const main = account.wallets[0]?.token ?? null;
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
  const finesPaidHere = account.fines.filter(fine => fine.isPaid && !fine.isPaidFromExternalEntity);
  const registered = account.vehicles.filter(({ isOwn, isRegistered }) => isOwn && isRegistered).slice(0, 2);
  return [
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
    ...registered.map((vehicle, index) =>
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
}
