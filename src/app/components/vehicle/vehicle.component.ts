import {
  booleanAttribute,
  Component,
  EventEmitter,
  inject,
  Input,
  type OnChanges,
  Output,
  type SimpleChanges,
} from '@angular/core';
import { Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { ParkingBoxComponent } from '@app/components/parking-box/parking-box.component';
import { InterceptorEnums } from '@app/enum/interceptor.enum';
import { SearchCriteria } from '@app/models/search-criteria.model';
import type { Vehicle, VehicleDetails } from '@app/models/vehicle.model';
import { BackEndCalls } from '@app/services/calls/back-end-calls';
import { AuthenticationService } from '@app/services/core/authentication.service';
import { MessagesService } from '@app/services/core/messages.service';
import { OverlayService, type SheetAction } from '@app/services/core/overlay.service';
import { VehicleService } from '@app/services/vehicle.service';
import { SharedModule } from '@app/shared.module';
import { sameId } from '@app/utilities/replies';
import { orderInEffect, vehicleName } from '@app/utilities/vehicles';
import { VehicleFrameComponent } from './vehicle-frame.component';
import { type VehicleLink, VehicleLinks } from './vehicle-links';

/** What the card's sheet offers; all but "permits", which stands in the parking box. */
export type VehicleAction = Exclude<VehicleLink, 'permits'> | 'register' | 'license';

const actions: SheetAction<VehicleAction>[] = [
  { action: 'register', text: 'vehicles.registerAction', icon: 'lock-closed-outline' },
  { action: 'transactions', text: 'vehicles.transactions', icon: 'swap-horizontal-outline' },
  { action: 'details', text: 'vehicles.vehicleDetails', icon: 'car-outline' },
  { action: 'license', text: 'vehicles.viewLicense', icon: 'folder-outline' },
  { action: 'residentialPermit', text: 'vehicles.issueParkingPermit', icon: 'home-outline' },
  { action: 'limitedTermPermit', text: 'vehicles.issueLimitedTermPermit', icon: 'document-text-outline' },
  { action: 'parking', text: 'vehicles.purchaseTicket', icon: 'ticket-outline' },
  { action: 'wallet', text: 'vehicles.assignWallet', icon: 'wallet-outline' },
  { action: 'payments', text: 'vehicles.payments', icon: 'cash-outline' },
];

/** A vehicle of the toll account: what it is, its toll and parking state, and the way to all that can be done with it. */
@Component({
  selector: 'app-vehicle',
  templateUrl: './vehicle.component.html',
  styleUrl: './vehicle.component.scss',
  imports: [ParkingBoxComponent, SharedModule, VehicleFrameComponent],
})
export class VehicleComponent implements OnChanges {
  private readonly router = inject(Router);
  private readonly links = inject(VehicleLinks);
  private readonly vehicleService = inject(VehicleService);
  private readonly authentication = inject(AuthenticationService);
  private readonly messages = inject(MessagesService);
  private readonly translate = inject(TranslateService);
  private readonly overlays = inject(OverlayService);
  private readonly calls = new BackEndCalls(this);
  protected readonly vehicleName = vehicleName;

  @Input({ transform: (vehicle: Vehicle | null | undefined) => vehicle ?? ({} as Vehicle) }) vehicle =
    {} as Vehicle;
  @Input({ alias: 'showActions', transform: booleanAttribute }) showActionButton = false;
  @Input({ alias: 'show-register-button', transform: booleanAttribute }) showRegisterButton = true;
  @Input({ alias: 'show-statistics', transform: booleanAttribute }) showStatistics = true;
  @Input({ alias: 'can-go-to-details', transform: booleanAttribute }) canGoToDetails = true;
  @Input({ alias: 'is-dashboard', transform: booleanAttribute }) isDashboard = false;
  @Input({ alias: 'hide-details', transform: booleanAttribute }) isDetailsHidden = false;
  @Input({ alias: 'hide-Wayl-Parkora-Boxes', transform: booleanAttribute }) isWaylParkoraBoxesHidden = false;
  @Input({ alias: 'is-details', transform: booleanAttribute }) isDetailsPage = false;
  /** What this page doesn't mount. */
  @Input('without-actions') withoutActions: VehicleAction[] = [];
  // Hosts bind these two; the card shows nothing from them.
  @Input('has-multiple-wallet') hasMultipleWallet?: boolean;
  @Input('show-order') showOrder: boolean | string = true;

  @Output() readonly register = new EventEmitter<Vehicle>();
  @Output('view-license') readonly viewLicense = new EventEmitter<Vehicle>();
  @Output() readonly statistics = new EventEmitter<VehicleDetails>();

  vehicleDetails?: VehicleDetails;

  get vehicleOrder(): number | null | undefined {
    return orderInEffect(this.vehicle);
  }

  /** A tap on plate and facts opens the vehicle's details. */
  get isLink(): boolean {
    return this.canGoToDetails && !this.isDetailsPage && !!this.vehicle.id;
  }

  ngOnChanges({ vehicle }: SimpleChanges): void {
    const before: Vehicle | undefined = vehicle?.previousValue;
    const isOther = !!vehicle && !sameId(before?.id, this.vehicle.id);
    if (isOther) {
      this.calls.drop('statistics');
      this.vehicleDetails = undefined;
    }
    // The caps depend on the vehicle's place.
    const isMoved = !!before && before.currentOrder !== this.vehicle.currentOrder;
    if ((isOther || isMoved) && this.vehicle.id && this.showStatistics) {
      this.getStatistics();
    }
  }

  async selectAction(): Promise<void> {
    const picked = await this.overlays.openActions(
      vehicleName(this.vehicle),
      actions.filter(({ action }) => this.offers(action)),
    );
    if (picked) {
      this.start(picked);
    }
  }

  vehicleDetailsPage(): void {
    if (!this.canGoToDetails) {
      return;
    }
    if (sameId(this.vehicle.ownerId, this.authentication.getUserProfile()?.userId)) {
      void this.links.open('details', this.vehicle);
    } else {
      void this.messages.showErrorToast('vehicles.notOwner');
    }
  }

  onRegister(): void {
    if (!this.vehicle.isRegistered) {
      this.register.emit(this.vehicle);
    }
  }

  private offers(action: VehicleAction): boolean {
    if (this.withoutActions.includes(action)) {
      return false;
    }
    switch (action) {
      case 'register':
        return !this.vehicle.isRegistered;
      case 'payments':
        return this.vehicle.isRegistered;
      case 'details':
        return this.canGoToDetails && !this.router.url.includes('details');
      default:
        return true;
    }
  }

  private start(action: VehicleAction): void {
    switch (action) {
      case 'register':
        return this.onRegister();
      case 'license':
        return this.viewLicense.emit(this.vehicle);
      case 'details':
        return this.vehicleDetailsPage();
      default:
        void this.links.open(action, this.vehicle);
    }
  }

  private getStatistics(): void {
    this.calls.load(
      'statistics',
      () => {
        const { id, fyndoWalletToken, currentOrder } = this.vehicle;
        const criteria = new SearchCriteria({
          vehicleId: id,
          fyndoWalletToken,
          vehicleCurrentOrder: currentOrder,
        });
        return this.vehicleService.getStatistics(
          criteria,
          ['statisticsId'],
          [InterceptorEnums.IgnoreSpinner],
        );
      },
      details => {
        this.vehicleDetails = details;
        this.statistics.emit(details);
      },
    );
  }
}
