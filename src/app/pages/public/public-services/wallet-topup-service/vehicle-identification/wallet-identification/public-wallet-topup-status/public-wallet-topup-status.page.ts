import { Component, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { ResultBoxComponent } from '@app/components/result-box/result-box.component';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { FileViewer } from '@app/device/file-viewer';
import { PaymentStatus } from '@app/enum/payment-status.enum';
import { Steps } from '@app/enum/steps.enum';
import { BaseComponent } from '@app/pages/base.component';
import { StepperService } from '@app/services/core/stepper.service';
import { PublicService } from '@app/services/public.service';
import { SharedModule } from '@app/shared.module';
import { areaOf } from '@app/utilities/area';
import { goBack } from '@app/utilities/go-back';
import { topUpSteps } from '../../../steps';
import { receiptName } from './receipt-name';

/** How the payment ended, with its receipt. */
@Component({
  selector: 'app-public-wallet-topup-status',
  templateUrl: './public-wallet-topup-status.page.html',
  imports: [ResultBoxComponent, SharedModule, StepFrameComponent],
})
export class PublicWalletTopupStatusPage extends BaseComponent {
  private readonly publicService = inject(PublicService);
  private readonly stepper = inject(StepperService);
  private readonly navigation = inject(NavController);
  private readonly files = inject(FileViewer);

  readonly steps = topUpSteps;
  readonly isRecharged =
    inject(ActivatedRoute).snapshot.paramMap.get('paymentResult') === PaymentStatus.Success;
  // Read once: the next payment has references of its own.
  readonly transactionNumber = this.stepper.get<string>(Steps.TransactionNumber);
  readonly txnRefNumber = this.stepper.get<string>(Steps.TXNReferanceNumber);
  override customBackUrl = areaOf(inject(Router).url).home;
  isDownloading = false;

  downloadPDF(txnRef: string): void {
    this.send('isDownloading', this.publicService.topupReceiptReport(txnRef), {
      done: pdf => void this.files.view(receiptName(txnRef), pdf ?? '', 'application/pdf'),
    });
  }

  /** After a failure one step back, where the user can pay again. */
  goBack(): void {
    void (this.isRecharged
      ? this.navigation.navigateBack(`/${this.customBackUrl}`)
      : goBack(this.navigation));
  }
}
