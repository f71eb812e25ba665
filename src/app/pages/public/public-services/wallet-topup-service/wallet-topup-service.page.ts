import { Component, inject, ViewChild } from '@angular/core';
import { FormControl } from '@angular/forms';
import { ActivatedRoute, Router } from '@angular/router';
import { ChallengeComponent } from '@app/components/challenge/challenge.component';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { Steps } from '@app/enum/steps.enum';
import { PublicWalletTopupVM } from '@app/models/public-wallet-topup.model';
import { BaseComponent } from '@app/pages/base.component';
import { StepperService } from '@app/services/core/stepper.service';
import { PublicService } from '@app/services/public.service';
import { SharedModule } from '@app/shared.module';
import { plainNumber } from '@app/utilities/western-digits';
import { accountTypes } from './account-types';
import { topUpSteps } from './steps';

/** The first step of a top-up without signing in: whose wallet it is. */
@Component({
  selector: 'app-wallet-topup-service',
  templateUrl: './wallet-topup-service.page.html',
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
    // Also what stands before or after a pasted address is no part of it.
    const typed = this.identifier.value;
    const value = this.accountType.keyboard === 'email' ? typed.trim() : plainNumber(typed);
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
