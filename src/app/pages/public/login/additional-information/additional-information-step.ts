import { Directive, inject } from '@angular/core';
import { Steps } from '@app/enum/steps.enum';
import type { LoginAdditionalInformation } from '@app/models/registration.model';
import { AccountService } from '@app/services/account.service';
import { TourLocaction, TourType } from '@app/services/core/tour.service';
import { WizardStep } from '../../wizard-step';

/** What the pages have in common that complete an old account before its owner may go in. */
@Directive()
export abstract class AdditionalInformationStep extends WizardStep {
  protected readonly accounts = inject(AccountService);
  readonly steps = ['login.stepperEmail', 'login.verification', 'login.resetPassword'];

  showTour(): void {
    this.tour.show(TourType.Slides, TourLocaction.MigrationUser, this.tourContent.migrationTourContent());
  }

  /** The one record of all steps: each request sends what has come together so far. */
  protected needsRecord(): LoginAdditionalInformation {
    return this.needs<LoginAdditionalInformation>(Steps.LoginAdditionlInformation, 'public/login') ?? {};
  }
}
