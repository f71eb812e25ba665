import { Directive, inject } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { Steps } from '@app/enum/steps.enum';
import type { LoginAdditionalInformation } from '@app/models/registration.model';
import { BaseComponent } from '@app/pages/base.component';
import { AccountService } from '@app/services/account.service';
import { StepperService } from '@app/services/core/stepper.service';
import { type TourItem, TourLocaction, TourService, TourType } from '@app/services/core/tour.service';

/** What the pages have in common that complete an old account before its owner may go in. */
@Directive()
export abstract class AdditionalInformationStep extends BaseComponent {
  protected readonly accounts = inject(AccountService);
  protected readonly keys = inject(StepperService);
  protected readonly navigation = inject(NavController);
  protected readonly router = inject(Router);
  private readonly tour = inject(TourService);

  readonly steps = ['login.stepperEmail', 'login.verification', 'login.resetPassword'];

  showTour(): void {
    const slides = this.keys.get<TourItem[]>(Steps.MigrationUserSlidesTour);
    this.tour.show(TourType.Slides, TourLocaction.MigrationUser, slides);
  }

  /** Each step lies below the one before it. */
  protected openNext(step: string): void {
    void this.navigation.navigateForward(`${this.router.url}/${step}`);
  }

  /** The address of an earlier step of this walk. */
  protected addressOf(step: string): string {
    const { url } = this.router;
    return url.slice(0, url.indexOf(step) + step.length);
  }

  /** The one record of all steps: each request sends what has come together so far. */
  protected needsRecord(): LoginAdditionalInformation {
    return this.needs<LoginAdditionalInformation>(Steps.LoginAdditionlInformation, 'public/login') ?? {};
  }
}
