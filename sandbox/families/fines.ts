import type { Fine, ParkraStats } from '@app/models/fine.model';
import { z } from 'zod';
import { BareReply, type Family } from '../api';
import { byId, id } from '../find';
import { openCheckout, refuseForeignAddress, sum } from '../money';
import { criteria, equals, paged } from '../paging';
import { vehicleRecord } from '../records';
import { Refusal } from '../refusal';
import type { Account, StoredFine, StoredParkingFine } from '../state';
import { text, type Language } from '../texts';

/** Toll fines and parking fines. */
export const fines: Family = api => {
  api.post('search-fines', criteria, ({ account, body, language }) => {
    const ids = (body.searchFilters['ids'] as unknown[] | null | undefined)?.map(String);
    const records = account.fines.map((fine): Fine => ({
      ...tollFine(account, fine, language),
      description: fine.text[language],
    }));
    return paged(
      body,
      records,
      (fine, filter) =>
        equals(filter('searchIsPaid'), fine.isPaid) &&
        equals(filter('vehicleId'), fine.vehicle?.id) &&
        equals(filter('plateMakeCode'), fine.vehicle?.makeCode) &&
        (!ids?.length || ids.includes(String(fine.id))),
    );
  });

  api.get('fine-by-id', ({ account, query, language }): Fine => {
    const fine = byId(account.fines, query('id'));
    return {
      ...tollFine(account, fine, language),
      vehicle: finedVehicle(account, fine.vehicleId, language),
      fineDescriptionArabic: fine.text.ar,
      fineDescriptionEnglish: fine.text.en,
    };
  });

  api.get('fines/total', ({ account, query }) =>
    sum(account.fines.filter(fine => equals(query('isPaid'), fine.isPaid)).map(dueAmount)),
  );

  api.post('parkora/fines', criteria, ({ account, body, language }) => {
    const records = account.parkingFines.map(({ vehicleId, ...fine }): Fine => {
      const vehicle = finedVehicle(account, vehicleId, language);
      // The department doesn't always know the owner.
      return { ...fine, vehicle: fine.isPayable ? vehicle : { ...vehicle, owner: undefined } };
    });
    return paged(
      body,
      records,
      (fine, filter) =>
        equals(filter('isPaid'), fine.isPaid) &&
        equals(filter('pvtNumber'), fine.pvtNum) &&
        equals(filter('vehicleId'), fine.vehicle?.id),
    );
  });

  api.post('parkora/fine/stats', criteria, ({ account }) => {
    const total = (isPaid: boolean) =>
      sum(account.parkingFines.filter(fine => fine.isPaid === isPaid).map(payableAmount));
    const stats: ParkraStats = { totalAmountUnPaid: total(false), totalAmountPaid: total(true) };
    return new BareReply(stats);
  });

  api.post(
    'parkora/fine/payment-checkout',
    z.object({ pvtNumbers: z.array(id).min(1), redirectSubURL: z.string() }),
    ({ world, account, body, origin }) => {
      refuseForeignAddress(body.redirectSubURL, origin);
      const chosen = body.pvtNumbers.map(number => parkingFine(account, number));
      if (chosen.some(fine => fine.isPaid || !fine.isPayable)) throw notPayable();
      return openCheckout(world, origin, {
        account,
        title: text('Parking fines', 'مخالفات المواقف'),
        purchase: {
          type: 'PARKING_FINE_PAYMENT',
          amount: sum(chosen.map(payableAmount)),
          service: 'PARKORA',
        },
        subjects: chosen.map(parkingFineSubject),
        settle: reference => markParkingFinesPaid(chosen, reference),
      });
    },
  );
};

export function markParkingFinesPaid(fines: StoredParkingFine[], paymentReferenceNumber: string): void {
  for (const fine of fines) {
    Object.assign(fine, { isPaid: true, isPayable: false, StatusCode: 'PAID', paymentReferenceNumber });
  }
}

/** The discounted amount, where there is a discount. */
export const dueAmount = (fine: StoredFine): number => fine.amountAfterDiscount || fine.amount;

export const notPayable = () =>
  new Refusal(
    text('One of these fines can not be paid.', 'لا يمكن دفع إحدى هذه المخالفات.'),
    'FINE_NOT_PAYABLE',
  );

export const parkingFineSubject = ({ pvtNum }: StoredParkingFine): string => `parking fine ${pvtNum}`;

const payableAmount = (fine: StoredParkingFine): number => Number(fine.pvtAmountPayable);

function parkingFine(account: Account, number: number | string): StoredParkingFine {
  const fine = account.parkingFines.find(({ pvtNum }) => pvtNum === String(number));
  if (!fine) throw new Refusal(text('The fine was not found.', 'لم يتم العثور على المخالفة.'), 'NOT_FOUND');
  return fine;
}

/** What a list item and the single record have in common. */
function tollFine(account: Account, fine: StoredFine, language: Language): Fine {
  const { text: _text, vehicleId, ...record } = fine;
  const { owner, ...vehicle } = finedVehicle(account, vehicleId, language);
  return {
    ...record,
    vehicle,
    plateSourceName: vehicle.plateSourceName,
    plateKind: vehicle.plateKind,
  };
}

function finedVehicle(account: Account, vehicleId: number, language: Language) {
  const known = [...account.vehicles, ...account.formerVehicles];
  return vehicleRecord(account, byId(known, vehicleId), language);
}
