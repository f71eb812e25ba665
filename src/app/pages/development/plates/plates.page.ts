import { Component, inject } from '@angular/core';
import { MakeLogoComponent } from '@app/components/make-logo/make-logo.component';
import { PlateEntryComponent } from '@app/components/plate-entry/plate-entry.component';
import {
  ExternalVehiclesPopupComponent,
  ParkoraPlatePopupComponent,
  VehiclePlatePopupComponent,
} from '@app/components/vehicle-field/vehicle-popups.component';
import { VehicleComponent } from '@app/components/vehicle/vehicle.component';
import { VehicleMakeModal } from '@app/modals/vehicle-make/vehicle-make.modal';
import type { Id } from '@app/models/id.model';
import type { Lookup } from '@app/models/lookup.model';
import type { OtherVehicle } from '@app/models/other-vehicle.model';
import { SearchCriteria } from '@app/models/search-criteria.model';
import type { Vehicle, VehiclePlate } from '@app/models/vehicle.model';
import { BaseComponent } from '@app/pages/base.component';
import { type ListState, stateAfter } from '@app/services/calls/outcome';
import { OverlayService } from '@app/services/core/overlay.service';
import { VehicleService } from '@app/services/vehicle.service';
import { SharedModule } from '@app/shared.module';

/** Shows every way to draw and to choose a plate or a vehicle, with the vehicles of the signed-in account. */
@Component({
  selector: 'app-plates',
  templateUrl: './plates.page.html',
  imports: [
    ExternalVehiclesPopupComponent,
    MakeLogoComponent,
    ParkoraPlatePopupComponent,
    PlateEntryComponent,
    SharedModule,
    VehicleComponent,
    VehiclePlatePopupComponent,
  ],
})
export class PlatesPage extends BaseComponent {
  private readonly vehicleService = inject(VehicleService);
  private readonly overlays = inject(OverlayService);

  section = 'cards';
  layout = 'dashboard';
  vehicles?: Vehicle[];
  allPlates?: VehiclePlate[];
  parkingPlates?: VehiclePlate[];
  parkingState: ListState = 'none';
  makes: Lookup[] = [];
  vehicleId?: Id;
  plate?: VehiclePlate;
  parkingId?: Id;
  make?: Lookup;
  record: OtherVehicle = {};

  readonly plates = [
    ['ABU_DHABI', 'Abu Dhabi', 'Private', '12', '48213'],
    ['ABU_DHABI', 'أبوظبي', 'خصوصي', '50', '5'],
    ['DUBAI', 'Dubai', 'Private', 'AA', '30452'],
    ['SHARJAH', 'Sharjah', 'Commercial', '3', '20871'],
    ['AJMAN', 'Ajman', 'Taxi', 'B', '771'],
    ['UMM_AL_QUWAIN', 'Umm Al Quwain', 'Motorcycle', 'C', '1290'],
    ['RAS_AL_KHAIMAH', 'Ras Al Khaimah', 'Motorcycle', 'N', '12345678'],
    ['FUJAIRAH', 'Fujairah', 'Classic', 'Orange', '6125'],
    ['CIVIL_DEFENCE', 'الدفاع المدني', 'تجاري', 'برتقالي', '99'],
    ['', '', '', '', ''],
  ].map(([code, source, kind, prefix, number]) => ({
    code: code && `UTS_VEHICLE_PLATE_SOURCE_${code}`,
    source,
    kind,
    prefix,
    number,
  }));

  override ionViewWillEnter(): void {
    this.loadLists();
    super.ionViewWillEnter();
  }

  loadLists(): void {
    const all = { searchFilters: {} };
    const { vehicleService: service } = this;
    this.load(
      'vehicles',
      service.searchVehicles(SearchCriteria.all()),
      ({ items }) => (this.vehicles = items),
    );
    this.load('all', service.getAllPlatesWithNotOwned(all), plates => (this.allPlates = plates));
    this.loadParkingPlates();
    this.load('makes', service.getVehicleMake(), makes => (this.makes = makes));
  }

  loadParkingPlates(): void {
    this.parkingState = 'loading';
    this.load(
      'parking',
      this.vehicleService.getAllPlates({ searchFilters: {} }),
      plates => (this.parkingPlates = plates),
      { isFailureShown: () => true, ended: how => (this.parkingState = stateAfter(how)) },
    );
  }

  async chooseMake(): Promise<void> {
    const make = await this.overlays.openModal<Lookup>({
      component: VehicleMakeModal,
      componentProps: {
        vehicleMakes: this.makes,
        selectedVehicleMake: this.make,
        title: this.translateService.instant('fines.make'),
      },
      cssClass: 'vehicle-plate-component-popup',
    });
    this.make = make ?? this.make;
  }
}
