import { Component, inject, ViewChild } from '@angular/core';
import { FormControl, Validators } from '@angular/forms';
import { ActivatedRoute, Router } from '@angular/router';
import { ChallengeComponent } from '@app/components/challenge/challenge.component';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { Steps } from '@app/enum/steps.enum';
import { TopupAccountTypes } from '@app/enum/topup-account-types.enum';
import { PublicWalletTopupVM } from '@app/models/public-wallet-topup.model';
import { BaseComponent } from '@app/pages/base.component';
import { StepperService } from '@app/services/core/stepper.service';
import { PublicService } from '@app/services/public.service';
import { SharedModule } from '@app/shared.module';
import { CustomValidators } from '@app/utilities/custom-validators';
import { westernDigits } from '@app/utilities/western-digits';
import { topUpSteps } from './steps';

const accountTypes = [
  {
    identificationType: TopupAccountTypes.Email,
    field: 'email',
    text: 'publicServices.email',
    keyboard: 'email',
    maxLength: 254,
    validators: [CustomValidators.email],
    errors: [{ text: 'publicServices.emailValidationMessage', limits: '' }],
  },
  {
    identificationType: TopupAccountTypes.TraficFileNumber,
    field: 'trafficFileNumber',
    text: 'publicServices.trafficNumber',
    keyboard: 'tel',
    maxLength: 10,
    validators: [Validators.required, Validators.pattern(/^\d{8,10}$/)],
    errors: [
      { text: 'publicServices.numberOfAllowedDigits', limits: '8 - 10' },
      { text: 'publicServices.allowedNumbersOnly', limits: '' },
    ],
  },
  {
    identificationType: TopupAccountTypes.EmirateId,
    field: 'emirateId',
    text: 'publicServices.emirateId',
    keyboard: 'tel',
    maxLength: 15,
    validators: [Validators.required, Validators.pattern(/^\d{15}$/)],
    errors: [
      { text: 'publicServices.allowedNumbersOnly', limits: '' },
      { text: 'publicServices.numberOfAllowedDigits', limits: '15' },
    ],
  },
] as const;

/** The first step of a top-up without signing in: whose wallet it is. */
@Component({
  selector: 'app-wallet-topup-service',
  templateUrl: './wallet-topup-service.page.html',
  styleUrl: './wallet-topup-service.page.scss',
  imports: [ChallengeComponent, SharedModule, StepFrameComponent],
})
export class WalletTopupServicePage extends BaseComponent {
  private readonly publicService = inject(PublicService);
  private readonly stepper = inject(StepperService);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  @ViewChild(ChallengeComponent) private readonly challenge?: ChallengeComponent;

  readonly steps = topUpSteps;
  readonly accountTypes = accountTypes;
  accountType: (typeof accountTypes)[number] = accountTypes[0];
  identifier = this.newIdentifier();
  isChecking = false;

  override ionViewDidEnter(): void {
    this.stepper.set(Steps.PublicWalletTopup);
    // Whoever comes back needs a new answer: the next steps have used the old one.
    if (this.challenge?.token) {
      this.challenge.reset();
    }
    super.ionViewDidEnter();
  }

  changeAccountType(accountType: (typeof accountTypes)[number]): void {
    this.accountType = accountType;
    this.identifier = this.newIdentifier();
  }

  correct(): void {
    this.identifier.markAsTouched();
    const value = westernDigits(this.identifier.value);
    if (value !== this.identifier.value) {
      this.identifier.setValue(value);
    }
  }

  goToVehicleIdentification(): void {
    if (this.identifier.invalid || !this.challenge?.isPassed) {
      return;
    }
    // A new record each time, so that nothing of another account or its vehicle remains.
    const account = new PublicWalletTopupVM();
    account.walletIdentificationType = {
      identificationType: this.accountType.identificationType,
      [this.accountType.field]: this.identifier.value,
      reCaptchaToken: this.challenge.token,
    };
    this.send('isChecking', this.publicService.validateUser(account.walletIdentificationType), {
      steer: () => {
        this.stepper.set(Steps.PublicWalletTopup, account);
        void this.router.navigate(['vehicle-identification'], { relativeTo: this.route });
      },
      ended: how => {
        if (how !== 'done') {
          this.challenge?.reset();
        }
      },
    });
  }

  private newIdentifier(): FormControl<string> {
    return new FormControl('', { nonNullable: true, validators: [...this.accountType.validators] });
  }
}
