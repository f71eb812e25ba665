import { Component, inject, ViewChild } from '@angular/core';
import { CodeStep } from '@app/components/otp/code-step';
import { OtpComponent } from '@app/components/otp/otp.component';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { Steps } from '@app/enum/steps.enum';
import { LogService } from '@app/services/core/log.service';
import { MessagesService } from '@app/services/core/messages.service';
import { SharedModule } from '@app/shared.module';
import { firstError } from '@app/utilities/replies';
import { AdditionalInformationStep } from '../additional-information-step';

const spinner = ['emailOTPId'];

@Component({
  selector: 'app-login-verify-email-otp',
  templateUrl: './verify-email-otp.page.html',
  imports: [OtpComponent, SharedModule, StepFrameComponent],
})
export class LoginVerifyEmailOtpPage extends AdditionalInformationStep {
  private readonly messages = inject(MessagesService);
  private readonly log = inject(LogService);
  @ViewChild(OtpComponent) private readonly otp?: OtpComponent;
  readonly record = this.needsRecord();

  isSending = false;
  readonly code = new CodeStep(this, () => this.otp, {
    flag: 'isSending',
    verify: otp => {
      this.record.otp = otp;
      return this.accounts.verifyOtpEmail(this.record, spinner);
    },
    verified: {
      done: mobiles => this.keys.set(Steps.LoginMobilesList, mobiles),
      steer: () => this.openNext('contact-info'),
      refused: reply => this.report(firstError(reply)),
    },
    request: () => this.accounts.sendOTPEmail(this.record, spinner),
    requested: indicator => (this.record.identityIndicator = indicator),
    afterRequest: () => 'keep',
  });

  override ionViewDidEnter(): void {
    this.otp?.focus();
    super.ionViewDidEnter();
  }

  private report(message?: string): void {
    void this.messages.showApiError(message);
    // Not the page's own address, which may hold the identity provider's code.
    this.log.addLog(message, 'public/login/additional-information/verify-email-otp').subscribe();
  }
}
