import { Component, inject, ViewChild } from '@angular/core';
import { FormControl, Validators } from '@angular/forms';
import { ChallengeComponent } from '@app/components/challenge/challenge.component';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { Steps } from '@app/enum/steps.enum';
import type { SendOTP } from '@app/models/registration.model';
import type { UaePassChangeEmail } from '@app/models/sign-in.model';
import { AuthenticationService } from '@app/services/core/authentication.service';
import { MessagesService } from '@app/services/core/messages.service';
import { SharedModule } from '@app/shared.module';
import { CustomValidators } from '@app/utilities/custom-validators';
import { RegistrationStep } from './registration-step';

/** Takes the e-mail address of a new account, or the new address of an account that must change it. */
@Component({
  selector: 'app-register',
  templateUrl: './register.page.html',
  imports: [ChallengeComponent, SharedModule, StepFrameComponent],
})
export class RegisterPage extends RegistrationStep {
  private readonly authentication = inject(AuthenticationService);
  private readonly messages = inject(MessagesService);
  @ViewChild(ChallengeComponent) private readonly challenge?: ChallengeComponent;

  override customBackUrl = 'public/login';
  readonly email = new FormControl('', {
    nonNullable: true,
    validators: [Validators.required, CustomValidators.newEmail],
  });
  /** The address that must change; none for a new account. Its `email` is the new one as soon as that is sent. */
  change?: UaePassChangeEmail;
  isSending = false;

  constructor() {
    super();
    if (!this.authentication.attempt.uaePassChangeEmailRequired) {
      this.showTour();
    }
  }

  override ionViewWillEnter(): void {
    // The back end may ask for one more change, and then this page comes back.
    const change = this.authentication.attempt.uaePassChangeEmailRequired;
    if (change && change !== this.change) {
      this.email.reset(change.email);
      change.email = undefined;
    }
    this.change = change;
    super.ionViewWillEnter();
  }

  override ionViewDidEnter(): void {
    this.challenge?.reset();
    super.ionViewDidEnter();
  }

  sendOTP(): void {
    if (this.email.invalid || !this.challenge?.isPassed) {
      return;
    }
    const emailAddress = this.email.value;
    if (this.change) {
      if (emailAddress === this.authentication.attempt.uaePassOldEmail) {
        void this.messages.showErrorToast('register.emailMessageUaePass');
        return;
      }
      this.change.email = emailAddress;
    }
    const record: SendOTP = { emailAddress };
    this.send('isSending', this.users.sendOTPEmail(record), {
      done: indicator => {
        this.keys.set(Steps.RegistartionIdentityIndicator, indicator);
        this.keys.set(Steps.RegistartionSendEmailOTP, record);
        this.keys.set(Steps.RegistartionUserName, emailAddress);
      },
      steer: () => this.openNext('verify-email-otp'),
    });
  }
}
