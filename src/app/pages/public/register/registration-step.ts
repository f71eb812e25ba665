import { Directive, inject } from '@angular/core';
import { TourLocaction, TourType } from '@app/services/core/tour.service';
import { UserService } from '@app/services/user.service';
import { WizardStep } from '../wizard-step';

export const registrationSteps = [
  'register.stepperEmail',
  'register.trafficNumber',
  'register.verification',
  'register.information',
];

/** What the pages have in common that lead a new customer to an account. */
@Directive()
export abstract class RegistrationStep extends WizardStep {
  protected readonly users = inject(UserService);
  readonly steps = registrationSteps;

  showTour(): void {
    this.tour.show(TourType.Slides, TourLocaction.Registration, this.tourContent.registrationTourContent());
  }
}
