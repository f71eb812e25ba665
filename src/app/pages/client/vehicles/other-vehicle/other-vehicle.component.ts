import { booleanAttribute, Component, EventEmitter, inject, Input, Output } from '@angular/core';
import { Router } from '@angular/router';
import { ParkingBoxComponent } from '@app/components/parking-box/parking-box.component';
import { VehicleFrameComponent } from '@app/components/vehicle/vehicle-frame.component';
import { type VehicleLink, VehicleLinks } from '@app/components/vehicle/vehicle-links';
import type { RemovalChoice, Vehicle } from '@app/models/vehicle.model';
import { OverlayService, type SheetAction } from '@app/services/core/overlay.service';
import { type Ownership, ownershipOf, vehicleName } from '@app/utilities/vehicles';
import { ConfirmRemoveVehicleComponent } from './confirm-remove-vehicle.component';

type ParkingAction = Extract<
  VehicleLink,
  'details' | 'wallet' | 'residentialPermit' | 'limitedTermPermit' | 'parking'
>;

const actions: SheetAction<ParkingAction | 'remove'>[] = [
  { action: 'details', text: 'vehicles.vehicleDetails', icon: 'car-outline' },
  { action: 'wallet', text: 'vehicles.assignWallet', icon: 'wallet-outline' },
  { action: 'residentialPermit', text: 'vehicles.issueParkingPermit', icon: 'home-outline' },
  { action: 'limitedTermPermit', text: 'vehicles.issueLimitedTermPermit', icon: 'document-text-outline' },
  { action: 'parking', text: 'vehicles.purchaseTicket', icon: 'ticket-outline' },
  { action: 'remove', text: 'otherVehicles.remove', icon: 'trash-outline' },
];

/** A vehicle that the customer may park, their own or somebody else's. Its host removes it. */
@Component({
  selector: 'app-other-vehicle',
  templateUrl: './other-vehicle.component.html',
  styles: `
    :host {
      display: block;
    }
    app-parking-box {
      display: block;
      margin-block-start: 14px;
    }
  `,
  imports: [ParkingBoxComponent, VehicleFrameComponent],
})
export class OtherVehicleComponent {
  private readonly router = inject(Router);
  private readonly links = inject(VehicleLinks);
  private readonly overlays = inject(OverlayService);

  @Input({ required: true }) vehicle!: Vehicle;
  @Input({ transform: booleanAttribute }) showActions = false;
  @Input({ alias: 'is-details', transform: booleanAttribute }) isDetails = false;
  /** Somebody else's vehicle that was added with the owner's code. */
  @Output() readonly remove = new EventEmitter<Vehicle>();
  /** One that was added without the owner, with the links that shall go. */
  @Output() readonly removeExternal = new EventEmitter<Vehicle & RemovalChoice>();

  get ownership(): Ownership {
    return ownershipOf(this.vehicle);
  }

  openDetails(): void {
    void this.links.open('details', this.vehicle);
  }

  async selectAction(): Promise<void> {
    const picked = await this.overlays.openActions(
      vehicleName(this.vehicle),
      actions.filter(({ action }) => this.offers(action)),
    );
    if (picked === 'remove') {
      await this.askForRemoval();
    } else if (picked) {
      await this.links.open(picked, this.vehicle);
    }
  }

  private offers(action: ParkingAction | 'remove'): boolean {
    switch (action) {
      case 'details':
        return !this.router.url.includes('details');
      case 'residentialPermit':
      case 'limitedTermPermit':
        return this.ownership.offersPermits;
      case 'remove':
        return this.ownership.removal !== 'none';
      default:
        return true;
    }
  }

  private async askForRemoval(): Promise<void> {
    const { vehicle } = this;
    const { removal } = this.ownership;
    if (removal === 'removeOtherVehicle') {
      this.remove.emit(vehicle);
      return;
    }
    const choice: RemovalChoice | undefined =
      removal === 'choose'
        ? await this.overlays.openModal<RemovalChoice>({
            component: ConfirmRemoveVehicleComponent,
            cssClass: 'remove-external-vehicle-component-popup',
          })
        : { isRemoveDelegatedOwners: false, isRemovePublicDelegatedOwners: true };
    if (choice) {
      this.removeExternal.emit({ ...vehicle, ...choice });
    }
  }
}
