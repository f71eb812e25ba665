import { inject, Injectable } from '@angular/core';
import { forkJoin, map, type Observable } from 'rxjs';
import { InterceptorEnums } from '@app/enum/interceptor.enum';
import type { ParkraFinesCheckout } from '@app/models/fine.model';
import type { Id } from '@app/models/id.model';
import type { CreditPayment, PaymentResult, Purchase, TopupRequest } from '@app/models/payment.model';
import type { Permit, PermitRequest } from '@app/models/permit.model';
import { SearchCriteria } from '@app/models/search-criteria.model';
import { americanDate, dubaiWallClock } from '@app/utilities/dates';
import { FineService } from './fine.service';
import { ParkoraService } from './parkora.service';
import { PaymentService } from './payment.service';
import type { Reply } from './service-base';
import { VehicleService } from './vehicle.service';

// What can't be found out leaves the payment unknown, and that is told.
const silently = [InterceptorEnums.IgnoreError];

/** Tells what a payment request pays for, and looks whether that is paid by now. */
@Injectable({ providedIn: 'root' })
export class PurchasesService {
  private readonly fines = inject(FineService);
  private readonly vehicles = inject(VehicleService);
  private readonly payments = inject(PaymentService);
  private readonly parkora = inject(ParkoraService);

  /** Toll fines or the registration of vehicles, from a wallet or by card. */
  of({ fineIds, VehicleIds }: CreditPayment): Purchase {
    if (VehicleIds?.length) {
      return {
        things: VehicleIds.map(id => `vehicle ${id}`),
        find: () =>
          resultOfAll(
            VehicleIds,
            id => this.vehicles.getById(id, undefined, silently),
            vehicle => resultIf(vehicle?.isRegistered),
          ),
      };
    }
    const ids = fineIds ?? [];
    return {
      things: ids.map(id => `fine ${id}`),
      find: () =>
        resultOfAll(
          ids,
          id => this.fines.getById(id, undefined, silently),
          fine => resultIf(fine?.isPaid, fine?.paymentReferenceNumber),
        ),
    };
  }

  parkingFines({ pvtNumbers }: Pick<ParkraFinesCheckout, 'pvtNumbers'>): Purchase {
    return {
      things: pvtNumbers.map(pvtNumber => `parking fine ${pvtNumber}`),
      find: () =>
        resultOfAll(
          pvtNumbers,
          pvtNumber => this.fines.getByNumber(pvtNumber, true, undefined, silently),
          fine => resultIf(fine?.isPaid),
        ),
    };
  }

  /** A vehicle's permit for one home, or for all sectors. A free one is found in the same way. */
  newPermit({ contact: { cutAddress }, extraData: { vehicleId } }: PermitRequest) {
    const { cpmsPermits, utilityBillNumber = '' } = cutAddress;
    const lastDay = (date: string): string => americanDate(dubaiWallClock(date) ?? new Date(0));
    return {
      things: [`permit of vehicle ${vehicleId} for ${utilityBillNumber || 'all sectors'}`],
      // Its documents go first.
      longestWaitMs: 120_000,
      find: () =>
        this.parkora.searchPermits(SearchCriteria.all({ vehicleId }), undefined, silently).pipe(
          map(({ data }) => {
            const permit = data?.items.find(
              ({ utilityBillNo, endDT }) =>
                (utilityBillNo ?? '') === utilityBillNumber &&
                lastDay(endDT) === cpmsPermits.permitExpiryDate,
            );
            return permit && { permitNum: permit.permitNum };
          }),
        ),
    } satisfies Purchase;
  }

  /** `permit` as it was before. */
  renewal({ permitNum, endDT }: Permit) {
    return {
      things: [`renewal of permit ${permitNum}`],
      find: () =>
        this.parkora
          .getPermitByNumber(permitNum, undefined, silently)
          .pipe(map(({ data }) => (Date.parse(data?.endDT) > Date.parse(endDT) ? { permitNum } : undefined))),
    } satisfies Purchase;
  }

  /** Ask for it at the tap on Pay: only what is booked from then on counts. */
  topUp({ walletToken, amount }: TopupRequest): Purchase {
    const criteria = new SearchCriteria({
      dateFrom: new Date().toISOString(),
      financialTransactionTypeLookupCode: 'WALLET_TOP_UP',
    });
    return {
      things: [`wallet ${walletToken}`],
      isRepeatable: true,
      find: () =>
        this.payments.searchFinancialTransactions(criteria, undefined, silently).pipe(
          map(({ data }) => {
            const entry = data?.items.find(
              payment =>
                payment.bankAccountToken === walletToken &&
                payment.amount === amount &&
                payment.paymentStatusLookupCode === 'PAYMENT_STATUS_SUCCESS',
            );
            return resultIf(!!entry, entry?.fyndoTransactionRef);
          }),
        ),
    };
  }
}

/** One record can't tell for the others: it may have been paid by itself since. */
function resultOfAll<T>(
  ids: Id[],
  read: (id: Id) => Reply<T>,
  resultOf: (record: T) => PaymentResult | undefined,
): Observable<PaymentResult | undefined> {
  return forkJoin(ids.map(read)).pipe(
    map(replies => replies.map(({ data }) => resultOf(data))),
    map(results => (results.every(Boolean) ? results[0] : undefined)),
  );
}

function resultIf(isPaid?: boolean, reference?: string | null): PaymentResult | undefined {
  return isPaid ? { paymentReferenceNumber: reference ?? undefined } : undefined;
}
