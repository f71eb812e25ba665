import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { map } from 'rxjs';
import { VehicleComponent } from '@app/components/vehicle/vehicle.component';
import { WalletFieldComponent } from '@app/components/wallet-field/wallet-field.component';
import { Steps } from '@app/enum/steps.enum';
import type { Vehicle } from '@app/models/vehicle.model';
import type { AssignWallet, Wallet } from '@app/models/wallet.model';
import { BaseComponent } from '@app/pages/base.component';
import { orFound } from '@app/services/calls/lost-answers';
import { type ListState, stateAfter } from '@app/services/calls/outcome';
import { MessagesService } from '@app/services/core/messages.service';
import type { Reply } from '@app/services/service-base';
import { VehicleService } from '@app/services/vehicle.service';
import { WalletService } from '@app/services/wallet.service';
import { SharedModule } from '@app/shared.module';
import { goBack } from '@app/utilities/go-back';
import { sameId } from '@app/utilities/replies';
import { ownershipOf, withListed } from '@app/utilities/vehicles';
import { activeWallets, walletOf } from '@app/utilities/wallets';

/** Lets another wallet pay for a vehicle. */
@Component({
  selector: 'app-assign-wallet',
  templateUrl: './assign-wallet.page.html',
  imports: [SharedModule, VehicleComponent, WalletFieldComponent],
})
export class AssignWalletPage extends BaseComponent {
  private readonly walletService = inject(WalletService);
  private readonly vehicleService = inject(VehicleService);
  private readonly messages = inject(MessagesService);
  private readonly navigation = inject(NavController);

  private readonly vehicleId = inject(ActivatedRoute).snapshot.paramMap.get('vehicleId') ?? '';
  vehicle = this.needs<Vehicle>(Steps.AssignWallet, 'client/vehicles', ({ id }) =>
    sameId(id, this.vehicleId),
  );
  picked?: string;
  wallets?: Wallet[];
  state: ListState = 'none';
  isSaving = false;

  get walletToken(): string | undefined {
    const { picked, vehicle, wallets = [] } = this;
    return picked ?? (vehicle && walletOf(vehicle, wallets)?.token);
  }

  /** None while the vehicle's wallet is a disabled one and no other has been picked. */
  get chosenWallet(): Wallet | undefined {
    return activeWallets(this.wallets ?? []).find(({ token }) => token === this.walletToken);
  }

  override ionViewWillEnter(): void {
    if (this.vehicle) {
      this.readVehicle();
    }
    this.getAllWallets();
    super.ionViewWillEnter();
  }

  changeWallet(): void {
    const { vehicle, chosenWallet: wallet } = this;
    if (!vehicle || !wallet) {
      return;
    }
    this.send('isSaving', this.assign(vehicle, wallet), {
      done: () => void this.messages.showSuccessToast('vehicles.walletChangedSuccess'),
      steer: () => void goBack(this.navigation),
    });
  }

  private assign(vehicle: Vehicle, { token, code }: Wallet): Reply {
    const assignment: AssignWallet = { walletToken: token, vehicleIds: [this.vehicleId] };
    const { walletChange } = ownershipOf(vehicle);
    const call =
      walletChange === 'assignToVehicle'
        ? this.walletService.assignToVehicle(assignment)
        : this.vehicleService[walletChange](assignment);
    return call.pipe(
      orFound<unknown>(() =>
        this.vehicleService
          .getById(this.vehicleId)
          .pipe(map(({ data }) => (sameId(data?.fyndoWalletCode, code) ? data : undefined))),
      ),
    );
  }

  /** Another tab may have changed its wallet since it was handed over. */
  private readVehicle(): void {
    this.load(
      'vehicle',
      () => this.vehicleService.getById(this.vehicleId),
      vehicle => (this.vehicle = withListed(vehicle, this.vehicle)),
    );
  }

  private getAllWallets(): void {
    this.load(
      'wallets',
      () => {
        this.state = 'loading';
        return this.walletService.getAll();
      },
      wallets => (this.wallets = wallets),
      { isFailureShown: () => !this.wallets, ended: how => (this.state = stateAfter(how)) },
    );
  }
}
