import { Component, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { ResultBoxComponent } from '@app/components/result-box/result-box.component';
import { ServiceEvaluationComponent } from '@app/components/service-evaluation/service-evaluation.component';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { ServiceCode } from '@app/enum/service-code.enum';
import { Steps } from '@app/enum/steps.enum';
import { BaseComponent } from '@app/pages/base.component';
import { StepperService } from '@app/services/core/stepper.service';
import { SharedModule } from '@app/shared.module';
import { StoreRateUtility } from '@app/utilities/store-rate.utility';

/** Whether all vehicles are registered that were paid for together. */
@Component({
  selector: 'app-vehicles-list-status',
  templateUrl: './vehicles-list-status.page.html',
  imports: [ResultBoxComponent, ServiceEvaluationComponent, SharedModule, StepFrameComponent],
})
export class VehiclesListStatusPage extends BaseComponent {
  private readonly stepper = inject(StepperService);
  private readonly navigation = inject(NavController);
  private readonly storeRate = inject(StoreRateUtility);

  override customBackUrl = 'client/vehicles';
  readonly serviceCode = ServiceCode.vehicleRegistration;
  // Read once: by the next entry it may belong to another payment.
  readonly transactionNumber = this.stepper.get<string>(Steps.TransactionNumber);
  readonly isSuccess = !!this.transactionNumber;

  override ionViewDidEnter(): void {
    void this.storeRate.showReviewDialog();
    super.ionViewDidEnter();
  }

  goBack(): void {
    void this.navigation.navigateBack(`/${this.customBackUrl}`);
  }
}
