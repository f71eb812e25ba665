import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap, Router } from '@angular/router';
import { NEVER, of, throwError } from 'rxjs';
import { PaymentChoiceComponent } from '@app/components/payment-choice/payment-choice.component';
import type { WalletsToPay } from '@app/components/payment-choice/wallets-to-pay';
import { Steps } from '@app/enum/steps.enum';
import type { Vehicle } from '@app/models/vehicle.model';
import type { Wallet } from '@app/models/wallet.model';
import type { BaseComponent } from '@app/pages/base.component';
import { pageProviders } from '@app/pages/page-providers';
import { MessagesService } from '@app/services/core/messages.service';
import { StepperService } from '@app/services/core/stepper.service';
import { VehicleService } from '@app/services/vehicle.service';
import { WalletService } from '@app/services/wallet.service';
import { succeeded } from '@app/utilities/replies';
import { VehiclesListPage } from '../vehicles/vehicles-list/vehicles-list.page';
import { VehicleRegistrationDetailsPage } from './vehicle-registration-details/vehicle-registration-details.page';
import { VehicleRegistrationStatusPage } from './vehicle-registration-status/vehicle-registration-status.page';

const main = (balance: number): Partial<Wallet> => ({ balance, isActive: true, defaultAccount: true });
const other = (balance: number): Partial<Wallet> => ({ balance, isActive: true, defaultAccount: false });
const disabled = (wallet: Partial<Wallet>): Partial<Wallet> => ({ ...wallet, isActive: false });
const refused = of({ isSuccess: false, data: null });
const lost = throwError(() => new Error());

describe('a registration', () => {
  const getAll = vi.fn();
  const getById = vi.fn();
  const searchVehicles = vi.fn();
  let stepper: StepperService;

  beforeEach(() => {
    vi.clearAllMocks();
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    const snapshot = { paramMap: convertToParamMap({ vehicleId: '7' }) };
    TestBed.configureTestingModule({
      providers: [
        ...pageProviders(),
        { provide: ActivatedRoute, useValue: { snapshot } },
        { provide: Router, useValue: { url: '/client/vehicles/7/register', navigate: vi.fn() } },
        { provide: MessagesService, useValue: { showApiError: vi.fn(), showErrorToast: vi.fn() } },
        { provide: WalletService, useValue: { getAll } },
        {
          provide: VehicleService,
          useValue: { getById, searchVehicles, getRegistrationFees: () => of(succeeded([])) },
        },
      ],
    });
    stepper = TestBed.inject(StepperService);
  });

  function open<T extends BaseComponent>(page: new () => T): T {
    const opened = TestBed.runInInjectionContext(() => new page());
    opened.ngOnInit();
    opened.ionViewWillEnter();
    return opened;
  }

  /** Whether the button for wallets works, and what each checkout is told of them. */
  function offer(
    page: { walletRequiredBalance: number; wallets: WalletsToPay },
    key: Steps,
    payByWallet: () => void,
    payByCard: () => void,
  ): string {
    const choice = Object.assign(new PaymentChoiceComponent(), {
      amount: page.walletRequiredBalance,
      wallets: page.wallets.list,
    });
    const told = (pay: () => void) => {
      pay();
      return stepper.get<{ walletHasEnoughBalacne: boolean }>(key)?.walletHasEnoughBalacne;
    };
    return `${choice.canPayByWallet} ${told(payByWallet)} ${told(payByCard)}`;
  }

  it.each<[string, string | null, Partial<Wallet>[] | undefined, string]>([
    ['the first time', null, [main(100)], 'true true true'],
    ['the first time, without the top-up', null, [main(99.99)], 'false false true'],
    ['the first time, without the fee', null, [main(49.99)], 'false false false'],
    ['the first time, from another wallet', null, [main(60), other(100)], 'true false true'],
    ['again', '2026-01-01', [main(50)], 'true true true'],
    ['again, without the fee', '2026-01-01', [main(49.99)], 'false false false'],
    ['from a disabled wallet', null, [disabled(main(500)), other(20)], 'false false false'],
    ['while the wallets are unknown', null, undefined, 'true false false'],
  ])('of one vehicle %s', (_, registrationDate, wallets, expected) => {
    getAll.mockReturnValue(wallets ? of(succeeded(wallets)) : lost);
    const vehicle = { id: 7, registrationDate } as Vehicle;
    stepper.set(Steps.Vehicle, vehicle);
    const page = open(VehicleRegistrationDetailsPage);
    const pay = [() => page.payByWallet(vehicle), () => page.payByCreditCard(vehicle)] as const;
    expect(offer(page, Steps.PayVehicle, ...pay)).toBe(expected);
  });

  it.each<[number, string, Partial<Wallet>[] | undefined, string]>([
    [10, 'from the main wallet', [main(500)], 'true true true'],
    [10, 'without the fees', [main(499.99)], 'false false false'],
    [10, 'from another wallet', [main(50), other(500)], 'true false true'],
    [10, 'from a disabled wallet', [main(50), disabled(other(500))], 'false false false'],
    [10, 'while the wallets are unknown', undefined, 'true false false'],
    [1, 'for the price of one alone', [main(49.99), other(50)], 'true false false'],
  ])('of all vehicles, which are %i, %s', (count, _, wallets, expected) => {
    getAll.mockReturnValue(wallets ? of(succeeded(wallets)) : lost);
    const items = Array.from({ length: count }, (__, id) => ({ id }));
    searchVehicles.mockReturnValue(of(succeeded({ items, totalCount: 12 })));
    const page = open(VehiclesListPage);
    const pay = [() => page.payByWallet(), () => page.payByCC()] as const;
    expect(offer(page, Steps.AllVehiclesToRegister, ...pay)).toBe(expected);
  });

  const read = (isRegistered: boolean) => of(succeeded({ id: 7, isRegistered }));

  it.each([
    ['R1', 'unregistered', read(false), 'registered'],
    ['-', 'lost', lost, 'registered'],
    ['R1', 'on its way', NEVER, 'registered'],
    [undefined, 'registered', read(true), 'registered'],
    [undefined, 'unregistered', read(false), 'failed'],
    [undefined, 'refused', refused, 'failed'],
    [undefined, 'lost', lost, 'failed'],
    [undefined, 'on its way', NEVER, undefined],
  ])('has a result with the reference %s and a vehicle that is %s', (reference, _, reply, result) => {
    stepper.set(Steps.Vehicle, { id: 7, isRegistered: false });
    stepper.set(Steps.TransactionNumber, reference);
    getById.mockReturnValue(reply);
    const page = open(VehicleRegistrationStatusPage);
    expect(page.isKnown ? (page.isRegistered ? 'registered' : 'failed') : undefined).toBe(result);
  });

  it("of a vehicle isn't told by another one that was looked at meanwhile", () => {
    stepper.set(Steps.Vehicle, { id: 8, isRegistered: true });
    stepper.set(Steps.TransactionNumber);
    getById.mockReturnValue(read(false));
    expect(open(VehicleRegistrationStatusPage).isRegistered).toBe(false);
    expect(open(VehicleRegistrationDetailsPage).vehicle).toEqual({ id: 7, isRegistered: false });
  });
});
