import { Component, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { ResultBoxComponent } from '@app/components/result-box/result-box.component';
import { ServiceEvaluationComponent } from '@app/components/service-evaluation/service-evaluation.component';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { PaymentStatus } from '@app/enum/payment-status.enum';
import { ServiceCode } from '@app/enum/service-code.enum';
import { Steps } from '@app/enum/steps.enum';
import { BaseComponent } from '@app/pages/base.component';
import { StepperService } from '@app/services/core/stepper.service';
import { SharedModule } from '@app/shared.module';
import { returnAddress } from '@app/utilities/return-address';
import { StoreRateUtility } from '@app/utilities/store-rate.utility';

/** How a wallet's top-up ended. */
@Component({
  selector: 'app-wallet-topup-status',
  templateUrl: './wallet-topup-status.page.html',
  imports: [ResultBoxComponent, ServiceEvaluationComponent, SharedModule, StepFrameComponent],
})
export class WalletTopupStatusPage extends BaseComponent {
  private readonly stepper = inject(StepperService);
  private readonly navigation = inject(NavController);
  private readonly storeRate = inject(StoreRateUtility);

  readonly isRecharged =
    inject(ActivatedRoute).snapshot.paramMap.get('paymentResult') === PaymentStatus.Success;
  // Read once: the next payment may be another wallet's.
  readonly transactionNumber = this.stepper.get<string>(Steps.TransactionNumber);
  readonly serviceCode = ServiceCode.walletTopup;
  override customBackUrl = returnAddress(inject(Router).url, ['home', 'transactions', 'wallets']);

  override ionViewDidEnter(): void {
    void this.storeRate.showReviewDialog();
    super.ionViewDidEnter();
  }

  goBack(): void {
    void this.navigation.navigateBack(`/${this.customBackUrl}`);
  }
}
