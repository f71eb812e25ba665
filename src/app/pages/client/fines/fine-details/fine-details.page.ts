/*
 * Reads one fine by the number in the address each time the page is entered, and hands it to the
 * payment page. The plate sources are read beside it, and the getters put fine, sources and
 * language together on demand, so it doesn't matter which reply comes first. A description given
 * by the list wins over the one in the reply.
 */
import { Component, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { FineValuesComponent } from '@app/components/fine-values/fine-values.component';
import { MakeLogoComponent } from '@app/components/make-logo/make-logo.component';
import { Lookups } from '@app/enum/lookups.enum';
import { Steps } from '@app/enum/steps.enum';
import type { Fine } from '@app/models/fine.model';
import type { Lookup } from '@app/models/lookup.model';
import type { Vehicle } from '@app/models/vehicle.model';
import { BaseComponent } from '@app/pages/base.component';
import { type ListState, stateAfter } from '@app/services/calls/outcome';
import { StepperService } from '@app/services/core/stepper.service';
import { FineService } from '@app/services/fine.service';
import { LookupService } from '@app/services/lookup.service';
import { SharedModule } from '@app/shared.module';
import { isPayable } from '@app/utilities/fines';
import { nameByLanguage } from '@app/utilities/name-by-language';
import { withPlateSource } from '@app/utilities/vehicles';

/** One toll or parking fine with its vehicle and owner. */
@Component({
  selector: 'app-fine-details',
  templateUrl: './fine-details.page.html',
  styles: `
    .service {
      block-size: 36px;
    }
    app-fine-values + .values {
      border-block-start: 1px solid var(--ion-item-border-color);
    }
  `,
  imports: [FineValuesComponent, MakeLogoComponent, SharedModule],
})
export class FineDetailsPage extends BaseComponent {
  private readonly fineService = inject(FineService);
  private readonly lookupService = inject(LookupService);
  private readonly stepper = inject(StepperService);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);

  override customBackUrl = 'client/fines';
  readonly fineId = this.route.snapshot.paramMap.get('fineId') ?? '';
  /**
   * The address decides which service is asked: `parkra/fine/7` reads a parking fine, `fine/7` a
   * toll fine.
   */
  readonly isParkoraFine = this.router.url.includes('/parkra/');
  fine?: Fine;
  state: ListState = 'none';
  /**
   * Stays undefined until the sources have come, which is how `loadData` knows whether to ask
   * again at the next entry.
   */
  private platSourceLookups?: Lookup[];
  // Read once: by the next entry a list may have opened another fine.
  private readonly listedDescription = this.router.url.includes('notification')
    ? undefined
    : this.stepper.get<string>(Steps.FineDescription);

  get vehicle(): Partial<Vehicle> | undefined {
    // Until the sources are there an empty list stands in, so the vehicle doesn't wait for them.
    return this.fine?.vehicle && withPlateSource(this.fine.vehicle, this.platSourceLookups ?? []);
  }

  get ownerName(): string | undefined {
    const owner = this.fine?.vehicle?.owner;
    return owner && nameByLanguage(this.currentLanguage, owner.fullNameArabic, owner.fullNameEnglish);
  }

  get canPay(): boolean {
    return !!this.fine && isPayable(this.fine);
  }

  override ionViewWillEnter(): void {
    this.loadData();
    super.ionViewWillEnter();
  }

  goToPayment(): void {
    // Has to be stored before the navigation: the payment page looks for the fine there and
    // compares its number with the `fineId` of the address.
    this.stepper.set(Steps.FineDetails, this.fine);
    void this.router.navigate(['payment'], { relativeTo: this.route });
  }

  private loadData(): void {
    if (!this.platSourceLookups) {
      this.load(
        'plate sources',
        () => this.lookupService.getAllByCode(Lookups.VehiclePlateSource),
        sources => (this.platSourceLookups = sources),
      );
    }
    // `state` turns to loading inside the request function, so it changes when `load` makes the
    // request and not before. At a later entry the fine stays on the page while it is read again,
    // and a failure is to be shown only if there is no fine yet. A reply without a fine removes
    // the old one.
    this.load(
      'fine',
      () => {
        this.state = 'loading';
        return this.fineService.getByNumber(this.fineId, this.isParkoraFine);
      },
      fine => (this.fine = fine && { ...fine, description: this.listedDescription || fine.description }),
      { isFailureShown: () => !this.fine, ended: how => (this.state = stateAfter(how)) },
    );
  }
}
