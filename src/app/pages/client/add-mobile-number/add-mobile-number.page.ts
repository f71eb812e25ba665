import { ChangeDetectorRef, Component, inject, ViewChild } from '@angular/core';
import { FormControl, Validators } from '@angular/forms';
import { IonInput } from '@ionic/angular/ion-input';
import { NavController } from '@ionic/angular/nav-controller';
import { CodeStep } from '@app/components/otp/code-step';
import { OtpComponent } from '@app/components/otp/otp.component';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import type { Profile } from '@app/models/profile.model';
import { BaseComponent } from '@app/pages/base.component';
import { orFound } from '@app/services/calls/lost-answers';
import { AuthenticationService } from '@app/services/core/authentication.service';
import { MessagesService } from '@app/services/core/messages.service';
import { UserService } from '@app/services/user.service';
import { SharedModule } from '@app/shared.module';
import { goBack } from '@app/utilities/go-back';
import { internationalMobileNumber, isSameMobileNumber, mobileNumber } from '@app/utilities/mobile-number';

const spinner = ['addMobileNumberId'];

/** Adds a mobile number, proved by a code that is sent to it, and offers to make it the primary one. */
@Component({
  selector: 'app-add-mobile-number',
  templateUrl: './add-mobile-number.page.html',
  imports: [OtpComponent, SharedModule, StepFrameComponent],
})
export class AddMobileNumberPage extends BaseComponent {
  private readonly users = inject(UserService);
  private readonly authentication = inject(AuthenticationService);
  private readonly messages = inject(MessagesService);
  private readonly navigation = inject(NavController);
  private readonly changeDetector = inject(ChangeDetectorRef);

  readonly mobileNumber = new FormControl('', {
    nonNullable: true,
    validators: [Validators.required, Validators.pattern(mobileNumber)],
  });
  /** A code has been sent. */
  verify = false;
  isSending = false;
  isMakingPrimary = false;
  private identityIndicator = '';
  @ViewChild(IonInput) private readonly field?: IonInput;
  @ViewChild(OtpComponent) private readonly otp?: OtpComponent;

  readonly code = new CodeStep(this, () => this.otp, {
    flag: 'isSending',
    // The first time the button shows that it works.
    request: () =>
      this.users.newMobileNumberSendOtp(this.mobileNumber.value, this.verify ? spinner : undefined),
    requested: identityIndicator => {
      this.identityIndicator = identityIndicator;
      this.verify = true;
      // The boxes must be there to get the focus.
      this.changeDetector.detectChanges();
    },
    afterRequest: () => 'empty',
    verify: otpValue => this.addMobileNumber(otpValue),
    verified: {
      done: () => {
        if (!this.isShown) {
          this.tellAdded();
        }
      },
      steer: () => this.offerAsPrimary(),
    },
  });

  override ionViewDidEnter(): void {
    void this.field?.setFocus();
    super.ionViewDidEnter();
  }

  sendOtp(): void {
    if (this.mobileNumber.valid) {
      this.code.request();
    }
  }

  private get internationalNumber(): string {
    return internationalMobileNumber(this.mobileNumber.value);
  }

  private addMobileNumber(otpValue: string) {
    const { identityIndicator, internationalNumber: mobileNumber } = this;
    const isListed = ({ additionalMobileNumbers }: Profile) =>
      additionalMobileNumbers.some(listed => isSameMobileNumber(listed, mobileNumber));
    return this.users
      .newMobileNumberAdd({ identityIndicator, otpValue, mobileNumber }, spinner)
      .pipe(orFound<unknown>(() => this.users.profileWith(isListed)));
  }

  /** The number is there by now, so the page closes however this ends. */
  private offerAsPrimary(): void {
    const { internationalNumber: mobileNumber } = this;
    const ownerId = this.authentication.getUserProfile()?.userId ?? '';
    const isPrimary = (profile: Profile) => isSameMobileNumber(profile.mobileNumber, mobileNumber);
    const change = this.messages.afterYes('profile.primaryPhone', 'profile.setNumberAsDefault', () =>
      this.users
        .updatePrimaryMobileNumber({ mobileNumber, ownerId }, spinner)
        .pipe(orFound<unknown>(() => this.users.profileWith(isPrimary))),
    );
    this.send('isMakingPrimary', change, {
      ended: how =>
        this.whenShown(() => {
          if (how === 'done' || how === 'dropped') {
            this.tellAdded();
          }
          void goBack(this.navigation);
        }),
    });
  }

  private tellAdded(): void {
    void this.messages.showSuccessToast('profile.addMobileNumberSuccess');
  }
}
