import { inject, Injectable } from '@angular/core';
import { Steps } from '@app/enum/steps.enum';
import type { Vehicle } from '@app/models/vehicle.model';
import { MessagesService } from '@app/services/core/messages.service';
import { StepperService } from '@app/services/core/stepper.service';
import type { Reply } from '@app/services/service-base';
import { VehicleService } from '@app/services/vehicle.service';
import { ownershipOf } from '@app/utilities/vehicles';

/** Takes somebody else's vehicle off the customer's list. Both calls belong into the `send` of the page that shows it. */
@Injectable({ providedIn: 'root' })
export class VehicleRemovalService {
  private readonly vehicles = inject(VehicleService);
  private readonly messages = inject(MessagesService);
  private readonly stepper = inject(StepperService);

  /** Asks first, and ends without a reply after a No. */
  remove(vehicle: Vehicle): Reply {
    if (isAuthorised(vehicle)) {
      return this.messages.afterYes(
        'otherVehicles.removeOtherVehicleTitle',
        'otherVehicles.removeOtherVehicleMessage',
        () => this.vehicles.removeOtherVehicle(vehicle.id),
      );
    }
    const { isRemoveDelegatedOwners = false, isRemovePublicDelegatedOwners = false } = vehicle;
    return this.messages.afterYes(
      'otherVehicles.removeExternalVehicleTitle',
      'otherVehicles.removeExternalVehicleMessage',
      () =>
        this.vehicles.removeExternalVehicle({
          isRemoveDelegatedOwners,
          isRemovePublicDelegatedOwners,
          vehicleIds: [vehicle.id],
        }),
    );
  }

  tellRemoved(vehicle: Vehicle): void {
    this.stepper.askAgain(Steps.VehiclesListHardReload);
    void this.messages.showSuccessToast(
      isAuthorised(vehicle) ? 'otherVehicles.removeSuccess' : 'otherVehicles.externalRemoveSuccess',
    );
  }
}

/** Added with the owner's code, and not without it as well. */
export function isAuthorised(vehicle: Vehicle): boolean {
  return ownershipOf(vehicle).removal === 'removeOtherVehicle';
}
