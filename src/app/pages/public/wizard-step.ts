import { DestroyRef, Directive, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { defer } from 'rxjs';
import { BaseComponent } from '@app/pages/base.component';
import type { Call, SendSteps } from '@app/services/calls/back-end-calls';
import { StepperService } from '@app/services/core/stepper.service';
import { TourContent } from '@app/services/core/tour-content.service';
import { TourService } from '@app/services/core/tour.service';

/** What the pages of a wizard in the signed-out area have in common. Each lies below the one before it. */
@Directive()
export abstract class WizardStep extends BaseComponent {
  protected readonly keys = inject(StepperService);
  protected readonly navigation = inject(NavController);
  protected readonly router = inject(Router);
  protected readonly tour = inject(TourService);
  protected readonly tourContent = inject(TourContent);
  private readonly destroyRef = inject(DestroyRef);

  /** The titles of the steps. */
  abstract readonly steps: readonly string[];

  /** Its slides are built at each press: they follow the language. */
  abstract showTour(): void;

  /** Whoever goes back has given up what was asked for there: its answer belongs to no later walk. */
  override send<T>(flag: keyof this & string, call: Call<T>, steps?: SendSteps<T>): boolean {
    const whileHere = defer(() => (typeof call === 'function' ? call() : call)).pipe(
      takeUntilDestroyed(this.destroyRef),
    );
    return super.send(flag, whileHere, steps);
  }

  protected openNext(step: string): void {
    void this.navigation.navigateForward(`${this.router.url}/${step}`);
  }

  /** The address of an earlier step of this walk. */
  protected addressOf(step: string): string {
    const { url } = this.router;
    return url.slice(0, url.indexOf(step) + step.length);
  }
}
