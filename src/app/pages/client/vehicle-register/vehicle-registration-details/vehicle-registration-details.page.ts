import { Component, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { OwnerDetailsComponent } from '@app/components/owner-details/owner-details.component';
import { PaymentChoiceComponent } from '@app/components/payment-choice/payment-choice.component';
import { WalletsToPay } from '@app/components/payment-choice/wallets-to-pay';
import { VehicleLinks } from '@app/components/vehicle/vehicle-links';
import { VehicleComponent } from '@app/components/vehicle/vehicle.component';
import { Steps } from '@app/enum/steps.enum';
import type { VehiclePayment } from '@app/models/payment.model';
import type { Vehicle } from '@app/models/vehicle.model';
import { BaseComponent } from '@app/pages/base.component';
import { type ListState, stateAfter } from '@app/services/calls/outcome';
import { StepperService } from '@app/services/core/stepper.service';
import { VehicleService } from '@app/services/vehicle.service';
import { SharedModule } from '@app/shared.module';
import { withListed } from '@app/utilities/vehicles';
import { hasDefaultWalletFor } from '@app/utilities/wallets';
import { registrationFee } from '../registration-fee';

/** Registers one vehicle for the toll. */
@Component({
  selector: 'app-vehicle-registration-details',
  templateUrl: './vehicle-registration-details.page.html',
  imports: [OwnerDetailsComponent, PaymentChoiceComponent, SharedModule, VehicleComponent],
})
export class VehicleRegistrationDetailsPage extends BaseComponent {
  private readonly vehicleService = inject(VehicleService);
  private readonly stepper = inject(StepperService);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);

  override customBackUrl = this.router.url.includes('home') ? 'client/home' : 'client/vehicles';
  private readonly vehicleId = this.route.snapshot.paramMap.get('vehicleId') ?? '';
  vehicle = inject(VehicleLinks).handedOver(this.vehicleId);
  readonly hideMenuButton = !!this.vehicle;
  state: ListState = 'none';
  readonly wallets = new WalletsToPay();

  get isFirstTimeRegistration(): boolean {
    return !this.vehicle?.registrationDate;
  }

  /** A first registration comes with a top-up of the same amount. */
  get walletRequiredBalance(): number {
    return this.isFirstTimeRegistration ? 2 * registrationFee : registrationFee;
  }

  override ionViewWillEnter(): void {
    this.getVehicle();
    this.getVehicleRegistrationFees();
    this.wallets.read();
    super.ionViewWillEnter();
  }

  payByWallet(vehicle: Vehicle): void {
    this.openCheckout('general-payment', vehicle, this.walletRequiredBalance);
  }

  /** The card pays for a top-up only when the default wallet couldn't pay the fee itself. */
  payByCreditCard(vehicle: Vehicle): void {
    this.openCheckout('credit-card-payment', vehicle, registrationFee);
  }

  private openCheckout(checkout: string, vehicle: Vehicle, balance: number): void {
    const payment: VehiclePayment = {
      Id: vehicle.id,
      isFirstTimeRegistration: this.isFirstTimeRegistration,
      walletHasEnoughBalacne: hasDefaultWalletFor(balance, this.wallets.list ?? []),
    };
    this.stepper.set(Steps.PayVehicle, payment);
    this.stepper.set(Steps.Vehicle, vehicle);
    void this.router.navigate([checkout, 'vehicle'], { relativeTo: this.route });
  }

  private getVehicle(): void {
    this.load(
      'vehicle',
      () => {
        // Only the first read holds the user up.
        this.state = this.state === 'loaded' ? 'loaded' : 'loading';
        return this.vehicleService.getById(this.vehicleId);
      },
      vehicle => (this.vehicle = withListed(vehicle, this.vehicle)),
      { isFailureShown: () => !this.vehicle, ended: how => (this.state = stateAfter(how)) },
    );
  }

  /** The checkouts show them. Here only a refusal matters, which is told before anybody pays. */
  private getVehicleRegistrationFees(): void {
    this.load(
      'fees',
      () => this.vehicleService.getRegistrationFees(),
      () => undefined,
      {
        isFailureShown: () => true,
      },
    );
  }
}
