import { Component, inject } from '@angular/core';
import { VehicleComponent } from '@app/components/vehicle/vehicle.component';
import { SearchCriteria } from '@app/models/search-criteria.model';
import type { Vehicle } from '@app/models/vehicle.model';
import { BaseComponent } from '@app/pages/base.component';
import { VehicleService } from '@app/services/vehicle.service';
import { SharedModule } from '@app/shared.module';

/** Shows every way to draw and to choose a plate or a vehicle, with the vehicles of the signed-in account. */
@Component({
  selector: 'app-plates',
  templateUrl: './plates.page.html',
  imports: [SharedModule, VehicleComponent],
})
export class PlatesPage extends BaseComponent {
  private readonly vehicleService = inject(VehicleService);

  vehicles: Vehicle[] = [];
  layout = 'dashboard';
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
    const all = this.vehicleService.searchVehicles(SearchCriteria.all());
    this.load('vehicles', all, ({ items }) => (this.vehicles = items));
    super.ionViewWillEnter();
  }
}
