import { Component, inject } from '@angular/core';
import { FormControl } from '@angular/forms';
import { NavController } from '@ionic/angular/nav-controller';
import { ChallengeComponent } from '@app/components/challenge/challenge.component';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { Steps } from '@app/enum/steps.enum';
import { BaseComponent } from '@app/pages/base.component';
import { StepperService } from '@app/services/core/stepper.service';
import { UserService } from '@app/services/user.service';
import { SharedModule } from '@app/shared.module';
import { CustomValidators, signInName } from '@app/utilities/custom-validators';

@Component({
  selector: 'app-forget-password',
  templateUrl: './forget-password.page.html',
  imports: [ChallengeComponent, SharedModule, StepFrameComponent],
})
export class ForgetPasswordPage extends BaseComponent {
  private readonly users = inject(UserService);
  private readonly keys = inject(StepperService);
  private readonly navigation = inject(NavController);

  readonly username = new FormControl('', { nonNullable: true, validators: CustomValidators.username });
  isSending = false;

  sendForgetPassword(challenge: ChallengeComponent): void {
    if (this.username.invalid || !challenge.isPassed) {
      return;
    }
    const record = {
      userName: signInName(this.username.value),
      reCaptcha: challenge.token,
      isSystemUser: false as const,
    };
    this.send('isSending', this.users.sendForgetPassword(record, ['forgetPasswordId']), {
      done: targets => this.keys.set(Steps.ResetPsswordUserType, targets),
      steer: () => void this.navigation.navigateForward('/public/forget-password/forget-password-status'),
      // An answer can be checked once, whatever came of the request.
      ended: () => challenge.reset(),
    });
  }
}
