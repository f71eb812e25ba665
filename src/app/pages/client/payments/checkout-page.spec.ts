import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap, Router } from '@angular/router';
import { defer, delay, map, type Observable, of, Subject } from 'rxjs';
import { Steps } from '@app/enum/steps.enum';
import type { ReplyEnvelope } from '@app/models/reply-envelope.model';
import { pageProviders } from '@app/pages/page-providers';
import { news } from '@app/services/calls/news';
import { AuthenticationService } from '@app/services/core/authentication.service';
import { MessagesService, type SummaryLine } from '@app/services/core/messages.service';
import {
  type PaymentHooks,
  type PaymentOutcome,
  PaymentRunner,
} from '@app/services/core/payment-runner.service';
import { StepperService } from '@app/services/core/stepper.service';
import { ParkoraService } from '@app/services/parkora.service';
import type { Id } from '@app/models/id.model';
import { PaymentService } from '@app/services/payment.service';
import { PurchasesService } from '@app/services/purchases.service';
import type { Reply } from '@app/services/service-base';
import { VehicleService } from '@app/services/vehicle.service';
import { WalletService } from '@app/services/wallet.service';
import { succeeded } from '@app/utilities/replies';
import { CreditCardPaymentPage } from './credit-card-payment/credit-card-payment.page';
import { GeneralPaymentPage } from './general-payment/general-payment.page';

