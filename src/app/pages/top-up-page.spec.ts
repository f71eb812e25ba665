import { HttpErrorResponse } from '@angular/common/http';
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap, Router } from '@angular/router';
import { defer, NEVER, of, throwError } from 'rxjs';
import { Steps } from '@app/enum/steps.enum';
import type { PaymentResult } from '@app/models/payment.model';
import { pageProviders } from '@app/pages/page-providers';
import { AuthenticationService } from '@app/services/core/authentication.service';
import { LogService } from '@app/services/core/log.service';
import { MessagesService } from '@app/services/core/messages.service';
import { NorvaneInAppBrowser } from '@app/services/core/norvane-in-app-browser';
import { StepperService } from '@app/services/core/stepper.service';
import { PaymentService } from '@app/services/payment.service';
import { PublicService } from '@app/services/public.service';
import { WalletService } from '@app/services/wallet.service';
import { WalletTopUpPage } from './client/wallets/wallet-top-up/wallet-top-up.page';
import { WalletIdentificationPage } from './public/public-services/wallet-topup-service/vehicle-identification/wallet-identification/wallet-identification.page';

describe('a page that tops up a wallet', () => {
  const wallet = { code: 'W1', token: 'T1', name: 'Work', balance: 1 };
  const open = vi.fn<NorvaneInAppBrowser['open']>();
  const sent = vi.fn(() => of({ isSuccess: true, data: { postURL: 'https://pay.example/' } }));
  const topUp = () => defer(sent);
  const getAll = vi.fn(() => of({ isSuccess: true, data: [{ ...wallet, balance: 76 }] }));
  const told = vi.fn();
  const searchFinancialTransactions = () => of({ isSuccess: true, data: { items: [], totalCount: 0 } });
  const router = { url: '/client/wallets/top-up', navigate: vi.fn() };
  let stepper: StepperService;

  beforeEach(() => {
    vi.clearAllMocks();
    localStorage.clear();
    TestBed.configureTestingModule({
      providers: [
        ...pageProviders(),
        { provide: ActivatedRoute, useValue: { snapshot: { paramMap: convertToParamMap({}) } } },
        { provide: Router, useValue: router },
        {
          provide: AuthenticationService,
          useValue: { signedOut: NEVER, signOuts: 0, getUsername: () => 'a', isAuthenticated: () => true },
        },
        { provide: LogService, useValue: { addLog: () => NEVER } },
        {
          provide: MessagesService,
          useValue: { showAlert: vi.fn(), showWait: () => vi.fn(), showErrorToast: told, showApiError: told },
        },
        { provide: NorvaneInAppBrowser, useValue: { open } },
        { provide: PaymentService, useValue: { topUp, searchFinancialTransactions } },
        { provide: PublicService, useValue: { topUp } },
        { provide: WalletService, useValue: { getAll } },
      ],
    });
    stepper = TestBed.inject(StepperService);
    stepper.set(Steps.TopupWallet, wallet);
    stepper.set(Steps.PublicWalletTopup, { plateNumber: '1', walletIdentificationType: {} });
    stepper.set(Steps.PublicServiceWallets, [wallet]);
    stepper.set(Steps.TransactionNumber, 'old');
    stepper.set(Steps.TXNReferanceNumber, 'old');
  });

  async function pay<T extends WalletTopUpPage | WalletIdentificationPage>(
    page: Type<T>,
    result: PaymentResult,
  ) {
    open.mockResolvedValue(result);
    const shown = TestBed.runInInjectionContext(() => new page());
    shown.topUp(75);
    await vi.waitFor(() => expect(shown.isPaid || !shown.isRequestSent).toBe(true));
    return shown;
  }

  const paid = { paymentCode: '1', paymentReferenceNumber: 'R+1==', txnRef: 'X1' };

  it.each<[Type<WalletTopUpPage | WalletIdentificationPage>, PaymentResult, unknown, unknown, string?]>([
    [WalletTopUpPage, paid, 'R+1==', 'old', '1'],
    [WalletTopUpPage, { paymentCode: '1' }, '-', 'old', '1'],
    [WalletTopUpPage, { ...paid, paymentCode: '2' }, undefined, 'old', '2'],
    [WalletTopUpPage, { ...paid, paymentCode: '01' }, undefined, 'old', '2'],
    [WalletTopUpPage, { paymentCode: '3' }, undefined, 'old'],
    [WalletIdentificationPage, paid, 'R+1==', 'X1', '1'],
    [WalletIdentificationPage, { ...paid, paymentCode: '2' }, undefined, undefined, '2'],
    [WalletIdentificationPage, { paymentCode: '3' }, 'old', 'old'],
  ])('%o: %j leaves the references %j and %j', async (page, result, number, txnRef, status) => {
    await pay(page, result);
    expect([stepper.get(Steps.TransactionNumber), stepper.get(Steps.TXNReferanceNumber)]).toEqual([
      number,
      txnRef,
    ]);
    expect(router.navigate.mock.calls.map(([path]) => path)).toEqual(status ? [['status', status]] : []);
  });

  it('pays once, until the user comes back', async () => {
    const page = await pay(WalletTopUpPage, paid);
    page.topUp(75);
    expect(sent).toHaveBeenCalledTimes(1);
    page.ionViewWillEnter();
    page.topUp(75);
    expect(sent).toHaveBeenCalledTimes(2);
  });

  it('shows the fresh balance after an unknown outcome', async () => {
    const page = await pay(WalletTopUpPage, { paymentCode: '3' });
    expect([page.wallet?.balance, page.isRequestSent]).toEqual([76, false]);
  });

  it.each([
    ['reads the balance anew', of({ isSuccess: true, data: [{ ...wallet, balance: 76 }] }), 76],
    [
      'keeps the one it was given after a failure',
      throwError(() => new HttpErrorResponse({ status: 500 })),
      1,
    ],
    ['keeps the one it was given after a refusal', of({ isSuccess: false, data: [] }), 1],
  ])('%s when it opens, without a word', (_, reply, balance) => {
    Object.assign(TestBed.inject(WalletService), { getAll: () => reply });
    const page = TestBed.runInInjectionContext(() => new WalletTopUpPage());
    page.ionViewWillEnter();
    expect([page.wallet?.balance, page.isReadingWallet]).toEqual([balance, false]);
    expect(told).not.toHaveBeenCalled();
  });

  it('finds its wallet again after a list that lacked it', () => {
    getAll.mockReturnValueOnce(of({ isSuccess: true, data: [] }));
    const page = TestBed.runInInjectionContext(() => new WalletTopUpPage());
    page.ionViewWillEnter();
    expect(page.wallet).toBeUndefined();
    page.topUp(75);
    expect(sent).toHaveBeenCalled();
  });
});
