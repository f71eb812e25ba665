import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { IonSearchbar } from '@ionic/angular/ion-searchbar';
import { NavController } from '@ionic/angular/nav-controller';
import { Steps } from '@app/enum/steps.enum';
import type { PlateFilter } from '@app/models/vehicle.model';
import { ListPage } from '@app/pages/list-page';
import { StepperService } from '@app/services/core/stepper.service';
import type { Reply } from '@app/services/service-base';
import { VehicleService } from '@app/services/vehicle.service';
import { SharedModule } from '@app/shared.module';
import { goBack } from '@app/utilities/go-back';
import { westernDigits } from '@app/utilities/western-digits';
import type { OrderedVehicle, SelectedOrder } from '../vehicle-order';

/** Picks the vehicle for one of the two places. */
@Component({
  selector: 'app-reorder-vehicles-select-list',
  templateUrl: './select-list.page.html',
  styleUrl: './select-list.page.scss',
  imports: [IonSearchbar, SharedModule],
})
export class ReorderVehiclesSelectListPage extends ListPage<OrderedVehicle, PlateFilter, OrderedVehicle[]> {
  private readonly vehicles = inject(VehicleService);
  private readonly stepper = inject(StepperService);
  private readonly navigation = inject(NavController);

  override readonly isWholeList = true;
  private readonly choice = this.needs<SelectedOrder>(
    Steps.SelectVehicleOrder,
    inject(Router).url.replace(/\/select.*/, ''),
  );
  readonly title =
    this.choice?.order === 2 ? 'vehiclesReorder.selectSecondVehicle' : 'vehiclesReorder.selectFirstVehicle';
  private searchText = '';

  override get isFiltered(): boolean {
    return !!this.searchText;
  }

  override getAll(): Reply<OrderedVehicle[]> {
    Object.assign(this.activeFilter, {
      pageSize: 500,
      searchFilters: {
        plateNumber: this.searchText,
        platePrefix: this.searchText,
        isExactSearchEnabled: false,
      },
    });
    return this.vehicles.getPlatesForReorder(this.activeFilter);
  }

  searchByPlatePrefix(text?: string | null): void {
    this.searchText = westernDigits(text ?? '');
    this.reload();
  }

  onVehicleClick(vehicle: OrderedVehicle): void {
    this.stepper.set(Steps.SelectVehicleOrder, { ...this.choice, vehicle });
    void goBack(this.navigation);
  }
}
