import { TestBed } from '@angular/core/testing';
import { firstValueFrom, of } from 'rxjs';
import type { Id } from '@app/models/id.model';
import { succeeded } from '@app/utilities/replies';
import { FineService } from './fine.service';
import { ParkoraService } from './parkora.service';
import { PaymentService } from './payment.service';
import { PurchasesService } from './purchases.service';
import { VehicleService } from './vehicle.service';

describe('what was paid for together', () => {
  let paid: Id[];
  const isPaid = (id: Id): boolean => paid.includes(id);
  const fine = (id: Id) => of(succeeded({ isPaid: isPaid(id), paymentReferenceNumber: `R${id}` }));

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        { provide: FineService, useValue: { getById: fine, getByNumber: fine } },
        {
          provide: VehicleService,
          useValue: { getById: (id: Id) => of(succeeded({ isRegistered: isPaid(id) })) },
        },
        { provide: PaymentService, useValue: {} },
        { provide: ParkoraService, useValue: {} },
      ],
    });
  });

  it.each<[string, (purchases: PurchasesService) => ReturnType<PurchasesService['of']>]>([
    ['toll fines', purchases => purchases.of({ fineIds: [1, 2], VehicleIds: null })],
    ['vehicles', purchases => purchases.of({ fineIds: null, VehicleIds: [1, 2] })],
    ['parking fines', purchases => purchases.parkingFines({ pvtNumbers: [1, 2] })],
  ])("isn't paid when one of the %s has been paid by itself", async (_, purchaseOf) => {
    const { find } = purchaseOf(TestBed.inject(PurchasesService));
    const isFound = async (...ids: Id[]) => ((paid = ids), !!(await firstValueFrom(find!(undefined))));
    expect([await isFound(1), await isFound(1, 2)]).toEqual([false, true]);
  });
});
