import { Component, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { WalletComponent } from '@app/components/wallet/wallet.component';
import { SearchCriteria } from '@app/models/search-criteria.model';
import type { Wallet } from '@app/models/wallet.model';
import { ListPage } from '@app/pages/list-page';
import type { Reply } from '@app/services/service-base';
import { VehicleService } from '@app/services/vehicle.service';
import { WalletService } from '@app/services/wallet.service';
import { SharedModule } from '@app/shared.module';

/** The user's toll wallets, disabled ones too. */
@Component({
  selector: 'app-wallets',
  templateUrl: './wallets.page.html',
  imports: [SharedModule, WalletComponent],
})
export class WalletsPage extends ListPage<Wallet, object, Wallet[]> {
  private readonly walletService = inject(WalletService);
  private readonly vehicleService = inject(VehicleService);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);

  override customBackUrl = 'client/home';
  override readonly isWholeList = true;
  readonly hideMenuButton = this.router.url.includes('home');
  vehiclesCount = 0;

  /** Each vehicle can have a wallet of its own, and no more. */
  get canAddMore(): boolean {
    return !!this.entities && this.vehiclesCount > 1 && this.vehiclesCount > this.entities.length;
  }

  override ionViewWillEnter(): void {
    this.getAllVehicles();
    super.ionViewWillEnter();
  }

  override getAll(): Reply<Wallet[]> {
    return this.walletService.getAll();
  }

  create(): void {
    void this.router.navigate(['manage'], { relativeTo: this.route });
  }

  private getAllVehicles(): void {
    this.load(
      'vehicles',
      this.vehicleService.searchVehicles(new SearchCriteria()),
      ({ totalCount }) => (this.vehiclesCount = totalCount),
    );
  }
}
