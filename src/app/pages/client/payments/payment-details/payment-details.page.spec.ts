import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { Steps } from '@app/enum/steps.enum';
import type { FinancialTransaction } from '@app/models/financial-transaction.model';
import { pageProviders } from '@app/pages/page-providers';
import { StepperService } from '@app/services/core/stepper.service';
import { FineService } from '@app/services/fine.service';
import { LookupService } from '@app/services/lookup.service';
import type { Reply } from '@app/services/service-base';
import { VehicleService } from '@app/services/vehicle.service';
import { WalletService } from '@app/services/wallet.service';
import { succeeded } from '@app/utilities/replies';
import { PaymentDetailsPage } from './payment-details.page';

describe('the details of a payment', () => {
  const own = { id: 1, make: 'Own', fyndoWalletCode: 'W2' };
  const second = { id: 3, make: 'Second', fyndoWalletCode: 'W1' };
  const sold = { id: 2, make: 'Sold', lookupPlateSourceCode: 'DXB' };
  const wallets = [
    { token: 'T1', code: 'W1' },
    { token: 'T2', code: 'W2' },
  ];
  const finedVehicles: Record<number, object | null> = { 10: { id: '1' }, 11: sold, 12: null };
  const getFine = (id: number): Reply => of(succeeded({ id, vehicle: finedVehicles[id] }));

  function open(payment: Partial<FinancialTransaction>): PaymentDetailsPage {
    TestBed.configureTestingModule({
      providers: [
        ...pageProviders(),
        { provide: FineService, useValue: { getById: getFine } },
        {
          provide: LookupService,
          useValue: { getAllByCode: () => of(succeeded([{ code: 'DXB', name: 'Dubai' }])) },
        },
        {
          provide: VehicleService,
          useValue: {
            searchVehicles: () => of(succeeded({ items: [own, second] })),
            getById: () => of(succeeded(sold)),
          },
        },
        { provide: WalletService, useValue: { getAll: () => of(succeeded(wallets)) } },
      ],
    });
    TestBed.inject(StepperService).set(Steps.FinancialTransaction, payment);
    const page = TestBed.runInInjectionContext(() => new PaymentDetailsPage());
    page.ngOnInit();
    return page;
  }

  it.each<[string, Partial<FinancialTransaction>, [string | undefined, string | undefined][]]>([
    [
      'fines, with the wallet that paid',
      { fineIds: [10, 11, 12], bankAccountToken: 'T1' },
      [
        ['Own', 'W1'],
        ['Sold', 'W1'],
        [undefined, 'W1'],
      ],
    ],
    [
      'registrations in their order, with the wallet of each',
      { fineIds: [], vehicleIds: [3, 2, 1] },
      [
        ['Second', 'W1'],
        ['Own', 'W2'],
        ['Sold', undefined],
      ],
    ],
    [
      'nothing but the wallet of a top-up',
      { financialTransactionTypeLookupCode: 'WALLET_TOP_UP', fineIds: [10], vehicleIds: [1] },
      [],
    ],
  ])('shows %s, and each only once after a second look', async (_, payment, shown) => {
    const page = open(payment);
    const things = () => page.paidThings.map(({ vehicle, wallet }) => [vehicle?.make, wallet?.code]);
    expect(things()).toEqual(shown);
    await page.refresh({ target: { complete: vi.fn() } } as never);
    await vi.waitFor(() => expect(things()).toEqual(shown));
  });

  it('names the plate source of a fined vehicle that was sold', () => {
    expect(open({ fineIds: [11] }).paidThings[0].vehicle?.plateSourceName).toBe('Dubai');
  });
});
