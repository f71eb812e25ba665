import { TestBed } from '@angular/core/testing';
import { firstValueFrom, of } from 'rxjs';
import type { FineFilter } from '@app/models/fine.model';
import type { Id } from '@app/models/id.model';
import { PermitRequest } from '@app/models/permit.model';
import type { ReplyEnvelope } from '@app/models/reply-envelope.model';
import type { SearchCriteria } from '@app/models/search-criteria.model';
import { succeeded } from '@app/utilities/replies';
import { FineService } from './fine.service';
import { ParkoraService } from './parkora.service';
import { PaymentService } from './payment.service';
import { PurchasesService } from './purchases.service';
import { VehicleService } from './vehicle.service';

it.each([
  ['one that still runs, for this period', '2026-12-26', '2027-01-26', true],
  ['one that ran out long ago, for this period', '2026-04-27', '2027-01-23', true],
  ['for another period', '2026-12-26', '2027-03-26', false],
  ['not at all', '2026-12-26', '2026-12-26', false],
])('a permit renewed: %s', async (_, endBefore, endNow, isFound) => {
  vi.useFakeTimers({ now: new Date('2026-12-23'), toFake: ['Date'] });
  let endDT = endBefore;
  const getPermitByNumber = () => of(succeeded({ endDT }));
  TestBed.configureTestingModule({
    providers: [FineService, VehicleService, PaymentService, ParkoraService].map(provide => ({
      provide,
      useValue: { getPermitByNumber },
    })),
  });
  const purchase = TestBed.inject(PurchasesService).renewal({ permitNumber: 'PK1', permitPeriod: 1 });
  const before = await firstValueFrom(purchase.before!());
  endDT = endNow;
  expect(!!(await firstValueFrom(purchase.find!(before)))).toBe(isFound);
  vi.useRealTimers();
});

describe('after a lost answer', () => {
  const request = new PermitRequest();
  request.contact.cutAddress.utilityBillNumber = 'B1';
  request.contact.cutAddress.cpmsPermits.permitExpiryDate = '03/22/2027';
  const permit = (permitNum: string, utilityBillNo = 'B1', endDT = '2027-03-22T19:59:59Z') => ({
    permitNum,
    utilityBillNo,
    endDT,
  });
  const topUp = (fyndoTransactionRef: string, amount = 100, more = {}) => ({
    fyndoTransactionRef,
    amount,
    bankAccountToken: 'W1',
    paymentStatusLookupCode: 'PAYMENT_STATUS_SUCCESS',
    ...more,
  });

  it.each<[string, 'newPermit' | 'topUp', object, boolean]>([
    ['a permit', 'newPermit', permit('new'), true],
    ['a permit that was there before', 'newPermit', permit('old'), false],
    ['a permit for another home', 'newPermit', permit('new', 'B2'), false],
    ['a permit for another period', 'newPermit', permit('new', 'B1', '2027-01-22T19:59:59Z'), false],
    ['a top-up', 'topUp', topUp('new'), true],
    ['a top-up that was there before', 'topUp', topUp('old'), false],
    ['a top-up of another amount', 'topUp', topUp('new', 50), false],
    ['a top-up of another wallet', 'topUp', topUp('new', 100, { bankAccountToken: 'W2' }), false],
    ['a refused top-up', 'topUp', topUp('new', 100, { paymentStatusLookupCode: 'FAILED' }), false],
  ])('%s is the one that was paid for, or not', async (_, kind, record, isFound) => {
    let items: object[] = kind === 'topUp' ? [topUp('old')] : [permit('old')];
    const search = () => of(succeeded({ items }));
    TestBed.configureTestingModule({
      providers: [FineService, VehicleService, PaymentService, ParkoraService].map(provide => ({
        provide,
        useValue: { searchPermits: search, searchFinancialTransactions: search },
      })),
    });
    const purchases = TestBed.inject(PurchasesService);
    const purchase =
      kind === 'topUp' ? purchases.topUp({ walletToken: 'W1', amount: 100 }) : purchases.newPermit(request);
    const before = await firstValueFrom(purchase.before!());
    items = [record];
    expect(!!(await firstValueFrom(purchase.find!(before)))).toBe(isFound);
  });
});

describe('what was paid for together', () => {
  let paid: Id[];
  const isPaid = (id: Id): boolean => paid.includes(id);
  const record = (id: Id) => ({ id, isPaid: isPaid(id), paymentReferenceNumber: `R${id}` });
  const getByNumber = vi.fn((id: Id) => of(succeeded(record(id))));
  const searchFines = vi.fn(({ searchFilters }: SearchCriteria<FineFilter>) =>
    of<ReplyEnvelope<{ items: object[] }>>(succeeded({ items: (searchFilters.ids ?? []).map(record) })),
  );

  beforeEach(() => {
    vi.clearAllMocks();
    paid = [];
    TestBed.configureTestingModule({
      providers: [
        { provide: FineService, useValue: { getByNumber, searchFines } },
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

  it('is read in one answer, but for a toll fine that the answer lacks', async () => {
    const shown = [{ id: 3, isPaid: false, amount: 100 }];
    const finesNow = () => firstValueFrom(TestBed.inject(PurchasesService).finesNow([1, 2, 3], false, shown));
    paid = [3];
    searchFines.mockReturnValueOnce(of(succeeded({ items: [record(3), record(1)] })));
    expect((await finesNow()).data.map(({ id }) => id)).toEqual([1, 2, 3]);
    expect(getByNumber.mock.calls).toEqual([[2, false]]);
    expect(shown[0].isPaid).toBe(true);
  });

  it('is neither known nor paid when the back end refuses to tell', async () => {
    const purchases = TestBed.inject(PurchasesService);
    searchFines.mockReturnValue(of({ isSuccess: false, data: { items: [] }, errors: [{ message: 'No.' }] }));
    const reply = await firstValueFrom(purchases.finesNow([1, 2], false));
    const { find } = purchases.of({ fineIds: [1, 2], VehicleIds: null });
    expect(reply).toMatchObject({ isSuccess: false, errors: [{ message: 'No.' }] });
    expect(await firstValueFrom(find!(undefined))).toBeUndefined();
  });
});
