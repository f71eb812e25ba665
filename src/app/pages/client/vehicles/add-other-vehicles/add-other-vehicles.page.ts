import { Component, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { PlateEntryComponent } from '@app/components/plate-entry/plate-entry.component';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { Steps } from '@app/enum/steps.enum';
import type { OwnerConsent } from '@app/models/other-vehicle.model';
import { SharedModule } from '@app/shared.module';
import { AddVehiclePage } from '../add-vehicle/add-vehicle-page';

/** Adds somebody else's vehicle for a permit; its owner must agree at the next step. */
@Component({
  selector: 'app-add-other-vehicles',
  templateUrl: '../add-vehicle/add-vehicle-page.html',
  imports: [PlateEntryComponent, SharedModule, StepFrameComponent],
})
export class AddOtherVehiclesPage extends AddVehiclePage {
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);

  override readonly title = 'otherVehicles.addOtherVehicles';
  override readonly element = 'addOtherVehicleId';

  protected override add(): void {
    this.send('isRequestSubmitted', this.vehicleService.addOtherVehicle(this.vehicle, [this.element]), {
      steer: mobileNumbers => {
        const consent: OwnerConsent = { ...mobileNumbers, vehicle: { ...this.vehicle } };
        this.stepper.set(Steps.OtherVehiclesMobileNumbers, consent);
        void this.router.navigate(['contact-info'], { relativeTo: this.route });
      },
    });
  }
}
