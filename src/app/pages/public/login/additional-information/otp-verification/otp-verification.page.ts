import { Component, ViewChild } from '@angular/core';
import { CodeStep } from '@app/components/otp/code-step';
import { OtpComponent } from '@app/components/otp/otp.component';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { Steps } from '@app/enum/steps.enum';
import type { Mobile } from '@app/models/registration.model';
import { SharedModule } from '@app/shared.module';
import { AdditionalInformationStep } from '../additional-information-step';

const spinner = ['mobileOTPId'];

@Component({
  selector: 'app-login-otp-verification',
  templateUrl: './otp-verification.page.html',
  imports: [OtpComponent, SharedModule, StepFrameComponent],
})
export class LoginOtpVerificationPage extends AdditionalInformationStep {
  private readonly record = this.needsRecord();
  readonly mobile = this.keys.get<Mobile[]>(Steps.LoginMobilesList)?.find(({ isSelected }) => isSelected);
  @ViewChild(OtpComponent) private readonly otp?: OtpComponent;

  isSending = false;
  readonly code = new CodeStep(this, () => this.otp, {
    flag: 'isSending',
    verify: otp => {
      this.record.otp = otp;
      return this.accounts.verifyOtpMobile(this.record, spinner);
    },
    verified: { steer: () => this.openNext('set-password') },
    // Sent as a copy: the code that the user has stays good until there is a new one.
    request: () => {
      const { identityIndicator } = this.mobile ?? {};
      return this.accounts.sendOtpMobile({ ...this.record, identityIndicator }, spinner);
    },
    requested: indicator => (this.record.identityIndicator = indicator),
    afterRequest: () => 'empty',
  });

  override ionViewDidEnter(): void {
    this.otp?.focus();
    super.ionViewDidEnter();
  }
}
