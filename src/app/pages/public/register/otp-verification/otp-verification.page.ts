import { Component, ViewChild } from '@angular/core';
import { CodeStep } from '@app/components/otp/code-step';
import { OtpComponent } from '@app/components/otp/otp.component';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { Steps } from '@app/enum/steps.enum';
import type { MobileNumbers, UserProfile, UserRegistration, VerifyOtp } from '@app/models/registration.model';
import { SharedModule } from '@app/shared.module';
import { RegistrationStep } from '../registration-step';

const spinner = ['mobileOTPId'];

/** Proves the mobile. The back end answers with what it knows of the person. */
@Component({
  selector: 'app-otp-verification',
  templateUrl: './otp-verification.page.html',
  imports: [OtpComponent, SharedModule, StepFrameComponent],
})
export class OtpVerificationPage extends RegistrationStep {
  private readonly profile =
    this.needs<UserProfile>(Steps.RegistartionTrafficProfile, 'public/register') ?? {};
  private readonly userName = this.keys.get<string>(Steps.RegistartionUserName);
  readonly mobile = this.keys
    .get<MobileNumbers>(Steps.RegistartionMobileNumbers)
    ?.mobiles.find(({ isSelected }) => isSelected);
  @ViewChild(OtpComponent) private readonly otp?: OtpComponent;
  private request?: VerifyOtp;

  isSending = false;
  readonly code = new CodeStep(this, () => this.otp, {
    flag: 'isSending',
    verify: otpValue => {
      const { trafficFileSource, trafficCode, identityNumber, unifiedNumber } = this.profile;
      const { userName, identityIndicator } = this;
      this.request = {
        userName,
        identityIndicator,
        otpValue,
        trafficFileSource,
        trafficNumber: trafficCode,
        identityNumber,
        unifiedNumber,
      };
      return this.users.verifyOtpMobile(this.request, spinner);
    },
    verified: {
      done: person => this.keep(person),
      steer: () => this.openNext('profile'),
    },
    request: () => {
      const { userName, identityIndicator } = this;
      return this.users.sendOtpMobile({ identityIndicator, userName }, spinner);
    },
    requested: indicator =>
      this.keys.set(Steps.RegistrationSendMobileOTPReturnedIdentityIndicator, indicator),
    afterRequest: () => 'empty',
  });

  /** Of the last code sent. */
  private get identityIndicator(): string {
    return this.keys.get(Steps.RegistrationSendMobileOTPReturnedIdentityIndicator) ?? '';
  }

  override ionViewDidEnter(): void {
    this.otp?.focus();
    super.ionViewDidEnter();
  }

  /** The new account's record: what the back end knows, and what proves it. */
  private keep(person: UserRegistration): void {
    const { identityIndicator, otpValue, trafficFileSource, trafficNumber } = this.request ?? {};
    const record: UserRegistration = {
      ...person,
      identityIndicator,
      otpValue,
      trafficFileSource,
      trafficFileNumber: trafficNumber,
      email: this.userName,
    };
    this.keys.set(Steps.RegistartionFullProfile, record);
  }
}
