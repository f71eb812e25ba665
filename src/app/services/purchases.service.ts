import { inject, Injectable } from '@angular/core';
import { forkJoin, map, type Observable, of, switchMap } from 'rxjs';
import { Constants } from '@app/constants';
import type { Change } from '@app/models/change.model';
import type { Fine, ParkraFinesCheckout } from '@app/models/fine.model';
import type { Id } from '@app/models/id.model';
import type { CreditPayment, PaymentResult, Purchase, TopupRequest } from '@app/models/payment.model';
import type { PermitRenewal, PermitRequest } from '@app/models/permit.model';
import type { ReplyEnvelope } from '@app/models/reply-envelope.model';
import { SearchCriteria } from '@app/models/search-criteria.model';
import { americanDate, dubaiWallClock, yesterdayAndToday } from '@app/utilities/dates';
import { fineNumber } from '@app/utilities/fines';
import { fineThing, vehicleThing } from '@app/utilities/paid-things';
import { sameId, succeeded } from '@app/utilities/replies';
import { FineService } from './fine.service';
import { ParkoraService } from './parkora.service';
import { PaymentService } from './payment.service';
import type { Reply } from './service-base';
import { VehicleService } from './vehicle.service';

const halfMonthMs = 14 * 86_400_000;

/** Tells what a payment request pays for, and looks whether that is paid by now. */
@Injectable({ providedIn: 'root' })
export class PurchasesService {
  private readonly fines = inject(FineService);
  private readonly vehicles = inject(VehicleService);
  private readonly payments = inject(PaymentService);
  private readonly parkora = inject(ParkoraService);

  /** Toll fines or the registration of vehicles, from a wallet or by card. */
  of({ fineIds, VehicleIds }: CreditPayment): Purchase {
    return VehicleIds?.length
      ? forGood(
          VehicleIds,
          vehicleThing,
          ids => forkJoin(ids.map(id => this.vehicles.getById(id))),
          ({ isRegistered }) => resultIf(isRegistered),
        )
      : forGood(
          fineIds ?? [],
          id => fineThing({ id }),
          ids => this.readFines(ids, false),
          ({ isPaid, paymentReferenceNumber }) => resultIf(isPaid, paymentReferenceNumber),
        );
  }

  parkingFines({ pvtNumbers }: Pick<ParkraFinesCheckout, 'pvtNumbers'>): Purchase {
    return forGood(
      pvtNumbers,
      pvtNum => fineThing({ pvtNum: String(pvtNum) }),
      ids => this.readFines(ids, true),
      ({ isPaid }) => resultIf(isPaid),
    );
  }

  /**
   * The fines as they are by now, in the order of their numbers. `shown` are records that stand on other pages, too: they
   * change with it, so that no page names an old amount.
   */
  finesNow(numbers: Id[], areParkingFines: boolean, shown: Fine[] = []): Reply<Fine[]> {
    return this.readFines(numbers, areParkingFines).pipe(
      map(replies => {
        const refusal = replies.find(({ isSuccess, data }) => !isSuccess || !data);
        if (refusal) {
          return { ...refusal, isSuccess: false, data: [] };
        }
        const fines = replies.flatMap(({ data }) => data ?? []);
        for (const fine of fines) {
          const records = shown.filter(record => sameId(fineNumber(record), fineNumber(fine)));
          // A discount that has ended may be left out.
          records.forEach(record =>
            Object.assign(record, { amountAfterDiscount: null, discountPercentage: null }, fine),
          );
        }
        return succeeded(fines);
      }),
    );
  }

  /** The reply for each number. Toll fines come in one answer: one by one, many take longer than anybody waits. */
  private readFines(numbers: Id[], areParkingFines: boolean): Observable<ReplyEnvelope<Fine | undefined>[]> {
    const readEach = (found: Fine[] = []): Observable<ReplyEnvelope<Fine | undefined>[]> =>
      forkJoin(
        numbers.map(number => {
          const fine = found.find(({ id }) => sameId(id, number));
          return fine ? of(succeeded(fine)) : this.fines.getByNumber(number, areParkingFines);
        }),
      );
    if (areParkingFines || numbers.length < 2) {
      return readEach();
    }
    return this.fines.searchFines(SearchCriteria.all({ ids: numbers })).pipe(
      // One that the search doesn't give tells by itself what became of it.
      switchMap(reply =>
        reply.isSuccess ? readEach(reply.data.items) : of([{ ...reply, data: undefined }]),
      ),
    );
  }

