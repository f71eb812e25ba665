import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { FineValuesComponent } from '@app/components/fine-values/fine-values.component';
import { ResultBoxComponent } from '@app/components/result-box/result-box.component';
import { ServiceEvaluationComponent } from '@app/components/service-evaluation/service-evaluation.component';
import { SlidesComponent } from '@app/components/slides/slides.component';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { ServiceCode } from '@app/enum/service-code.enum';
import { Steps } from '@app/enum/steps.enum';
import type { Fine } from '@app/models/fine.model';
import { BaseComponent } from '@app/pages/base.component';
import { StepperService } from '@app/services/core/stepper.service';
import { SharedModule } from '@app/shared.module';
import { fineNumber } from '@app/utilities/fines';
import { goBack } from '@app/utilities/go-back';
import { StoreRateUtility } from '@app/utilities/store-rate.utility';

/** Whether several fines are paid, and which. */
@Component({
  selector: 'app-multi-fines-payment-status',
  templateUrl: './multi-fines-payment-status.page.html',
  styles: `
    // The dots stay clear of the round tab button.
    app-slides {
      margin-block-end: 16px;
    }
  `,
  imports: [
    FineValuesComponent,
    ResultBoxComponent,
    ServiceEvaluationComponent,
    SharedModule,
    SlidesComponent,
    StepFrameComponent,
  ],
})
export class MultiFinesPaymentStatusPage extends BaseComponent {
  private readonly navigation = inject(NavController);
  private readonly storeRate = inject(StoreRateUtility);
  private readonly stepper = inject(StepperService);

  override customBackUrl = 'client/fines';
  readonly isParkoraMultiFines = inject(Router).url.includes('/parkra/');
  readonly serviceCode = this.isParkoraMultiFines ? ServiceCode.parkraFinePayment : ServiceCode.finePayment;
  // Read once: by the next entry both may belong to another payment.
  readonly transactionNumber = this.stepper.get<string>(Steps.TransactionNumber);
  readonly selectedFines =
    this.stepper.get<Fine[]>(
      this.isParkoraMultiFines ? Steps.ParkraMutliFinesToPay : Steps.MultiFinesToPay,
    ) ?? [];
  readonly fineNumber = fineNumber;

  get isSuccess(): boolean {
    return !!this.transactionNumber;
  }

  override ionViewDidEnter(): void {
    void this.storeRate.showReviewDialog();
    super.ionViewDidEnter();
  }

  goBack(): void {
    void (this.isSuccess ? this.navigation.navigateBack('/client/fines') : goBack(this.navigation));
  }
}
