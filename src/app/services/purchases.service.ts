import { inject, Injectable } from '@angular/core';
import { map } from 'rxjs';
import type { ParkraFinesCheckout } from '@app/models/fine.model';
import type { CreditPayment, Purchase, TopupRequest } from '@app/models/payment.model';
import { SearchCriteria } from '@app/models/search-criteria.model';
import { FineService } from './fine.service';
import { PaymentService } from './payment.service';
import { VehicleService } from './vehicle.service';

/**
 * Tells what a payment request pays for, and looks whether that is paid by now. What is paid in one go is paid
 * together, so that its first record tells for all.
 */
@Injectable({ providedIn: 'root' })
export class PurchasesService {
  private readonly fines = inject(FineService);
  private readonly vehicles = inject(VehicleService);
  private readonly payments = inject(PaymentService);

  /** Toll fines or the registration of vehicles, from a wallet or by card. */
  of({ fineIds, VehicleIds }: CreditPayment): Purchase {
    if (VehicleIds?.length) {
      return {
        things: VehicleIds.map(id => `vehicle ${id}`),
        find: () =>
          this.vehicles.getById(VehicleIds[0]).pipe(map(({ data }) => referenceIf(data?.isRegistered))),
      };
    }
    const ids = fineIds ?? [];
    return {
      things: ids.map(id => `fine ${id}`),
      find: () =>
        this.fines
          .getById(ids[0])
          .pipe(map(({ data }) => referenceIf(data?.isPaid, data?.paymentReferenceNumber))),
    };
  }

  parkingFines({ pvtNumbers }: Pick<ParkraFinesCheckout, 'pvtNumbers'>): Purchase {
    return {
      things: pvtNumbers.map(pvtNumber => `parking fine ${pvtNumber}`),
      find: () =>
        this.fines.getByNumber(pvtNumbers[0], true).pipe(map(({ data }) => referenceIf(data?.isPaid))),
    };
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
        this.payments.searchFinancialTransactions(criteria).pipe(
          map(({ data }) => {
            const entry = data?.items.find(
              payment =>
                payment.bankAccountToken === walletToken &&
                payment.amount === amount &&
                payment.paymentStatusLookupCode === 'PAYMENT_STATUS_SUCCESS',
            );
            return referenceIf(!!entry, entry?.fyndoTransactionRef);
          }),
        ),
    };
  }
}

function referenceIf(isPaid?: boolean, reference?: string | null): string | undefined {
  return isPaid ? reference || '-' : undefined;
}
