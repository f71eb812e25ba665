import { Directive, inject } from '@angular/core';
import type { PlateEntryComponent } from '@app/components/plate-entry/plate-entry.component';
import type { OtherVehicle } from '@app/models/other-vehicle.model';
import { BaseComponent } from '@app/pages/base.component';
import { StepperService } from '@app/services/core/stepper.service';
import { VehicleService } from '@app/services/vehicle.service';

/** Takes the plate of somebody else's vehicle, on behalf of the page below which it is mounted. */
@Directive()
export abstract class AddVehiclePage extends BaseComponent {
  protected readonly vehicleService = inject(VehicleService);
  protected readonly stepper = inject(StepperService);

  abstract readonly title: string;
  /** The element that shows that the plate is sent. */
  abstract readonly element: string;
  readonly vehicle: OtherVehicle = {};
  isRequestSubmitted = false;

  protected abstract add(): void;

  submit(plate: PlateEntryComponent): void {
    plate.setPlatePrefix();
    this.add();
  }
}
