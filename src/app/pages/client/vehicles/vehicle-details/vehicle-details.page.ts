import { Component, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { OwnerDetailsComponent } from '@app/components/owner-details/owner-details.component';
import { VehicleLinks } from '@app/components/vehicle/vehicle-links';
import { VehicleComponent } from '@app/components/vehicle/vehicle.component';
import { WalletComponent } from '@app/components/wallet/wallet.component';
import { Steps } from '@app/enum/steps.enum';
import type { Vehicle, VehicleDetails } from '@app/models/vehicle.model';
import type { Wallet } from '@app/models/wallet.model';
import { BaseComponent } from '@app/pages/base.component';
import { type ListState, stateAfter } from '@app/services/calls/outcome';
import { StepperService } from '@app/services/core/stepper.service';
import { VehicleService } from '@app/services/vehicle.service';
import { WalletService } from '@app/services/wallet.service';
import { SharedModule } from '@app/shared.module';
import { goBack } from '@app/utilities/go-back';
import { sameId } from '@app/utilities/replies';
import { ownershipOf, withListed } from '@app/utilities/vehicles';
import { OtherVehicleComponent } from '../other-vehicle/other-vehicle.component';
import { VehicleRemovalService } from '../vehicle-removal.service';
import { VehicleTotalsComponent } from './vehicle-totals.component';

/** One vehicle with its tolls and fines, its owner, and the wallet that pays for it. */
@Component({
  selector: 'app-vehicle-details',
  templateUrl: './vehicle-details.page.html',
  imports: [
    OtherVehicleComponent,
    OwnerDetailsComponent,
    SharedModule,
    VehicleComponent,
    VehicleTotalsComponent,
    WalletComponent,
  ],
})
export class VehicleDetailsPage extends BaseComponent {
  private readonly vehicleService = inject(VehicleService);
  private readonly walletService = inject(WalletService);
  private readonly removal = inject(VehicleRemovalService);
  private readonly stepper = inject(StepperService);
  private readonly navigation = inject(NavController);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);

  readonly vehicleId = this.route.snapshot.paramMap.get('vehicleId');
  vehicle = inject(VehicleLinks).handedOver(this.vehicleId);
  state: ListState = 'none';
  vehicleDetails?: VehicleDetails;
  wallets?: Wallet[];
  walletsState: ListState = 'none';
  isRemoving = false;

  get isOwn(): boolean {
    return !!this.vehicle && ownershipOf(this.vehicle).label === 'vehicles.ownedVehicle';
  }

  get canRegister(): boolean {
    return this.isOwn && !this.vehicle?.isRegistered;
  }

  get wallet(): Wallet | undefined {
    return this.wallets?.find(({ code }) => sameId(code, this.vehicle?.fyndoWalletCode));
  }

  override ionViewWillEnter(): void {
    this.readVehicle();
    this.readWallets();
    super.ionViewWillEnter();
  }

  registerVehicle(vehicle: Vehicle): void {
    this.stepper.set(Steps.Vehicle, vehicle);
    this.open('register');
  }

  viewLicense(): void {
    this.open('license-information');
  }

  removeVehicle(vehicle: Vehicle): void {
    this.send('isRemoving', () => this.removal.remove(vehicle), {
      done: () => this.removal.tellRemoved(vehicle),
      steer: () => void goBack(this.navigation),
    });
  }

  private open(path: string): void {
    void this.router.navigate([path], { relativeTo: this.route });
  }

  private readVehicle(): void {
    const { vehicleId } = this;
    if (!vehicleId) {
      return;
    }
    this.load(
      'vehicle',
      () => {
        this.state = 'loading';
        return this.vehicleService.getById(vehicleId);
      },
      vehicle => (this.vehicle = withListed(vehicle, this.vehicle)),
      { isFailureShown: () => !this.vehicle, ended: how => (this.state = stateAfter(how)) },
    );
  }

  private readWallets(): void {
    this.load(
      'wallets',
      () => {
        this.walletsState = 'loading';
        return this.walletService.getAll();
      },
      wallets => (this.wallets = wallets),
      { isFailureShown: () => !this.wallet, ended: how => (this.walletsState = stateAfter(how)) },
    );
  }
}
