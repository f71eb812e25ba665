import { Component, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { ResultBoxComponent } from '@app/components/result-box/result-box.component';
import { Steps } from '@app/enum/steps.enum';
import type { Fine } from '@app/models/fine.model';
import type { MultiFinesPayment, VehiclePayment } from '@app/models/payment.model';
import { SearchCriteria } from '@app/models/search-criteria.model';
import type { Vehicle } from '@app/models/vehicle.model';
import { BaseComponent } from '@app/pages/base.component';
import { StepperService } from '@app/services/core/stepper.service';
import { FineService } from '@app/services/fine.service';
import { VehicleService } from '@app/services/vehicle.service';
import { SharedModule } from '@app/shared.module';
import { amountDue, sumOfAmounts } from '@app/utilities/amounts';
import { fineNumber } from '@app/utilities/fines';

/** Opens the checkouts with what the signed-in account has to pay. */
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
  private readonly fineService = inject(FineService);
  private readonly vehicleService = inject(VehicleService);

  readonly names = ['fine', 'multi-fines-payment', 'parkra', 'vehicle', 'allVehicles'];
  tollFines: Fine[] = [];
  parkingFines: Fine[] = [];
  vehicles: Vehicle[] = [];

  override ionViewWillEnter(): void {
    const unpaid = SearchCriteria.all({ searchIsPaid: false, isPaid: false });
    this.load('toll', this.fineService.searchFines(unpaid), ({ items }) => (this.tollFines = items));
    this.load(
      'parking',
      this.fineService.searchParkraFines(unpaid),
      ({ items }) => (this.parkingFines = items.filter(({ isPayable }) => isPayable)),
    );
    this.load(
      'vehicles',
      this.vehicleService.searchVehicles(SearchCriteria.all({ searchIsRegistered: false })),
      ({ items }) => (this.vehicles = items),
    );
    super.ionViewWillEnter();
  }

  open(checkout: string, name: string): void {
    const several = (fines: Fine[]): MultiFinesPayment => ({
      fines: fines.map(fine => fineNumber(fine) ?? ''),
      amount: sumOfAmounts(fines.map(amountDue)),
    });
    const registration = { walletHasEnoughBalacne: checkout === 'general-payment' } as VehiclePayment;
    this.stepper.set(Steps.PayFine, this.tollFines[0]);
    this.stepper.set(Steps.MultiFinesPayment, several(this.tollFines.slice(0, 2)));
    this.stepper.set(Steps.ParkraMutliFinesPayment, several(this.parkingFines.slice(0, 2)));
    this.stepper.set(Steps.PayVehicle, { ...registration, Id: this.vehicles[0]?.id });
    this.stepper.set(Steps.AllVehiclesToRegister, {
      ...registration,
      vehicles: this.vehicles.slice(0, 3).map(({ id }) => id),
    });
    const path = name === 'parkra' ? ['parkra', checkout, 'multi-fines-payment'] : [checkout, name];
    void this.router.navigate(path, { relativeTo: this.route });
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
