import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslateService } from '@ngx-translate/core';
import { of, throwError } from 'rxjs';
import { Steps } from '@app/enum/steps.enum';
import type { Wallet } from '@app/models/wallet.model';
import { pageProviders } from '@app/pages/page-providers';
import { ApiHelperService } from '@app/services/core/api-helper.service';
import { MessagesService } from '@app/services/core/messages.service';
import { OverlayService } from '@app/services/core/overlay.service';
import { StepperService } from '@app/services/core/stepper.service';
import { WalletActionsService } from '@app/services/core/wallet-actions.service';
import { ManageWalletPage } from './manage-wallet/manage-wallet.page';

describe('a wallet on screen', () => {
  const wallet: Wallet = {
    code: 'W1',
    token: 'T1',
    name: 'Work',
    englishName: 'Work',
    arabicName: 'العمل',
    balance: 6.5,
    defaultAccount: false,
    isActive: true,
  };
  const post = vi.fn();
  const get = vi.fn();
  const showSuccessToast = vi.fn();
  const params: { code?: string } = {};
  /** Another phone has changed it since it was shown. */
  const listed: Wallet = { ...wallet, balance: 2, arabicName: 'شغل' };
  let shown: Wallet;

  beforeEach(() => {
    post.mockReset().mockReturnValue(of({ isSuccess: false, data: null }));
    get.mockReset().mockReturnValue(of({ isSuccess: true, data: [listed] }));
    showSuccessToast.mockReset();
    params.code = 'W1';
    const messages = { showApiError: vi.fn(), showErrorToast: vi.fn(), showSuccessToast };
    TestBed.configureTestingModule({
      providers: [
        ...pageProviders(),
        { provide: OverlayService, useValue: {} },
        { provide: ActivatedRoute, useValue: { snapshot: { paramMap: { get: () => params.code } } } },
        { provide: MessagesService, useValue: messages },
        { provide: NavController, useValue: { pop: async () => true } },
        { provide: ApiHelperService, useValue: { getInterceptorHeaders: () => undefined, get, post } },
      ],
    });
    shown = { ...wallet };
    TestBed.inject(StepperService).set(Steps.EditWallet, shown);
  });

  function rename(language: string): void {
    TestBed.inject(TranslateService).use(language);
    const page = TestBed.runInInjectionContext(() => new ManageWalletPage());
    page.name.setValue('Trips');
    page.save();
  }

  it.each([
    ['is there after all', ['W1'], 'wallets.addWalletSuccess'],
    ['has only an older namesake', ['W1', 'W2'], undefined],
  ])('that was added without an answer %s', (_, codesBefore, message) => {
    const withCodes = (codes: string[]) =>
      of({ isSuccess: true, data: codes.map(code => ({ ...wallet, code, englishName: 'Trips' })) });
    get.mockReturnValueOnce(withCodes(codesBefore)).mockReturnValue(withCodes(['W1', 'W2']));
    post.mockReturnValue(throwError(() => new HttpErrorResponse({ status: 0 })));
    params.code = undefined;
    const page = TestBed.runInInjectionContext(() => new ManageWalletPage());
    page.ngOnInit();
    page.name.setValue('Trips');
    page.save();
    expect(showSuccessToast.mock.lastCall?.[0]).toBe(message);
  });

  it('stays as it is when a change is refused', () => {
    rename('en');
    TestBed.inject(WalletActionsService).enableWallet(shown);
    expect(post).toHaveBeenCalledTimes(2);
    expect(shown).toEqual(wallet);
  });

  it('stays as it is when the wallets can not be read', () => {
    get.mockReturnValue(of({ isSuccess: false, data: null }));
    rename('en');
    expect(post).not.toHaveBeenCalled();
  });

  it.each([
    ['ar', { arabicName: 'Trips' }],
    ['en', { englishName: 'Trips' }],
    ['fr', { englishName: 'Trips' }],
  ])('gets a new name for the language %s only', (language, change) => {
    rename(language);
    expect(post.mock.lastCall?.[1]).toEqual({ ...listed, ...change });
  });

  it.each([
    ['before the wallets are read again', of({ isSuccess: true, data: null }), listed],
    [
      'though the answer got lost',
      throwError(() => new HttpErrorResponse({ status: 0 })),
      { ...listed, isActive: false },
    ],
  ])('is disabled, and shows it %s', (_, answer, after) => {
    post.mockReturnValue(answer);
    get.mockReturnValueOnce(of({ isSuccess: true, data: [listed] }));
    get.mockReturnValue(of({ isSuccess: true, data: [after] }));
    TestBed.inject(WalletActionsService).enableWallet(shown);
    expect(post.mock.lastCall?.[1]).toEqual({ ...listed, isActive: false });
    expect([shown.isActive, showSuccessToast.mock.lastCall?.[0]]).toEqual([
      false,
      'wallets.disableWalletsMessage',
    ]);
  });
});
