import { Component, inject } from '@angular/core';
import { MobileChoiceComponent } from '@app/components/mobile-choice/mobile-choice.component';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { Keyboard } from '@app/device/screen';
import { Steps } from '@app/enum/steps.enum';
import type { Mobile, MobileNumbers } from '@app/models/registration.model';
import { SharedModule } from '@app/shared.module';
import { RegistrationStep } from '../registration-step';

/** Offers the mobiles that the department knows; one of them gets a code. */
@Component({
  selector: 'app-contact-info',
  templateUrl: './contact-info.page.html',
  imports: [MobileChoiceComponent, SharedModule, StepFrameComponent],
})
export class ContactInfoPage extends RegistrationStep {
  readonly mobiles =
    this.needs<MobileNumbers>(Steps.RegistartionMobileNumbers, 'public/register')?.mobiles ?? [];
  selected?: Mobile;
  isSending = false;

  constructor() {
    super();
    void inject(Keyboard).hide();
  }

  generateOTP(): void {
    const { mobileNumber, identityIndicator } = this.selected ?? {};
    const userName = this.keys.get<string>(Steps.RegistartionUserName);
    this.send('isSending', this.users.sendOtpMobile({ mobileNumber, identityIndicator, userName }), {
      done: indicator => this.keys.set(Steps.RegistrationSendMobileOTPReturnedIdentityIndicator, indicator),
      steer: () => this.openNext('otp-verification'),
    });
  }
}
