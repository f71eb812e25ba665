import { Component, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { Keyboard } from '@app/device/screen';
import { Steps } from '@app/enum/steps.enum';
import { BaseComponent } from '@app/pages/base.component';
import { StepperService } from '@app/services/core/stepper.service';
import { SharedModule } from '@app/shared.module';
import { registrationSteps } from '../registration-step';

/** Tells a new user, who is signed in by now, that the account is ready, and offers to register its vehicles. */
@Component({
  selector: 'app-complete-registeration',
  templateUrl: './complete-registeration.page.html',
  imports: [SharedModule, StepFrameComponent],
})
export class CompleteRegisterationPage extends BaseComponent {
  private readonly navigation = inject(NavController);
  private readonly keys = inject(StepperService);
  override customBackUrl = 'client/home';
  readonly steps = registrationSteps;

  constructor() {
    super();
    void inject(Keyboard).hide();
  }

  registerVehicles(): void {
    this.keys.set(Steps.FromRegisteration, 'true');
    void this.navigation.navigateForward('/client/all-vehicles-registeration');
  }

  goHome(): void {
    void this.navigation.navigateRoot('/client');
  }
}
