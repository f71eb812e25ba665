import { Component, inject } from '@angular/core';
import { map, of, switchMap } from 'rxjs';
import { PermitTypeCode } from '@app/enum/permit.enum';
import { Steps } from '@app/enum/steps.enum';
import type { Id } from '@app/models/id.model';
import type { ReplyEnvelope } from '@app/models/reply-envelope.model';
import type { Vehicle } from '@app/models/vehicle.model';
import { ParkoraService } from '@app/services/parkora.service';
import type { Reply } from '@app/services/service-base';
import { limitedTermSteps } from '../permit-wizard';
import { VehicleStepPage, vehicleStepParts } from '../vehicle-step';

/** A limited-term permit, first step: a vehicle that may have one. */
@Component({
  selector: 'app-issue-limited-term-permit',
  templateUrl: '../vehicle-step.html',
  imports: vehicleStepParts,
})
export class IssueLimitedTermPermitPage extends VehicleStepPage {
  private readonly parkora = inject(ParkoraService);

  override readonly title = 'vehicles.issueLimitedTermPermit';
  override readonly steps = limitedTermSteps;
  protected override readonly nextStep = 'permit-details';
  protected override readonly charges = Steps.LimitedTermPermitCharges;
  protected override readonly permitsList = 'all-permits';
  override readonly hasMenu = this.router.url.includes('client/issue-limited-term-permit');

  protected override getVehicle(id: Id): Reply<Vehicle> {
    const check = this.parkora.validatePermit({ permitType: PermitTypeCode.Seasonal, vehicleId: id });
    return super
      .getVehicle(id)
      .pipe(
        switchMap(vehicle =>
          vehicle.isSuccess
            ? check.pipe(map(reply => (reply.isSuccess ? vehicle : (reply as ReplyEnvelope<never>))))
            : of(vehicle),
        ),
      );
  }
}
