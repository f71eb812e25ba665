import { Component } from '@angular/core';
import { AmountEntryComponent } from '@app/components/amount-entry/amount-entry.component';
import { ChallengeComponent } from '@app/components/challenge/challenge.component';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { Steps } from '@app/enum/steps.enum';
import type { PublicWalletTopupVM } from '@app/models/public-wallet-topup.model';
import { SharedModule } from '@app/shared.module';
import { areaOf } from '@app/utilities/area';
import { topUpSteps } from '../../steps';
import { TopUpAccountComponent } from '../../top-up-account/top-up-account.component';
import { PublicTopUp, type PublicWallet } from './public-top-up';

/** The third step: which wallet, how much, and the payment. */
@Component({
  selector: 'app-wallet-identification',
  templateUrl: './wallet-identification.page.html',
  imports: [
    AmountEntryComponent,
    ChallengeComponent,
    SharedModule,
    StepFrameComponent,
    TopUpAccountComponent,
  ],
})
export class WalletIdentificationPage extends PublicTopUp {
  readonly steps = topUpSteps;
  readonly account = this.needs<PublicWalletTopupVM>(
    Steps.PublicWalletTopup,
    areaOf(this.router.url).publicServices,
  );
  readonly wallets = this.stepper.get<PublicWallet[]>(Steps.PublicServiceWallets) ?? [];
  /** Of a vehicle, the back end names its wallet first. */
  wallet = this.account?.plateNumber ? this.wallets[0] : undefined;

  topUp(amount: number): void {
    if (this.wallet) {
      this.payFor(this.wallet.token, amount, this.account?.walletIdentificationType.reCaptchaToken);
    }
  }
}