describe('a checkout', () => {
  const fees = [
    { code: 'VEHICLE_REGISTRATION', name: 'Registration', amount: 10.1 },
    { code: 'ADD_BALANCE', name: 'Added', amount: 100 },
  ];
  const getRegistrationFees = vi.fn((): Observable<ReplyEnvelope<typeof fees>> => of(succeeded(fees)));
  const wallets = [
    { token: 'T1', name: 'Main', balance: 250.75, isActive: true },
    { token: 'T2', name: 'Work', balance: 250.74, isActive: true },
  ];
  const sent = vi.fn(() => of(succeeded('R1')));
  const send = vi.fn(() => defer(sent));
  const showAlert = vi.fn();
  const signedOut = new Subject<void>();
  const told = vi.fn(async (_title: string, _lines: SummaryLine[]) => true);
  const snapshot = { paramMap: convertToParamMap({}) };
  const router = { url: '' };
  let outcome: PaymentOutcome;
  let stepper: StepperService;
  /** What the fines cost together when the back end is asked again; it may refuse to tell. */
  let amountNow: number | undefined;
  let slownessMs = 0;
  /** Fines and vehicles that have been paid for elsewhere. */
  let paid: Id[];
  const finesNow = (numbers: Id[]) => {
    const fines = numbers.map(id => ({
      id,
      isPaid: paid.includes(id),
      amount: id === 8 ? 50 : (amountNow ?? 0) - (numbers.includes(8) ? 50 : 0),
      description: `fine ${id}`,
    }));
    const reply = amountNow === undefined ? { isSuccess: false, data: [] } : succeeded(fines);
    return slownessMs ? of(reply).pipe(delay(slownessMs)) : of(reply);
  };
  const searchVehicles = () =>
    of(
      succeeded({
        items: [3, 4, 5].map(id => ({ id, isRegistered: paid.includes(id), plateNumber: `P${id}` })),
      }),
    );

  const run = (call: Reply, hooks: PaymentHooks): Reply<PaymentOutcome> =>
    call.pipe(
      map(() => {
        hooks.settled?.(outcome);
        return succeeded(outcome);
      }),
    );

  function open<T>(page: new () => T, pageSource: string, url = '/client/fines'): T {
    snapshot.paramMap = convertToParamMap({ pageSource });
    router.url = url;
    stepper = TestBed.inject(StepperService);
    stepper.set(Steps.PayFine, { id: 7, amount: 100, amountAfterDiscount: 75 });
    stepper.set(Steps.MultiFinesPayment, { fines: [7, 8], amount: 250.75 });
    stepper.set(Steps.ParkraMutliFinesPayment, { fines: ['P1'], amount: 100.25 });
    stepper.set(Steps.PayVehicle, { Id: 3, walletHasEnoughBalacne: false });
    stepper.set(Steps.AllVehiclesToRegister, { vehicles: [3, 4, 5], walletHasEnoughBalacne: true });
    return TestBed.runInInjectionContext(() => new page());
  }

  beforeEach(() => {
    vi.clearAllMocks();
    outcome = { how: 'paid', reference: 'R1' };
    amountNow = 250.75;
    paid = [];
    TestBed.configureTestingModule({
      providers: [
        ...pageProviders(),
        { provide: AuthenticationService, useValue: { signedOut } },
        { provide: ActivatedRoute, useValue: { snapshot } },
        { provide: Router, useValue: router },
        {
          provide: MessagesService,
          useValue: {
            showAlert,
            showAgreeConfirmAlert: told,
            showApiError: vi.fn(),
            showErrorToast: vi.fn(),
          },
        },
        {
          provide: PurchasesService,
          useValue: { of: vi.fn(), parkingFines: vi.fn(), finesNow },
        },
        {
          provide: PaymentRunner,
          useValue: {
            payByCard: (_: unknown, call: Reply, _url: string, hooks: PaymentHooks) => run(call, hooks),
            payAtOnce: (_: unknown, call: Reply, hooks: PaymentHooks) => run(call, hooks),
          },
        },
        { provide: PaymentService, useValue: { payByCredit: send, payByWallet: send } },
        { provide: ParkoraService, useValue: { checkoutParkraFines: send } },
        { provide: VehicleService, useValue: { getRegistrationFees, searchVehicles } },
        { provide: WalletService, useValue: { getAll: () => of(succeeded(wallets)) } },
      ],
    });
  });

  it.each([
    ['fine', '/client/fines/fine/7/payment', 75, { fineIds: [7], VehicleIds: null }],
    ['multi-fines-payment', '/client/fines', 250.75, { fineIds: [7, 8], VehicleIds: null }],
    ['multi-fines-payment', '/client/fines/parkra/multi-fines-payment', 100.25, { pvtNumbers: ['P1'] }],
    ['vehicle', '/client/vehicles/3/register', 110.1, { fineIds: null, VehicleIds: [3] }],
    ['allVehicles', '/client/vehicles', 30.3, { fineIds: null, VehicleIds: [3, 4, 5] }],
  ])('by card for "%s" at %s takes %d AED', (source, url, amount, request) => {
    const page = open(CreditCardPaymentPage, source, url);
    page.ionViewWillEnter();
    expect(page.amount).toBe(amount);
    amountNow = amount;
    page.pay();
    expect(send.mock.calls).toEqual([[expect.objectContaining(request), ['creditPaymetId']]]);
  });

  it('takes no other amount than the one on screen, and shows the new one', () => {
    const page = open(CreditCardPaymentPage, 'multi-fines-payment');
    amountNow = 100;
    page.pay();
    expect([page.amount, showAlert.mock.calls.length, sent.mock.calls.length]).toEqual([100, 1, 0]);
    page.pay();
    expect(sent).toHaveBeenCalledTimes(1);
  });

  it('takes nothing from somebody who signs out while the price is read', () => {
    const page = open(CreditCardPaymentPage, 'vehicle');
    page.ionViewWillEnter();
    const answer = new Subject<ReplyEnvelope<typeof fees>>();
    getRegistrationFees.mockReturnValueOnce(answer);
    page.pay();
    signedOut.next();
    answer.next(succeeded(fees));
    answer.complete();
    expect(sent).not.toHaveBeenCalled();
  });

  it.each([
    ['one parking fine', 1, 0],
    ['twenty parking fines, which are read one by one', 20, 1],
  ])('gives up after 20 seconds, or not: %s', (_, count, payments) => {
    vi.useFakeTimers();
    const page = open(
      CreditCardPaymentPage,
      'multi-fines-payment',
      '/client/fines/parkra/multi-fines-payment',
    );
    page.order!.request.fineIds = Array.from({ length: count }, (__, index) => `P${index}`);
    amountNow = 100.25 / count;
    slownessMs = 20_000;
    page.pay();
    vi.advanceTimersByTime(slownessMs);
    slownessMs = 0;
    expect(sent).toHaveBeenCalledTimes(payments);
    vi.useRealTimers();
  });

  it('shows no other amount after a refusal', () => {
    const page = open(CreditCardPaymentPage, 'multi-fines-payment');
    amountNow = undefined;
    page.pay();
    expect([page.amount, showAlert.mock.calls.length, sent.mock.calls.length]).toEqual([250.75, 0, 0]);
  });

  it.each([
    ['multi-fines-payment', [7], /fine 7/, { fineIds: [8], VehicleIds: null }],
    ['allVehicles', [3, 5], /P3.*P5/, { fineIds: null, VehicleIds: [4] }],
  ])('for "%s" leaves out %j, which is paid by now, and says so', (source, already, names, request) => {
    const page = open(CreditCardPaymentPage, source);
    page.ionViewWillEnter();
    paid = already;
    const outdated = vi.fn();
    const listening = news.subscribe(outdated);
    page.pay();
    listening.unsubscribe();
    expect([sent, told, outdated].map(({ mock }) => mock.calls.length)).toEqual([0, 1, 1]);
    expect(told.mock.lastCall?.[1].map(({ value }) => value).join()).toMatch(names);
    page.pay();
    expect(send).toHaveBeenLastCalledWith(request, expect.anything());
    expect(sent).toHaveBeenCalledTimes(1);
  });

  it('names the top-up that comes with a registration as soon as the wallets hold too little', () => {
    const page = open(CreditCardPaymentPage, 'allVehicles');
    page.ionViewWillEnter();
    wallets.forEach(wallet => (wallet.balance -= 200));
    page.pay();
    wallets.forEach(wallet => (wallet.balance += 200));
    expect([page.amount, showAlert.mock.calls.length, sent.mock.calls.length]).toEqual([330.3, 1, 0]);
  });

  it('takes money only from a wallet that holds the whole sum', () => {
    const page = open(GeneralPaymentPage, 'multi-fines-payment');
    page.ionViewWillEnter();
    page.token = 'T2';
    page.checkBalance();
    page.pay();
    expect([showAlert.mock.calls.length, send.mock.calls.length]).toEqual([1, 0]);
    page.token = 'T1';
    page.checkBalance();
    page.pay();
    expect(showAlert).toHaveBeenCalledTimes(1);
    expect(send).toHaveBeenCalledWith({ fineIds: [7, 8], VehicleIds: null, walletToken: 'T1' }, [
      'walletPaymentId',
    ]);
  });

  it('takes nothing while the registration fee is unknown', () => {
    getRegistrationFees.mockReturnValueOnce(of(succeeded([fees[1]])));
    const page = open(CreditCardPaymentPage, 'vehicle');
    page.ionViewWillEnter();
    page.pay();
    expect([page.amount, page.isWithoutFees, send.mock.calls.length]).toEqual([undefined, true, 0]);
  });

  const untouched = 'old';
  it.each<[PaymentOutcome['how'], unknown, unknown]>([
    ['paid', 'R1', 'R1'],
    ['failed', undefined, undefined],
    ['refused', undefined, untouched],
    ['unknown', untouched, untouched],
  ])('leaves after "%s" the number %s by wallet and %s by card', (how, byWallet, byCard) => {
    outcome = { how, reference: how === 'paid' ? 'R1' : undefined };
    for (const [kind, reference] of [
      [GeneralPaymentPage, byWallet],
      [CreditCardPaymentPage, byCard],
    ] as const) {
      const page = open<CreditCardPaymentPage | GeneralPaymentPage>(kind, 'multi-fines-payment');
      stepper.set(Steps.TransactionNumber, untouched);
      page.ionViewWillEnter();
      if (page instanceof GeneralPaymentPage) page.token = 'T1';
      page.pay();
      expect(stepper.get(Steps.TransactionNumber)).toBe(reference);
    }
  });
});
