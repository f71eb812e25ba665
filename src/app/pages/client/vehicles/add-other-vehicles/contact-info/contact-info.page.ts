import { ChangeDetectorRef, Component, inject, ViewChild } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { MobileChoiceComponent } from '@app/components/mobile-choice/mobile-choice.component';
import { CodeStep } from '@app/components/otp/code-step';
import { OtpComponent } from '@app/components/otp/otp.component';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { Keyboard } from '@app/device/screen';
import { Steps } from '@app/enum/steps.enum';
import type { OtherVehicle, OwnerConsent } from '@app/models/other-vehicle.model';
import type { Mobile } from '@app/models/registration.model';
import type { Vehicle, VehiclePlate } from '@app/models/vehicle.model';
import { BaseComponent } from '@app/pages/base.component';
import { orFound } from '@app/services/calls/lost-answers';
import { MessagesService } from '@app/services/core/messages.service';
import { StepperService } from '@app/services/core/stepper.service';
import { VehicleService } from '@app/services/vehicle.service';
import { SharedModule } from '@app/shared.module';
import { listedPlate } from '@app/utilities/listed-plate';
import { asPlate } from '@app/utilities/vehicles';

const spinner = ['verifyOtherVehiclesOTP'];

/** The owner of somebody else's vehicle agrees, by a code sent to one of the registered mobiles. */
@Component({
  selector: 'app-contact-info',
  templateUrl: './contact-info.page.html',
  imports: [MobileChoiceComponent, OtpComponent, SharedModule, StepFrameComponent],
})
export class ContactInfoPage extends BaseComponent {
  private readonly vehicleService = inject(VehicleService);
  private readonly stepper = inject(StepperService);
  private readonly messages = inject(MessagesService);
  private readonly navigation = inject(NavController);
  private readonly changeDetector = inject(ChangeDetectorRef);

  /** The page that wants the vehicle. */
  private readonly returnAddress = inject(Router).url.split('/add-other-vehicles')[0];
  readonly mobileNumbers = this.needs<OwnerConsent>(Steps.OtherVehiclesMobileNumbers, this.returnAddress);
  selected?: Mobile;
  isCodeSent = false;
  isSending = false;
  @ViewChild(OtpComponent) private readonly otp?: OtpComponent;

  readonly code = new CodeStep(this, () => this.otp, {
    flag: 'isSending',
    request: () => this.vehicleService.sendOTPOtherVehicle(this.identityIndicator, spinner),
    requested: () => {
      this.isCodeSent = true;
      // The boxes must be there to get the focus.
      this.changeDetector.detectChanges();
    },
    afterRequest: () => 'empty',
    verify: otpValue =>
      this.vehicleService
        .verifyOTPOtherVehicles({ identityIndicator: this.identityIndicator, otpValue }, spinner)
        // A code that was taken would be refused at the next try.
        .pipe(
          orFound<Vehicle | VehiclePlate>(() =>
            listedPlate(filter => this.vehicleService.getAllPlates(filter), this.added),
          ),
        ),
    verified: {
      final: () => true,
      done: () => {
        // No way back leads to a code that is spent.
        this.stepper.set(Steps.OtherVehiclesMobileNumbers);
        void this.messages.showSuccessToast('otherVehicles.otherVehiclesSuccessMessage');
      },
      steer: vehicle => {
        this.stepper.set(Steps.AddedVehicle, vehicle && asPlate(vehicle));
        void this.navigation.navigateBack(this.returnAddress);
      },
    },
  });

  constructor() {
    super();
    void inject(Keyboard).hide();
  }

  private get added(): OtherVehicle {
    return this.mobileNumbers?.vehicle ?? {};
  }

  private get identityIndicator(): string {
    return this.selected?.identityIndicator ?? '';
  }
}
