import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { ResultBoxComponent } from '@app/components/result-box/result-box.component';
import { ServiceEvaluationComponent } from '@app/components/service-evaluation/service-evaluation.component';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { FileViewer } from '@app/device/file-viewer';
import { ServiceCode } from '@app/enum/service-code.enum';
import { Steps } from '@app/enum/steps.enum';
import { BaseComponent } from '@app/pages/base.component';
import { StepperService } from '@app/services/core/stepper.service';
import { ParkoraService } from '@app/services/parkora.service';
import { SharedModule } from '@app/shared.module';
import { goBack } from '@app/utilities/go-back';
import { addressBefore, serviceAt } from './permit-flow';

/** Whether a permit was issued, renewed or changed, and its document. */
@Component({
  selector: 'app-parkora-payment-status',
  templateUrl: './parkora-payment-status.page.html',
  imports: [ResultBoxComponent, ServiceEvaluationComponent, SharedModule, StepFrameComponent],
})
export class ParkoraPaymentStatusPage extends BaseComponent {
  private readonly parkora = inject(ParkoraService);
  private readonly stepper = inject(StepperService);
  private readonly navigation = inject(NavController);
  private readonly viewer = inject(FileViewer);

  private readonly addressBefore = addressBefore(inject(Router).url);
  readonly serviceCode = serviceAt(inject(Router).url);
  // Read once: by the next entry all three may belong to another permit.
  readonly permitNumber = this.needs<string>(Steps.PermitNumber, this.addressBefore);
  readonly isWithPayment = !!this.stepper.get<boolean>(Steps.IsPermitWithPayment);
  readonly transactionNumber = this.isWithPayment
    ? this.stepper.get<string>(Steps.TransactionNumber)
    : undefined;
  readonly isSuccess = !this.isWithPayment || !!this.transactionNumber;
  isDownloading = false;

  get text(): string {
    if (this.isSuccess) {
      return 'issueParkingPermit.requestSucceed';
    }
    const isRenewal = this.serviceCode === ServiceCode.parkoraRenewPayment;
    return isRenewal ? 'issueParkingPermit.renewRequestFailed' : 'issueParkingPermit.requestFailed';
  }

  /** After a failed payment the page that pays lies right below, with all that was chosen. */
  override customBackAction(): void {
    void (this.isSuccess ? this.navigation.navigateBack(this.addressBefore) : goBack(this.navigation));
  }

  downloadPDF(permitNumber: string): void {
    this.send('isDownloading', this.parkora.downloadPDF(permitNumber), {
      done: ({ name, file }) => this.whenShown(() => void this.viewer.view(name, file, 'application/pdf')),
    });
  }
}
