import { Component } from '@angular/core';
import { FormControl, Validators } from '@angular/forms';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { Steps } from '@app/enum/steps.enum';
import type { LoginAdditionalInformation } from '@app/models/registration.model';
import type { CredentialVm } from '@app/models/sign-in.model';
import { SharedModule } from '@app/shared.module';
import { CustomValidators } from '@app/utilities/custom-validators';
import { AdditionalInformationStep } from './additional-information-step';

/** Takes the e-mail address that the account will be known by. */
@Component({
  selector: 'app-login-additional-information',
  templateUrl: './additional-information.page.html',
  imports: [SharedModule, StepFrameComponent],
})
export class LoginAdditionalInformatinPage extends AdditionalInformationStep {
  private credential?: CredentialVm;
  readonly record: LoginAdditionalInformation = {};
  readonly email = new FormControl('', {
    nonNullable: true,
    validators: [Validators.required, CustomValidators.newEmail],
  });
  isSending = false;

  constructor() {
    super();
    if (this.keys.get(Steps.LoginCredentials)) {
      this.showTour();
    }
  }

  override ionViewWillEnter(): void {
    this.credential = this.needs(Steps.LoginCredentials, 'public/login');
    super.ionViewWillEnter();
  }

  /** Past the page of a second factor, whose code is spent. */
  override customBackAction(): void {
    void this.navigation.navigateBack('/public/login');
  }

  sendEmailOTP(): void {
    if (this.email.invalid) {
      return;
    }
    this.record.email = this.email.value;
    // Who came through the identity provider has typed no password: the field is left out.
    this.record.password = this.credential?.password;
    this.record.userName = this.credential?.username;
    this.send('isSending', this.accounts.sendOTPEmail(this.record, ['additional-information-id']), {
      done: indicator => {
        this.record.identityIndicator = indicator;
        this.keys.set(Steps.LoginAdditionlInformation, this.record);
      },
      steer: () => this.openNext('verify-email-otp'),
    });
  }
}
