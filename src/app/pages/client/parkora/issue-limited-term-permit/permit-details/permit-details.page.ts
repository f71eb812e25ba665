import { Component, inject } from '@angular/core';
import { DateFieldComponent } from '@app/components/date-field/date-field.component';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { PermitType, PermitTypeCode } from '@app/enum/permit.enum';
import { Steps } from '@app/enum/steps.enum';
import type { PermitCharge, PermitChargeVM } from '@app/models/permit.model';
import type { Vehicle } from '@app/models/vehicle.model';
import { type ListState, stateAfter } from '@app/services/calls/outcome';
import { ParkoraService } from '@app/services/parkora.service';
import { SharedModule } from '@app/shared.module';
import { firstError } from '@app/utilities/replies';
import { chargeFor, PermitPeriodComponent } from '../../permit-period/permit-period.component';
import { chosenPeriod, limitedTermSteps, PermitStepPage } from '../../permit-wizard';

/** A limited-term permit, last step: from when and for how long. */
@Component({
  selector: 'app-permit-details',
  templateUrl: './permit-details.page.html',
  imports: [DateFieldComponent, PermitPeriodComponent, SharedModule, StepFrameComponent],
})
export class PermitDetailsPage extends PermitStepPage {
  private readonly parkora = inject(ParkoraService);

  readonly steps = limitedTermSteps;
  readonly vehicle = this.take<Vehicle>(Steps.IssueParkoraPermitVehicle);
  private readonly opened = new Date().toISOString();
  readonly earliest = this.opened;
  readonly latest = yearsLater(this.opened, 5);
  start = this.opened;
  charges?: PermitChargeVM;
  chargesState: ListState = 'none';
  /** Why the vehicle gets no permit. */
  refusal?: string;
  months?: number;

  get charge(): PermitCharge | undefined {
    return chargeFor(this.charges, this.months);
  }

  override ionViewWillEnter(): void {
    if (this.vehicle && !this.charges) {
      this.getPermitCharges(this.vehicle);
    }
    super.ionViewWillEnter();
  }

  next(charge: PermitCharge): void {
    this.openNext('review-permit-details', {
      [Steps.IsSeasonalPermit]: true,
      [Steps.LimitedTermPermitCharges]: this.charges,
      [Steps.PermitDuration]: chosenPeriod(PermitType.Seasonal, charge, this.opened, this.start),
    });
  }

  private getPermitCharges({ id }: Vehicle): void {
    this.load(
      'charges',
      () => {
        this.chargesState = 'loading';
        this.refusal = undefined;
        return this.parkora.validatePermit({ permitType: PermitTypeCode.Seasonal, vehicleId: id });
      },
      charges => (this.charges = charges),
      {
        isFailureShown: () => !this.charges,
        refused: reply => (this.refusal = firstError(reply)),
        ended: how => (this.chargesState = stateAfter(how)),
      },
    );
  }
}

function yearsLater(day: string, years: number): string {
  const date = new Date(day);
  date.setFullYear(date.getFullYear() + years);
  return date.toISOString();
}
