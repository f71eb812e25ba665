import { inject, Injectable } from '@angular/core';
import { map } from 'rxjs';
import { SearchCriteria } from '@app/models/search-criteria.model';
import type { OwnershipFlags, Vehicle } from '@app/models/vehicle.model';
import { orFound } from '@app/services/calls/lost-answers';
import { MessagesService } from '@app/services/core/messages.service';
import type { Reply } from '@app/services/service-base';
import { VehicleService } from '@app/services/vehicle.service';
import { sameId } from '@app/utilities/replies';
import { ownershipOf } from '@app/utilities/vehicles';

/** Takes somebody else's vehicle off the customer's list. Both calls belong into the `send` of the page that shows it. */
@Injectable({ providedIn: 'root' })
export class VehicleRemovalService {
  private readonly vehicles = inject(VehicleService);
  private readonly messages = inject(MessagesService);

  /** Asks first, and ends without a reply after a No. */
  remove(vehicle: Vehicle): Reply {
    if (isAuthorised(vehicle)) {
      return this.messages.afterYes(
        'otherVehicles.removeOtherVehicleTitle',
        'otherVehicles.removeOtherVehicleMessage',
        () => this.orGone(this.vehicles.removeOtherVehicle(vehicle.id), vehicle, { isOtherVehicle: true }),
      );
    }
    const { isRemoveDelegatedOwners = false, isRemovePublicDelegatedOwners = false } = vehicle;
    const removal = { isRemoveDelegatedOwners, isRemovePublicDelegatedOwners, vehicleIds: [vehicle.id] };
    return this.messages.afterYes(
      'otherVehicles.removeExternalVehicleTitle',
      'otherVehicles.removeExternalVehicleMessage',
      () =>
        this.orGone(this.vehicles.removeExternalVehicle(removal), vehicle, {
          isOtherVehicle: isRemoveDelegatedOwners,
          isExternalVehicle: isRemovePublicDelegatedOwners,
        }),
    );
  }

  tellRemoved(vehicle: Vehicle): void {
    void this.messages.showSuccessToast(
      isAuthorised(vehicle) ? 'otherVehicles.removeSuccess' : 'otherVehicles.externalRemoveSuccess',
    );
  }

  /** A removal that got no answer was made if none of these links is left. */
  private orGone(removal: Reply, { id }: Vehicle, links: OwnershipFlags): Reply {
    const isLeft = (vehicle: Vehicle): boolean =>
      sameId(vehicle.id, id) &&
      ((!!links.isOtherVehicle && !!vehicle.isOtherVehicle) ||
        (!!links.isExternalVehicle && !!vehicle.isExternalVehicle));
    return removal.pipe(
      orFound<unknown>(() =>
        this.vehicles
          .getOwnedNotOwnedVehicles(SearchCriteria.all({ id }))
          .pipe(map(({ isSuccess, data }) => (isSuccess && !data.items.some(isLeft) ? true : undefined))),
      ),
    );
  }
}

/** Added with the owner's code, and not without it as well. */
export function isAuthorised(vehicle: Vehicle): boolean {
  return ownershipOf(vehicle).removal === 'removeOtherVehicle';
}

/** The vehicle after its removal, if one of its two links is left. */
export function leftOf(vehicle: Vehicle): Vehicle[] {
  const isOtherVehicle =
    !!vehicle.isOtherVehicle && !isAuthorised(vehicle) && !vehicle.isRemoveDelegatedOwners;
  const isExternalVehicle = !!vehicle.isExternalVehicle && !vehicle.isRemovePublicDelegatedOwners;
  return isOtherVehicle || isExternalVehicle ? [{ ...vehicle, isOtherVehicle, isExternalVehicle }] : [];
}
