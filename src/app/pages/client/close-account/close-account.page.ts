import { Component, inject } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { map } from 'rxjs';
import type { Bank } from '@app/models/profile.model';
import type { Wallet } from '@app/models/wallet.model';
import { BaseComponent } from '@app/pages/base.component';
import { orFound } from '@app/services/calls/lost-answers';
import { type ListState, stateAfter } from '@app/services/calls/outcome';
import { FingerprintService } from '@app/services/core/fingerprint.service';
import { MessagesService } from '@app/services/core/messages.service';
import { SignOutService } from '@app/services/core/sign-out.service';
import { UserService } from '@app/services/user.service';
import { WalletService } from '@app/services/wallet.service';
import { SharedModule } from '@app/shared.module';
import { sumOfAmounts } from '@app/utilities/amounts';
import { CustomValidators } from '@app/utilities/custom-validators';
import { nameByLanguage } from '@app/utilities/name-by-language';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';

const insideUae = 'BANK_REGION_INSIDE_UAE';
const text = (...validators: (typeof Validators.required)[]) =>
  new FormControl('', { nonNullable: true, validators });

/** Asks the operator to close the account, and says where the money goes that is left in it. */
@Component({
  selector: 'app-close-account',
  templateUrl: './close-account.page.html',
  styleUrl: './close-account.page.scss',
  imports: [SharedModule, StepFrameComponent],
})
export class CloseAccountPage extends BaseComponent {
  private readonly users = inject(UserService);
  private readonly walletService = inject(WalletService);
  private readonly messages = inject(MessagesService);
  private readonly fingerprint = inject(FingerprintService);
  private readonly leaving = inject(SignOutService);

  readonly notes = [
    'closeAccount.closeAccount45DaysNote',
    'closeAccount.firstNote',
    'closeAccount.secondNote',
  ];
  readonly bankRegions = [
    { code: insideUae, label: 'closeAccount.insideUAE', isOffered: true },
    { code: 'BANK_REGION_OUTSIDE_UAE', label: 'closeAccount.outsideUAE', isOffered: false },
  ];
  readonly form = new FormGroup({
    iban: text(Validators.required, CustomValidators.iban),
    bankRegion: new FormControl(insideUae, { nonNullable: true }),
    swiftCode: text(Validators.required),
    reason: text(Validators.required),
  });
  wallets: Wallet[] = [];
  walletsState: ListState = 'none';
  swiftCodes: Bank[] = [];
  swiftCodesState: ListState = 'none';
  /** None until the wallets have been read. Disabled ones count, too: their money is the user's. */
  availableBalance?: number;
  isRequestSent = false;

  override ionViewWillEnter(): void {
    this.getWallets();
    this.getSwiftCodes();
    super.ionViewWillEnter();
  }

  get showBankInfo(): boolean {
    return !!this.availableBalance && this.availableBalance > 0;
  }

  get canSubmit(): boolean {
    return this.availableBalance !== undefined && this.form.valid;
  }

  nameOf({ nameArabic, nameEnglish }: Bank): string {
    return nameByLanguage(this.currentLanguage, nameArabic, nameEnglish);
  }

  submit(): void {
    if (!this.canSubmit) {
      return;
    }
    // What is disabled isn't part of the value. The region goes along always.
    const { reason = '', ...refund } = this.form.value;
    const closing = this.messages.afterYes(
      'closeAccount.closeAccountMessageTitle',
      'closeAccount.closeAccountMessage',
      () =>
        this.users.closeAccount({ reason, ...refund }).pipe(
          // Only an account that is being closed can't be closed.
          orFound<unknown>(() =>
            this.users
              .validateCloseAccount()
              .pipe(map(({ isSuccess, data }) => (isSuccess && data === false ? true : undefined))),
          ),
        ),
    );
    this.send('isRequestSent', closing, {
      done: () => void this.leave(),
      final: () => true,
      // Money may have come in since the page asked where it shall go.
      ended: how => how === 'refused' && this.getWallets(),
    });
  }

  /** Without the credential the sign-in page would open the closed account by finger or face. */
  private async leave(): Promise<void> {
    await this.fingerprint.forget().catch(error => console.warn(error));
    this.leaving.signOut();
  }

  private getWallets(): void {
    this.load(
      'wallets',
      () => {
        this.walletsState = 'loading';
        return this.walletService.getAll();
      },
      wallets => {
        this.wallets = wallets ?? [];
        this.availableBalance = sumOfAmounts(this.wallets.map(({ balance }) => balance));
        const { iban, swiftCode } = this.form.controls;
        for (const control of [iban, swiftCode]) {
          if (this.showBankInfo) {
            control.enable();
          } else {
            control.disable();
          }
        }
      },
      {
        isFailureShown: () => !this.wallets.length,
        ended: how => (this.walletsState = stateAfter(how)),
      },
    );
  }

  private getSwiftCodes(): void {
    this.load(
      'banks',
      () => {
        this.swiftCodesState = 'loading';
        return this.users.swiftCode();
      },
      banks => (this.swiftCodes = banks ?? []),
      {
        isFailureShown: () => !this.swiftCodes.length,
        ended: how => (this.swiftCodesState = stateAfter(how)),
      },
    );
  }
}
