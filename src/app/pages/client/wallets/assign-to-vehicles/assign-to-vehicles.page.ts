import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { map } from 'rxjs';
import { WalletComponent } from '@app/components/wallet/wallet.component';
import { Steps } from '@app/enum/steps.enum';
import type { Id } from '@app/models/id.model';
import type { Paged } from '@app/models/reply-envelope.model';
import type { Vehicle, VehicleFilter } from '@app/models/vehicle.model';
import type { Wallet } from '@app/models/wallet.model';
import { ListPage } from '@app/pages/list-page';
import { orFound } from '@app/services/calls/lost-answers';
import { MessagesService } from '@app/services/core/messages.service';
import type { Reply } from '@app/services/service-base';
import { VehicleService } from '@app/services/vehicle.service';
import { WalletService } from '@app/services/wallet.service';
import { SharedModule } from '@app/shared.module';
import { goBack } from '@app/utilities/go-back';
import { sameId } from '@app/utilities/replies';

/** Links one wallet to several vehicles. */
@Component({
  selector: 'app-assign-to-vehicles',
  templateUrl: './assign-to-vehicles.page.html',
  imports: [SharedModule, WalletComponent],
})
export class AssignToVehiclesPage extends ListPage<Vehicle, VehicleFilter> {
  private readonly walletService = inject(WalletService);
  private readonly vehicleService = inject(VehicleService);
  private readonly messages = inject(MessagesService);
  private readonly navigation = inject(NavController);

  readonly walletCode = inject(ActivatedRoute).snapshot.paramMap.get('code');
  wallet = this.needs<Wallet>(Steps.AssignToVehicles, 'client/wallets', ({ code }) =>
    sameId(code, this.walletCode),
  );
  /** By their ids, since the list may be read anew. */
  private readonly ticked = new Set<Id>();
  isSaving = false;

  override ngOnInit(): void {
    this.load(
      'wallet',
      () => this.walletService.getAll(),
      wallets => (this.wallet = wallets.find(({ code }) => sameId(code, this.walletCode)) ?? this.wallet),
      { isFailureShown: () => true },
    );
    super.ngOnInit();
  }

  get hasLinkedVehicles(): boolean {
    return !!this.entities?.some(vehicle => this.isLinked(vehicle));
  }

  get canAssign(): boolean {
    return !!this.wallet && this.checkedIds.length > 0;
  }

  /** To this wallet already: a vehicle can get another wallet, but not none. */
  isLinked({ fyndoWalletCode, fyndoWalletToken }: Vehicle): boolean {
    return sameId(fyndoWalletCode, this.walletCode) && fyndoWalletToken === this.wallet?.token;
  }

  isChecked(vehicle: Vehicle): boolean {
    return this.isLinked(vehicle) || this.ticked.has(vehicle.id);
  }

  tick({ id }: Vehicle, isTicked: boolean): void {
    if (isTicked) {
      this.ticked.add(id);
    } else {
      this.ticked.delete(id);
    }
  }

  override getAll(): Reply<Paged<Vehicle>> {
    return this.vehicleService.searchVehicles(this.activeFilter);
  }

  assign(): void {
    const { wallet } = this;
    if (!wallet || !this.canAssign) {
      return;
    }
    const vehicleIds = this.checkedIds;
    // All are linked at once, so one tells of the others.
    const [anyNew = vehicleIds[0]] = this.newIds;
    const assignment = this.walletService
      .assignToVehicle({ walletToken: wallet.token, vehicleIds })
      .pipe(
        orFound<unknown>(() =>
          this.vehicleService.getById(anyNew).pipe(map(({ data }) => this.isLinked(data) || undefined)),
        ),
      );
    this.send('isSaving', assignment, {
      done: () => void this.messages.showSuccessToast('wallets.assignWalletToVehicleSuccess'),
      steer: () => void goBack(this.navigation),
    });
  }

  private get checkedIds(): Id[] {
    const listed = (this.entities ?? []).filter(vehicle => this.isChecked(vehicle));
    return [...new Set([...listed.map(({ id }) => id), ...this.newIds])];
  }

  /** To be linked by this change. Some may stand further down than the list reaches since a pull. */
  private get newIds(): Id[] {
    const { entities = [], numberOfRecords = 0 } = this;
    return [...this.ticked].filter(id => {
      const listed = entities.find(vehicle => vehicle.id === id);
      return listed ? !this.isLinked(listed) : entities.length < numberOfRecords;
    });
  }
}
