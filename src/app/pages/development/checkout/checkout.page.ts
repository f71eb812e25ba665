import { Component, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { ResultBoxComponent } from '@app/components/result-box/result-box.component';
import { Steps } from '@app/enum/steps.enum';
import type { VehiclePayment } from '@app/models/payment.model';
import { SearchCriteria } from '@app/models/search-criteria.model';
import type { Vehicle } from '@app/models/vehicle.model';
import { BaseComponent } from '@app/pages/base.component';
import { StepperService } from '@app/services/core/stepper.service';
import { VehicleService } from '@app/services/vehicle.service';
import { SharedModule } from '@app/shared.module';

/** Opens the checkouts with the vehicles that the signed-in account has to register. */
@Component({
  selector: 'app-checkouts',
  template: `
    <ion-content class="ion-padding">
      @for (name of names; track name) {
        <ion-button expand="block" (click)="open('general-payment', name)">{{ name }} by wallet</ion-button>
        <ion-button expand="block" (click)="open('credit-card-payment', name)">{{ name }} by card</ion-button>
      }
    </ion-content>
  `,
  imports: [SharedModule],
})
export class CheckoutsPage extends BaseComponent {
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly stepper = inject(StepperService);
  private readonly vehicleService = inject(VehicleService);

  readonly names = ['vehicle', 'allVehicles'];
  vehicles: Vehicle[] = [];

  override ionViewWillEnter(): void {
    this.load(
      'vehicles',
      this.vehicleService.searchVehicles(SearchCriteria.all({ searchIsRegistered: false })),
      ({ items }) => (this.vehicles = items),
    );
    super.ionViewWillEnter();
  }

  open(checkout: string, name: string): void {
    const registration = { walletHasEnoughBalacne: checkout === 'general-payment' } as VehiclePayment;
    this.stepper.set(Steps.PayVehicle, { ...registration, Id: this.vehicles[0]?.id });
    this.stepper.set(Steps.AllVehiclesToRegister, {
      ...registration,
      vehicles: this.vehicles.slice(0, 3).map(({ id }) => id),
    });
    void this.router.navigate([checkout, name], { relativeTo: this.route });
  }
}

@Component({
  selector: 'app-checkout-result',
  template: `
    <ion-content class="ion-padding">
      <app-result-box
        referenceText="Reference"
        text="Result"
        [success]="!!reference"
        [reference]="reference"
      />
    </ion-content>
  `,
  imports: [ResultBoxComponent, SharedModule],
})
export class CheckoutResultPage extends BaseComponent {
  readonly reference = inject(StepperService).get<string>(Steps.TransactionNumber);
}
