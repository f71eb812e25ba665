import { Component, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { ResultBoxComponent } from '@app/components/result-box/result-box.component';
import { ServiceEvaluationComponent } from '@app/components/service-evaluation/service-evaluation.component';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { VehicleLinks } from '@app/components/vehicle/vehicle-links';
import { VehicleComponent } from '@app/components/vehicle/vehicle.component';
import { ServiceCode } from '@app/enum/service-code.enum';
import { Steps } from '@app/enum/steps.enum';
import { BaseComponent } from '@app/pages/base.component';
import { StepperService } from '@app/services/core/stepper.service';
import { VehicleService } from '@app/services/vehicle.service';
import { SharedModule } from '@app/shared.module';
import { goBack } from '@app/utilities/go-back';

/** Whether one vehicle is registered. */
@Component({
  selector: 'app-vehicle-registration-status',
  templateUrl: './vehicle-registration-status.page.html',
  imports: [
    ResultBoxComponent,
    ServiceEvaluationComponent,
    SharedModule,
    StepFrameComponent,
    VehicleComponent,
  ],
})
export class VehicleRegistrationStatusPage extends BaseComponent {
  private readonly vehicleService = inject(VehicleService);
  private readonly stepper = inject(StepperService);
  private readonly navigation = inject(NavController);

  override customBackUrl = 'client/home';
  readonly serviceCode = ServiceCode.vehicleRegistration;
  private readonly address = inject(Router).url;
  private readonly vehicleId = inject(ActivatedRoute).snapshot.paramMap.get('vehicleId') ?? '';
  // Read once: by the next entry it may belong to another payment.
  readonly transactionNumber = this.stepper.get<string>(Steps.TransactionNumber);
  vehicle = inject(VehicleLinks).handedOver(this.vehicleId);
  private isReadAgain = false;

  /** A reference is proof enough: the vehicle itself may tell of its registration later. */
  get isRegistered(): boolean {
    return !!this.transactionNumber || !!this.vehicle?.isRegistered;
  }

  get isKnown(): boolean {
    return !!this.transactionNumber || this.isReadAgain;
  }

  override ngOnInit(): void {
    this.checkStatus();
    super.ngOnInit();
  }

  goBack(): void {
    const page = ['home', 'vehicles'].find(name => this.address.includes(`/${name}`));
    void (page ? this.navigation.navigateBack(`/client/${page}`) : goBack(this.navigation));
  }

  private checkStatus(): void {
    this.load(
      'vehicle',
      () => this.vehicleService.getById(this.vehicleId),
      vehicle => (this.vehicle = vehicle),
      { isUnasked: true, ended: how => (this.isReadAgain ||= how !== 'dropped') },
    );
  }
}