  /** A vehicle's permit for one home, or for all sectors. A free one is found in the same way. */
  newPermit({ contact: { cutAddress }, extraData: { vehicleId } }: PermitRequest): Purchase {
    const { cpmsPermits, utilityBillNumber = '' } = cutAddress;
    const { permitDuration, permitExpiryDate } = cpmsPermits;
    const lastDay = (date: string): string => americanDate(dubaiWallClock(date) ?? new Date(0));
    const permits = () =>
      this.parkora
        .searchPermits(SearchCriteria.all({ vehicleId }))
        .pipe(
          map(({ data }) => data.items.filter(permit => (permit.utilityBillNo ?? '') === utilityBillNumber)),
        );
    const change: Change<PaymentResult, string[]> = {
      things: [`permit of vehicle ${vehicleId} for ${utilityBillNumber || 'all sectors'}`],
      choice: { permitDuration, permitExpiryDate },
      showsLate: true,
      before: () => permits().pipe(map(all => all.map(({ permitNum }) => permitNum))),
      find: (before, made) =>
        permits().pipe(
          map(all =>
            all.find(
              ({ permitNum, endDT }) =>
                (made?.permitNum ? made.permitNum === permitNum : !before.includes(permitNum)) &&
                lastDay(endDT) === permitExpiryDate,
            ),
          ),
          map(permit => permit && { permitNum: permit.permitNum }),
        ),
      isGivenAway: ({ permitNum = '' }) =>
        this.parkora.getPermitByNumber(permitNum).pipe(
          // Read afterwards: what begins to show between the two hasn't moved.
          switchMap(({ isSuccess }) =>
            isSuccess
              ? permits().pipe(map(all => !all.some(permit => permit.permitNum === permitNum)))
              : of(false),
          ),
        ),
    };
    // Its documents go first.
    return { ...change, longestWaitMs: Constants.longestUploadMs };
  }

  renewal({ permitNumber, permitPeriod }: PermitRenewal): Purchase {
    const end = () =>
      this.parkora.getPermitByNumber(permitNumber).pipe(map(({ data }) => Date.parse(data.endDT)));
    const change: Change<PaymentResult, number> = {
      things: [`renewal of permit ${permitNumber}`],
      choice: permitPeriod,
      showsLate: true,
      // One that has run out is renewed from today on. Periods are months: a phone's clock may be wrong by days.
      before: () => end().pipe(map(before => Math.max(before, Date.now()))),
      find: before =>
        end().pipe(
          map(now => {
            const isThis = Math.abs(now - monthsLater(before, permitPeriod)) < halfMonthMs;
            return isThis ? { permitNum: permitNumber } : undefined;
          }),
        ),
    };
    return change;
  }

  topUp({ walletToken, amount }: TopupRequest): Purchase {
    // All of them: the order is the back end's own, and the newest may come last.
    const references = () =>
      this.payments
        .searchFinancialTransactions(
          SearchCriteria.all({
            financialTransactionTypeLookupCode: 'WALLET_TOP_UP',
            dateFrom: yesterdayAndToday().dateFrom,
          }),
        )
        .pipe(
          map(({ data }) =>
            data.items
              .filter(
                payment =>
                  payment.bankAccountToken === walletToken &&
                  payment.amount === amount &&
                  payment.paymentStatusLookupCode === 'PAYMENT_STATUS_SUCCESS',
              )
              .map(({ fyndoTransactionRef }) => fyndoTransactionRef ?? ''),
          ),
        );
    const change: Change<PaymentResult, string[]> = {
      things: [`top-up of wallet ${walletToken}`],
      choice: amount,
      isRepeatable: true,
      showsLate: true,
      before: references,
      find: before =>
        references().pipe(
          map(all => all.find(reference => !before.includes(reference))),
          map(reference => resultIf(!!reference, reference)),
        ),
    };
    return change;
  }
}

/** What can be paid only once, each thing known by its own record. One can't tell for the others. */
function forGood<T>(
  ids: Id[],
  thingOf: (id: Id) => string,
  read: (ids: Id[]) => Observable<ReplyEnvelope<T | undefined>[]>,
  resultOf: (record: T) => PaymentResult | undefined,
): Purchase {
  return {
    things: ids.map(thingOf),
    showsLate: true,
    find: () =>
      read(ids).pipe(
        map(replies => replies.map(({ data }) => data && resultOf(data))),
        map(results => (results.every(Boolean) ? results[0] : undefined)),
      ),
  };
}

function resultIf(isPaid?: boolean, reference?: string | null): PaymentResult | undefined {
  return isPaid ? { paymentReferenceNumber: reference ?? undefined } : undefined;
}

function monthsLater(time: number, months: number): number {
  const date = new Date(time);
  return date.setMonth(date.getMonth() + months);
}
