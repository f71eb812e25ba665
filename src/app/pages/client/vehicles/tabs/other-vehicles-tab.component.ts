import { Component, EventEmitter, inject, Output } from '@angular/core';
import type { Id } from '@app/models/id.model';
import type { Paged } from '@app/models/reply-envelope.model';
import type { Vehicle } from '@app/models/vehicle.model';
import { ListPage } from '@app/pages/list-page';
import type { Reply } from '@app/services/service-base';
import { VehicleService } from '@app/services/vehicle.service';
import { SharedModule } from '@app/shared.module';
import { sameId } from '@app/utilities/replies';
import { OtherVehicleComponent } from '../other-vehicle/other-vehicle.component';
import { leftOf, VehicleRemovalService } from '../vehicle-removal.service';

/** All vehicles that the customer may park. The page around it starts its loads. */
@Component({
  selector: 'app-other-vehicles-tab',
  templateUrl: './other-vehicles-tab.component.html',
  styleUrl: './tab.scss',
  imports: [OtherVehicleComponent, SharedModule],
})
export class OtherVehiclesTabComponent extends ListPage<Vehicle> {
  private readonly vehicles = inject(VehicleService);
  private readonly removal = inject(VehicleRemovalService);

  @Output() readonly handleVehicleRemoved = new EventEmitter<Id>();
  readonly hints = [
    { title: 'vehicles.authorVehicle', text: 'vehicles.parkoraVehicelsAuthorizedMsg' },
    { title: 'vehicles.notAuthorizedVehicle', text: 'vehicles.parkoraVehicelsNotAuthorizedMsg' },
  ];
  isRemoving = false;

  override getAll(): Reply<Paged<Vehicle>> {
    return this.vehicles.getOwnedNotOwnedVehicles(this.activeFilter);
  }

  removeVehicle(vehicle: Vehicle): void {
    this.send('isRemoving', () => this.removal.remove(vehicle), {
      done: () => {
        this.entities = this.entities?.flatMap(other =>
          sameId(other.id, vehicle.id) ? leftOf(vehicle) : other,
        );
        this.removal.tellRemoved(vehicle);
        this.handleVehicleRemoved.emit(vehicle.id);
      },
    });
  }
}
