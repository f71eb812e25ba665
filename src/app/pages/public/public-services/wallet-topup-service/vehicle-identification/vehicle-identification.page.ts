import { Component, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { PlateEntryComponent } from '@app/components/plate-entry/plate-entry.component';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { Steps } from '@app/enum/steps.enum';
import { PublicWalletTopupVM } from '@app/models/public-wallet-topup.model';
import { BaseComponent } from '@app/pages/base.component';
import { StepperService } from '@app/services/core/stepper.service';
import { PublicService } from '@app/services/public.service';
import { SharedModule } from '@app/shared.module';
import { areaOf } from '@app/utilities/area';
import { topUpSteps } from '../steps';
import { TopUpAccountComponent } from '../top-up-account/top-up-account.component';

/** The second step: a vehicle of the account, by which the back end finds the wallet. */
@Component({
  selector: 'app-vehicle-identification',
  templateUrl: './vehicle-identification.page.html',
  imports: [PlateEntryComponent, SharedModule, StepFrameComponent, TopUpAccountComponent],
})
export class VehicleIdentificationPage extends BaseComponent {
  private readonly publicService = inject(PublicService);
  private readonly stepper = inject(StepperService);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);

  readonly steps = topUpSteps;
  readonly account =
    this.needs<PublicWalletTopupVM>(Steps.PublicWalletTopup, areaOf(this.router.url).publicServices) ??
    new PublicWalletTopupVM();
  isSearching = false;

  submit(plate: PlateEntryComponent): void {
    plate.setPlatePrefix();
    this.send('isSearching', this.publicService.getWallets(this.account), {
      done: wallets => {
        this.stepper.set(Steps.PublicWalletTopup, this.account);
        this.stepper.set(Steps.PublicServiceWallets, wallets);
      },
      steer: () => void this.router.navigate(['wallet-identification'], { relativeTo: this.route }),
    });
  }

  skip(plate: PlateEntryComponent): void {
    plate.reset();
    this.submit(plate);
  }
}
