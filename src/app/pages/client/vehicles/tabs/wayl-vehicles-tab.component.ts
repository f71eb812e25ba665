import { Component, inject, Input } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { of, switchMap } from 'rxjs';
import { VehicleComponent } from '@app/components/vehicle/vehicle.component';
import { WarningBarComponent } from '@app/components/warning-bar/warning-bar.component';
import { Steps } from '@app/enum/steps.enum';
import type { Id } from '@app/models/id.model';
import type { Paged } from '@app/models/reply-envelope.model';
import type { Vehicle, VehicleFilter } from '@app/models/vehicle.model';
import { ListPage } from '@app/pages/list-page';
import { StepperService } from '@app/services/core/stepper.service';
import type { Reply } from '@app/services/service-base';
import { VehicleService } from '@app/services/vehicle.service';
import { SharedModule } from '@app/shared.module';

/** The vehicles of the customer's traffic files. The page around it starts its loads. */
@Component({
  selector: 'app-wayl-vehicles-tab',
  templateUrl: './wayl-vehicles-tab.component.html',
  styleUrl: './tab.scss',
  imports: [SharedModule, VehicleComponent, WarningBarComponent],
})
export class WaylVehiclesTabComponent extends ListPage<Vehicle, VehicleFilter> {
  private readonly vehicles = inject(VehicleService);
  private readonly stepper = inject(StepperService);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);

  @Input() haveUnRegisteredVehicles?: boolean;

  override getAll(): Reply<Paged<Vehicle>> {
    const { searchFilters, pageNo } = this.activeFilter;
    return this.vehicles.searchVehicles(this.activeFilter).pipe(
      switchMap(reply => {
        const hasRegisteredAll =
          searchFilters.searchIsRegistered === false &&
          pageNo === 1 &&
          reply.isSuccess &&
          !this.getItemsFromResult(reply).length;
        if (!hasRegisteredAll) {
          return of(reply);
        }
        // Whoever has just registered the last vehicle must not read that there are none.
        this.clearFilters();
        return this.vehicles.searchVehicles(this.activeFilter);
      }),
    );
  }

  /** What was left to register is for the first look. Whoever has registered one of them wants to see it. */
  protected override readAnew(): void {
    if (this.entities && this.activeFilter.searchFilters.searchIsRegistered === false) {
      this.clearFilters();
    }
    super.readAnew();
  }

  registerAll(): void {
    this.open('all-vehicles-registeration');
  }

  viewLicense({ id }: Vehicle): void {
    this.open('license-information', id);
  }

  registerVehicle(vehicle: Vehicle): void {
    this.stepper.set(Steps.Vehicle, vehicle);
    this.open(vehicle.id, 'register');
  }

  /** Below the address of the vehicles screen. */
  private open(...path: Id[]): void {
    void this.router.navigate(path, { relativeTo: this.route });
  }
}
