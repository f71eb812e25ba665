import { Directive, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { Steps } from '@app/enum/steps.enum';
import type { PermitCharge, PermitDuration } from '@app/models/permit.model';
import { BaseComponent } from '@app/pages/base.component';
import { StepperService } from '@app/services/core/stepper.service';
import { permitExpiry } from '@app/utilities/dates';

export const residentialSteps = [
  { title: 'issueParkingPermit.vehicleIdentification', icon: 'icon-car-red' },
  { title: 'issueParkingPermit.permitType', icon: 'icon-permits' },
  { title: 'issueParkingPermit.propertyDetails', icon: 'icon-Home' },
  { title: 'issueParkingPermit.permitDetails', icon: 'icon-calendar-red' },
];
export const limitedTermSteps = [residentialSteps[0].title, residentialSteps[3].title];

export function isLimitedTerm(address: string): boolean {
  return address.includes('issue-limited-term-permit');
}

/** The first page of the wizard to which the page at `address` belongs. */
export function wizardStart(address: string): string {
  return isLimitedTerm(address) ? 'client/issue-limited-term-permit' : 'client/issue-parking-permit';
}

/**
 * A step of one of the two wizards that issue a permit. It takes once what the earlier steps have left, and leaves all
 * of that anew for the next one: a wizard begun in another tab writes the same keys.
 */
@Directive()
export abstract class PermitStepPage extends BaseComponent {
  protected readonly stepper = inject(StepperService);
  protected readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly firstPage = wizardStart(this.router.url);
  private readonly taken = new Map<Steps, unknown>();

  isRequestSubmitted = false;

  protected take<T>(key: Steps): T | undefined {
    const isStartOpening = [...this.taken.values()].includes(undefined);
    const record = isStartOpening ? undefined : this.needs<T>(key, this.firstPage);
    this.taken.set(key, record);
    return record;
  }

  protected openNext(path: string, choices: Partial<Record<Steps, unknown>>): void {
    this.taken.forEach((record, key) => this.stepper.set(key, record));
    Object.entries(choices).forEach(([key, record]) => this.stepper.set(key as Steps, record));
    void this.router.navigate([path], { relativeTo: this.route });
  }
}

/** `opened` is the time at which the page was opened: a permit counts as issued on that day. */
export function chosenPeriod(
  permitType: string,
  { duration, charges }: PermitCharge,
  opened: string,
  start = opened,
): PermitDuration {
  return {
    permitType,
    permitDuration: duration,
    permitCharges: charges,
    ruleId: 0,
    issuedDate: opened,
    permitStartDate: start,
    permitExpiryDate: permitExpiry(start, duration),
  };
}
