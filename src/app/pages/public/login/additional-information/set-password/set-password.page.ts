import type { HttpErrorResponse } from '@angular/common/http';
import { Component, inject } from '@angular/core';
import { catchError, defer, type Observable, switchMap, tap, throwError } from 'rxjs';
import { newPasswordForm } from '@app/components/password-rules/new-password-form';
import { PasswordRulesComponent } from '@app/components/password-rules/password-rules.component';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { Keyboard } from '@app/device/screen';
import { Steps } from '@app/enum/steps.enum';
import { AuthenticationService } from '@app/services/core/authentication.service';
import type { Grant } from '@app/services/core/grant';
import { GrantStepsService } from '@app/services/core/grant-steps.service';
import { MessagesService } from '@app/services/core/messages.service';
import { SharedModule } from '@app/shared.module';
import { firstError } from '@app/utilities/replies';
import { markTold } from '@app/utilities/told-failures';
import { AdditionalInformationStep } from '../additional-information-step';

const spinner = ['set-password-Id'];

/** Ends the wizard: sets the new password and signs in with it. */
@Component({
  selector: 'app-login-set-password',
  templateUrl: './set-password.page.html',
  imports: [PasswordRulesComponent, SharedModule, StepFrameComponent],
})
export class LoginSetPasswordPage extends AdditionalInformationStep {
  private readonly authentication = inject(AuthenticationService);
  private readonly grantSteps = inject(GrantStepsService);
  private readonly messages = inject(MessagesService);
  private readonly record = this.needsRecord();

  readonly maxLength = 60;
  readonly resetPasswordForm = newPasswordForm(this.maxLength);
  isSending = false;
  /** Whether the back end has the new password; "perhaps" when no answer came. */
  private isSet: 'no' | 'perhaps' | 'yes' = 'no';

  constructor() {
    super();
    void inject(Keyboard).hide();
  }

  get canReset(): boolean {
    return !this.isSending && (this.isSet !== 'no' || this.resetPasswordForm.valid);
  }

  get isIncomplete(): boolean {
    return Object.values(this.resetPasswordForm.controls).some(({ invalid }) => invalid);
  }

  /** Past the mobile code, which is spent. The old password opens nothing any more once there is a new one. */
  override customBackAction(): void {
    const address = this.isSet === 'yes' ? '/public/login' : this.addressOf('contact-info');
    void this.navigation.navigateBack(address);
  }

  resetPassword(): void {
    if (this.canReset) {
      // Taken now: the user may have gone back before the answer comes.
      const completion = `${this.router.url}/vehicleRegisteration`;
      const enter = (): Promise<boolean> => this.navigation.navigateForward(completion);
      this.send('isSending', this.grantSteps.signIn(this.resetAndLogin(), enter, spinner));
    }
  }

  /** A password that is set can't be set again: from then on a press only signs in. */
  private resetAndLogin(): Observable<Grant> {
    const passwords = this.resetPasswordForm.getRawValue();
    const { userName } = this.record;
    const login = defer(() =>
      this.authentication.login(userName, encodeURIComponent(passwords.newPassword), undefined, spinner),
    );
    const both = this.submit(passwords).pipe(switchMap(() => login));
    switch (this.isSet) {
      case 'yes':
        return login;
      case 'perhaps':
        return login.pipe(
          tap(() => this.settle('yes')),
          catchError(error => (isRefusal(error) ? both : throwError(() => error))),
        );
      case 'no':
        return both;
    }
  }

  private submit(passwords: { newPassword: string; confirmPassword: string }): Observable<unknown> {
    return this.accounts.setPassword({ ...this.record, ...passwords }, spinner).pipe(
      tap({
        next: reply => {
          this.settle(reply.isSuccess ? 'yes' : 'no');
          if (!reply.isSuccess) {
            void this.messages.showApiError(firstError(reply));
            throw markTold(new Error('The new password was refused.'));
          }
        },
        error: error => this.settle(isRefusal(error) ? 'no' : 'perhaps'),
      }),
    );
  }

  private settle(isSet: 'no' | 'perhaps' | 'yes'): void {
    this.isSet = isSet;
    if (isSet === 'yes') {
      this.keys.set(Steps.HomeNewRegistration, { newUser: true });
    }
    if (isSet === 'no') {
      this.resetPasswordForm.enable();
    } else {
      this.resetPasswordForm.disable();
    }
  }
}

function isRefusal({ status }: HttpErrorResponse): boolean {
  return status >= 400 && status < 500;
}
