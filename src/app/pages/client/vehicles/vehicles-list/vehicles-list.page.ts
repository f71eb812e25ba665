import { Component, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import type { RefresherCustomEvent } from '@ionic/angular';
import { PaymentChoiceComponent } from '@app/components/payment-choice/payment-choice.component';
import { WalletsToPay } from '@app/components/payment-choice/wallets-to-pay';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { type VehicleAction, VehicleComponent } from '@app/components/vehicle/vehicle.component';
import { Steps } from '@app/enum/steps.enum';
import type { allVehiclesPayment } from '@app/models/payment.model';
import type { Paged } from '@app/models/reply-envelope.model';
import { SearchCriteria } from '@app/models/search-criteria.model';
import type { Vehicle, VehicleFilter } from '@app/models/vehicle.model';
import { ListPage } from '@app/pages/list-page';
import { StepperService } from '@app/services/core/stepper.service';
import type { Reply } from '@app/services/service-base';
import { VehicleService } from '@app/services/vehicle.service';
import { SharedModule } from '@app/shared.module';
import { hasDefaultWalletFor } from '@app/utilities/wallets';
import { holdRegistration, registrationFee } from '../../vehicle-register/registration-fee';

/** Registers all vehicles that still wait for it, in one payment. */
@Component({
  selector: 'app-vehicles-list',
  templateUrl: './vehicles-list.page.html',
  styleUrl: './vehicles-list.page.scss',
  imports: [PaymentChoiceComponent, SharedModule, StepFrameComponent, VehicleComponent],
})
export class VehiclesListPage extends ListPage<Vehicle, VehicleFilter> {
  private readonly vehicleService = inject(VehicleService);
  private readonly stepper = inject(StepperService);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);

  override customBackUrl = 'client/home';
  override activeFilter = new SearchCriteria<VehicleFilter>({ searchIsRegistered: false });
  readonly notMounted: VehicleAction[] = ['wallet', 'residentialPermit', 'limitedTermPermit', 'parking'];
  readonly wallets = new WalletsToPay();

  get vehicleIds(): allVehiclesPayment['vehicles'] {
    return (this.entities ?? []).map(({ id }) => id);
  }

  get walletRequiredBalance(): number {
    return registrationFee * this.vehicleIds.length;
  }

  override getAll(): Reply<Paged<Vehicle>> {
    return this.vehicleService.searchVehicles(this.activeFilter);
  }

  override ionViewWillEnter(): void {
    this.wallets.read();
    super.ionViewWillEnter();
  }

  override refresh(event: RefresherCustomEvent): void {
    this.wallets.read();
    super.refresh(event);
  }

  payByWallet(): void {
    this.openCheckout('general-payment', hasDefaultWalletFor);
  }

  payByCC(): void {
    this.openCheckout('credit-card-payment', holdRegistration);
  }

  viewLicense({ id }: Vehicle): void {
    void this.router.navigate(['vehicles/license-information', id], { relativeTo: this.route });
  }

  registerVehicle(vehicle: Vehicle): void {
    this.stepper.set(Steps.Vehicle, vehicle);
    void this.router.navigate(['vehicles', vehicle.id, 'register'], { relativeTo: this.route });
  }

  private openCheckout(checkout: string, isCovered: typeof holdRegistration): void {
    const payment: allVehiclesPayment = {
      vehicles: this.vehicleIds,
      ammount: this.walletRequiredBalance,
      walletHasEnoughBalacne: isCovered(this.walletRequiredBalance, this.wallets.list ?? []),
    };
    this.stepper.set(Steps.AllVehiclesToRegister, payment);
    void this.router.navigate([checkout, 'allVehicles'], { relativeTo: this.route });
  }
}
