import { Component, inject } from '@angular/core';
import { MobileChoiceComponent } from '@app/components/mobile-choice/mobile-choice.component';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { Keyboard } from '@app/device/screen';
import { Steps } from '@app/enum/steps.enum';
import type { Mobile } from '@app/models/registration.model';
import { SharedModule } from '@app/shared.module';
import { AdditionalInformationStep } from '../additional-information-step';

@Component({
  selector: 'app-login-contact-info',
  templateUrl: './contact-info.page.html',
  imports: [MobileChoiceComponent, SharedModule, StepFrameComponent],
})
export class LoginContactInfoPage extends AdditionalInformationStep {
  private readonly record = this.needsRecord();
  readonly mobiles = this.keys.get<Mobile[]>(Steps.LoginMobilesList) ?? [];
  selected?: Mobile;
  isSending = false;

  constructor() {
    super();
    void inject(Keyboard).hide();
  }

  /** Past the e-mail code, which is spent, to the page that asks for a new one. */
  override customBackAction(): void {
    void this.navigation.navigateBack(this.addressOf('additional-information'));
  }

  generateOTP(): void {
    const { identityIndicator } = this.selected ?? {};
    const record = { ...this.record, identityIndicator };
    this.send('isSending', this.accounts.sendOtpMobile(record, ['contactId']), {
      done: indicator => (this.record.identityIndicator = indicator),
      steer: () => this.openNext('otp-verification'),
    });
  }
}
