import { ElementRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { NEVER, of } from 'rxjs';
import { Steps } from '@app/enum/steps.enum';
import type { Wallet } from '@app/models/wallet.model';
import { AuthenticationService } from '@app/services/core/authentication.service';
import { MessagesService } from '@app/services/core/messages.service';
import { OverlayService } from '@app/services/core/overlay.service';
import { StepperService } from '@app/services/core/stepper.service';
import { WalletActionsService } from '@app/services/core/wallet-actions.service';
import { WalletService } from '@app/services/wallet.service';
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
  const edit = vi.fn();
  let shown: Wallet;

  beforeEach(() => {
    edit.mockReset().mockReturnValue(of({ isSuccess: false, data: null }));
    const messages = { showApiError: vi.fn(), showSuccessToast: vi.fn() };
    const params = convertToParamMap({ code: 'W1' });
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        { provide: ElementRef, useValue: new ElementRef(document.createElement('div')) },
        { provide: OverlayService, useValue: {} },
        { provide: ActivatedRoute, useValue: { snapshot: { paramMap: params } } },
        { provide: AuthenticationService, useValue: { signedOut: NEVER } },
        { provide: MessagesService, useValue: messages },
        { provide: NavController, useValue: { pop: async () => true } },
        { provide: WalletService, useValue: { edit } },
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

  it('stays as it is when a change is refused', () => {
    rename('en');
    TestBed.inject(WalletActionsService).enableWallet(shown);
    expect(edit).toHaveBeenCalledTimes(2);
    expect(shown).toEqual(wallet);
  });

  it.each([
    ['ar', { arabicName: 'Trips' }],
    ['en', { englishName: 'Trips' }],
    ['fr', { englishName: 'Trips' }],
  ])('gets a new name for the language %s only', (language, change) => {
    rename(language);
    expect(edit).toHaveBeenCalledWith({ ...wallet, ...change });
  });

  it('is disabled after a success', () => {
    edit.mockReturnValue(of({ isSuccess: true, data: null }));
    TestBed.inject(WalletActionsService).enableWallet(shown);
    expect(edit).toHaveBeenCalledWith({ ...wallet, isActive: false });
    expect(shown.isActive).toBe(false);
  });
});
