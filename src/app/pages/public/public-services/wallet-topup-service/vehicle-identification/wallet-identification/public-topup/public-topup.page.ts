import { Component } from '@angular/core';
import { AmountEntryComponent } from '@app/components/amount-entry/amount-entry.component';
import { ChallengeComponent } from '@app/components/challenge/challenge.component';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { Steps } from '@app/enum/steps.enum';
import type { PublicWalletTopupVM } from '@app/models/public-wallet-topup.model';
import { SharedModule } from '@app/shared.module';
import { topUpSteps } from '../../../steps';
import { TopUpAccountComponent } from '../../../top-up-account/top-up-account.component';
import { PublicTopUp, type PublicWallet } from '../public-top-up';

/** The amount as a step of its own, for a wallet that an earlier step has chosen. */
@Component({
  selector: 'app-public-topup',
  templateUrl: './public-topup.page.html',
  imports: [
    AmountEntryComponent,
    ChallengeComponent,
    SharedModule,
    StepFrameComponent,
    TopUpAccountComponent,
  ],
})
export class PublicTopupPage extends PublicTopUp {
  readonly steps = [
    ...topUpSteps.slice(0, 3),
    { title: 'publicServices.amount', icon: 'icon-balance' },
    ...topUpSteps.slice(3),
  ];
  readonly account = this.stepper.get<PublicWalletTopupVM>(Steps.PublicWalletTopup);
  readonly wallet = this.stepper.get<PublicWallet>(Steps.PublicSelectedWallet);

  override ngOnInit(): void {
    if (!this.wallet) {
      void this.messages.showErrorToast('errors.walletNotFound');
    }
    super.ngOnInit();
  }

  topUp(amount: number): void {
    if (this.wallet) {
      this.payFor(this.wallet.token, amount);
    }
  }
}
