import { Component, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { ParkoraPlatePopupComponent } from '@app/components/vehicle-field/vehicle-popups.component';
import { VehicleLinks } from '@app/components/vehicle/vehicle-links';
import { Steps } from '@app/enum/steps.enum';
import type { Id } from '@app/models/id.model';
import type { Permit, PermitFilter } from '@app/models/permit.model';
import type { Paged } from '@app/models/reply-envelope.model';
import type { Vehicle, VehiclePlate } from '@app/models/vehicle.model';
import { ListPage } from '@app/pages/list-page';
import { type ListState, stateAfter } from '@app/services/calls/outcome';
import { StepperService } from '@app/services/core/stepper.service';
import { ParkoraService } from '@app/services/parkora.service';
import type { Reply } from '@app/services/service-base';
import { VehicleService } from '@app/services/vehicle.service';
import { SharedModule } from '@app/shared.module';
import { goBack } from '@app/utilities/go-back';
import { withListed } from '@app/utilities/vehicles';
import { PermitCardComponent } from './permit-card/permit-card.component';

/** All parking permits of the user, or those of the vehicle that the address names. */
@Component({
  selector: 'app-permits',
  templateUrl: './permits.page.html',
  imports: [ParkoraPlatePopupComponent, PermitCardComponent, SharedModule, StepFrameComponent],
})
export class PermitsPage extends ListPage<Permit, PermitFilter> {
  private readonly parkora = inject(ParkoraService);
  private readonly vehicleService = inject(VehicleService);
  private readonly links = inject(VehicleLinks);
  private readonly stepper = inject(StepperService);
  private readonly navigation = inject(NavController);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);

  readonly isFromVehicles = this.router.url.includes('vehicles');
  override customBackUrl = this.isFromVehicles ? undefined : 'client/home';
  /** That of the address, or the one picked in the filter panel. */
  vehicleId?: Id;
  vehicle?: Vehicle;
  vheiclePlates?: VehiclePlate[];
  platesState: ListState = 'none';
  /** The page of the vehicle's card. By the time of the way back the key may tell that of another one. */
  private readonly source = this.stepper.get<string>(Steps.IssuePermitPageSource);

  constructor() {
    super();
    this.stepper.set(Steps.PermitDetails);
  }

  override ngOnInit(): void {
    if (this.isFromVehicles) {
      this.showVehicle(this.route.snapshot.paramMap.get('vehicleId') ?? '');
    }
    super.ngOnInit();
  }

  override getAll(): Reply<Paged<Permit>> {
    return this.parkora.searchPermits(this.activeFilter);
  }

  protected override idOf({ permitNum }: Permit): string {
    return permitNum;
  }

  goBack(): void {
    void (this.source ? this.navigation.navigateBack(this.source) : goBack(this.navigation));
  }

  override openFilters(): void {
    super.openFilters();
    if (this.showFilter) {
      this.loadPlates();
    }
  }

  loadPlates(): void {
    this.load(
      'plates',
      () => {
        this.platesState = 'loading';
        return this.vehicleService.getAllPlates({ searchFilters: {} });
      },
      plates => (this.vheiclePlates = plates),
      { ended: how => (this.platesState = stateAfter(how)) },
    );
  }

  override search(): void {
    if (this.vehicleId) {
      this.filter.searchFilters.vehicleId = this.vehicleId;
      super.search();
    }
  }

  override clearFilters(): void {
    this.vehicleId = undefined;
    super.clearFilters();
  }

  renewPermit(permit: Permit): void {
    this.stepper.set(Steps.PermitToRenew, permit);
    this.open('renew-permit/permit-number', permit.permitNum);
  }

  openAction(action: string, permit: Permit): void {
    this.stepper.set(Steps.PermitDetails, permit);
    this.open(action);
  }

  issueParkingPermit(): void {
    this.issue('issue-parking-permit', 'permit-type', Steps.PermitCharges);
  }

  issueLimitedTermPermit(): void {
    this.issue('issue-limited-term-permit', 'permit-details', Steps.LimitedTermPermitCharges);
  }

  /** The first step asks for the vehicle, which a vehicle's own list knows. */
  private issue(wizard: string, secondStep: string, charges: Steps): void {
    if (this.vehicle) {
      this.stepper.set(Steps.IssueParkoraPermitVehicle, this.vehicle);
      this.stepper.set(charges);
      this.open(wizard, secondStep);
    } else {
      this.open(wizard);
    }
  }

  private showVehicle(vehicleId: string): void {
    this.vehicleId = vehicleId;
    this.activeFilter.searchFilters.vehicleId = vehicleId;
    this.usualFilters.vehicleId = vehicleId;
    const listed = this.links.handedOver(vehicleId);
    this.load(
      'vehicle',
      this.vehicleService.getById(vehicleId),
      vehicle => (this.vehicle = withListed(vehicle, listed)),
      { isFailureShown: () => true },
    );
  }

  private open(...path: string[]): void {
    void this.router.navigate(path, { relativeTo: this.route });
  }
}
