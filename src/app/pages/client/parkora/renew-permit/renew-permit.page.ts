import { Component, inject } from '@angular/core';
import { defer, EMPTY, map, of, switchMap, tap } from 'rxjs';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { PermitHolderTypesCode, PermitType, PermitTypeCode } from '@app/enum/permit.enum';
import { Steps } from '@app/enum/steps.enum';
import type { Permit, PermitCharge, PermitChargeVM } from '@app/models/permit.model';
import type { ReplyEnvelope } from '@app/models/reply-envelope.model';
import { type ListState, stateAfter } from '@app/services/calls/outcome';
import { ParkoraService } from '@app/services/parkora.service';
import { PurchasesService } from '@app/services/purchases.service';
import type { Reply } from '@app/services/service-base';
import { SharedModule } from '@app/shared.module';
import { sumOfAmounts } from '@app/utilities/amounts';
import { firstError, succeeded } from '@app/utilities/replies';
import { chargeFor, PermitPeriodComponent } from '../permit-period/permit-period.component';
import { PermitPayingPage } from '../permit-paying-page';

const contractInactive = 'RENEW_LEZANA_INVALID_OR_INACTIVE';
/** The permits that belong to a home. */
const homeKinds: Record<string, string> = {
  [PermitType.Apartment]: PermitTypeCode.Apartment,
  [PermitType.Villa]: PermitTypeCode.Villa,
};

/** Renews a permit. One whose tenancy contract has run out gets a new address first. */
@Component({
  selector: 'app-renew-permit',
  templateUrl: './renew-permit.page.html',
  imports: [PermitPeriodComponent, SharedModule, StepFrameComponent],
})
export class RenewPermitPage extends PermitPayingPage {
  private readonly parkora = inject(ParkoraService);
  private readonly purchases = inject(PurchasesService);

  private readonly permitNumber = this.route.snapshot.paramMap.get('permitNumber') ?? '';
  /** The list of permits that has opened the page. */
  override customBackUrl = this.router.url.split('/renew-permit/')[0];
  permit = this.handedOver();
  permitChargers?: PermitChargeVM;
  chargesState: ListState = 'none';
  permitDuration?: number;
  isChangingAddress = false;

  get charge(): PermitCharge | undefined {
    return chargeFor(this.permitChargers, this.permitDuration);
  }

  /** Fines are due with every permit, but belong to the vehicle of a residential one. */
  get allowViewFines(): boolean {
    return this.permit?.permitType !== PermitType.AllSectorPermits;
  }

  get fines(): number {
    return sumOfAmounts([this.permitChargers?.fines]);
  }

  get totalCharges(): number {
    return sumOfAmounts([this.charge?.charges, this.fines]);
  }

  protected override readonly price = {
    shown: () => this.totalCharges,
    read: () =>
      this.parkora
        .validatePermit({ permitNumber: this.permitNumber })
        .pipe(tap(({ isSuccess, data }) => isSuccess && (this.permitChargers = data))),
  };

  override ionViewWillEnter(): void {
    this.validatePermit();
    super.ionViewWillEnter();
  }

  goBack(): void {
    void this.navigation.navigateBack(this.customBackUrl);
  }

  renew({ duration }: PermitCharge): void {
    const renewal = { permitNumber: this.permitNumber, permitPeriod: duration };
    const purchase = this.purchases.renewal(renewal);
    if (this.totalCharges > 0) {
      const checkout = { ...renewal, redirectSubURL: this.returnAddress };
      this.payByCard(purchase, this.parkora.permitRenewByCredit(checkout));
    } else {
      const { permitNumber } = this;
      const renewed = this.parkora
        .permitRenew(renewal)
        .pipe(map(reply => ({ ...reply, data: { permitNumber } })));
      this.getForFree(purchase, 'permits.mayHaveBeenRenewed', renewed);
    }
  }

  /** Whatever the gateway names: the permit has kept its number. */
  protected override permitNumberAfter(): string {
    return this.permitNumber;
  }

  private validatePermit(): void {
    this.load(
      'charges',
      () => {
        this.chargesState = 'loading';
        return this.getPermit().pipe(
          switchMap(permit =>
            permit.isSuccess
              ? this.parkora.validatePermit({ permitNumber: this.permitNumber })
              : of(permit as ReplyEnvelope<never>),
          ),
        );
      },
      charges => (this.permitChargers = charges),
      {
        isFailureShown: () => !this.permitChargers,
        refused: reply => this.refuse(reply),
        ended: how => (this.chargesState = stateAfter(how)),
      },
    );
  }

  private getPermit(): Reply<Permit> {
    return this.permit
      ? of(succeeded(this.permit))
      : this.parkora
          .getPermitByNumber(this.permitNumber)
          .pipe(tap(({ isSuccess, data }) => (this.permit = isSuccess ? data : undefined)));
  }

  private refuse(reply: ReplyEnvelope): void {
    const { permit } = this;
    const [error] = reply.errors ?? [];
    const kind = homeKinds[permit?.permitType ?? ''];
    if (permit && kind && error?.code === contractInactive) {
      this.changeAddress(permit, kind, error.message);
    } else {
      void this.messages.showApiError(firstError(reply));
      this.goBack();
    }
  }

  private changeAddress(permit: Permit, kind: string, question?: string): void {
    const ask = async (): Promise<boolean> => {
      const agreed = await this.messages.offer(question, 'general.continue');
      if (!agreed) {
        this.whenShown(() => this.goBack());
      }
      return agreed;
    };
    const search = this.parkora.getResidentialProperties({
      residentialContractType: PermitHolderTypesCode.Tenant,
      residentialPropertyType: kind,
      permitNumber: this.permitNumber,
    });
    const searchAfterYes = defer(ask).pipe(switchMap(agreed => (agreed ? search : EMPTY)));
    this.send('isChangingAddress', searchAfterYes, {
      steer: homes => {
        // This entry's own check would ask the same question over the homes.
        this.drop('charges');
        this.stepper.set(Steps.PermitDetails, permit);
        this.stepper.set(Steps.EditAddressPropertyTypeCode, kind);
        this.stepper.set(Steps.EditAddressResidentialPropertiesList, homes);
        void this.router.navigate(['property-type'], { relativeTo: this.route });
      },
    });
  }

  /** Another tab may have left another permit. */
  private handedOver(): Permit | undefined {
    const permit = this.stepper.get<Permit>(Steps.PermitToRenew);
    return permit?.permitNum === this.permitNumber ? permit : undefined;
  }
}
