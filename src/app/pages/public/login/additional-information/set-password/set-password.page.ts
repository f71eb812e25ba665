import { Component, inject } from '@angular/core';
import { newPasswordForm } from '@app/components/password-rules/new-password-form';
import { PasswordRulesComponent } from '@app/components/password-rules/password-rules.component';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { Keyboard } from '@app/device/screen';
import { Steps } from '@app/enum/steps.enum';
import { GrantStepsService } from '@app/services/core/grant-steps.service';
import { SharedModule } from '@app/shared.module';
import { FirstSignIn } from '../../../first-sign-in';
import { AdditionalInformationStep } from '../additional-information-step';

const spinner = ['set-password-Id'];

/** Ends the wizard: sets the new password and signs in with it. */
@Component({
  selector: 'app-login-set-password',
  templateUrl: './set-password.page.html',
  imports: [PasswordRulesComponent, SharedModule, StepFrameComponent],
})
export class LoginSetPasswordPage extends AdditionalInformationStep {
  private readonly grantSteps = inject(GrantStepsService);
  private readonly record = this.needsRecord();

  readonly maxLength = 60;
  readonly resetPasswordForm = newPasswordForm(this.maxLength);
  isSending = false;
  private readonly firstSignIn = new FirstSignIn({
    form: this.resetPasswordForm,
    containerIds: spinner,
    accepted: () => this.keys.set(Steps.HomeNewRegistration, { newUser: true }),
  });

  constructor() {
    super();
    void inject(Keyboard).hide();
  }

  get canReset(): boolean {
    return !this.isSending && this.firstSignIn.isReady;
  }

  get isIncomplete(): boolean {
    return Object.values(this.resetPasswordForm.controls).some(({ invalid }) => invalid);
  }

  /** Past the mobile code, which is spent. The old password opens nothing any more once there is a new one. */
  override customBackAction(): void {
    const address = this.firstSignIn.isSet === 'yes' ? '/public/login' : this.addressOf('contact-info');
    void this.navigation.navigateBack(address);
  }

  resetPassword(): void {
    if (this.canReset) {
      // Taken now: the user may have gone back before the answer comes.
      const completion = `${this.router.url}/vehicleRegisteration`;
      const enter = (): Promise<boolean> => this.navigation.navigateForward(completion);
      const passwords = this.resetPasswordForm.getRawValue();
      const request = this.firstSignIn.start(this.record.userName, passwords.newPassword, () =>
        this.accounts.setPassword({ ...this.record, ...passwords }, spinner),
      );
      this.send('isSending', this.grantSteps.signIn(request, enter, spinner));
    }
  }
}
