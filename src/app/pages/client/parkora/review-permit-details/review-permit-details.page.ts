import { Component, inject } from '@angular/core';
import { defer, of, switchMap, tap } from 'rxjs';
import { AttachmentSlotComponent } from '@app/components/attachment-slot/attachment-slot.component';
import { MakeLogoComponent } from '@app/components/make-logo/make-logo.component';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { ContentType } from '@app/enum/content.enum';
import { PermitHolderTypesCode, PermitTypeCode } from '@app/enum/permit.enum';
import { Steps } from '@app/enum/steps.enum';
import type { ContentItem } from '@app/models/content.model';
import type { PaymentCheckout, PaymentResult } from '@app/models/payment.model';
import type {
  NewPermit,
  ParkoraAttachment,
  PermitChargeVM,
  PermitDuration,
  PermitRequest,
  ResidentialPropertyVM,
} from '@app/models/permit.model';
import type { ReplyEnvelope } from '@app/models/reply-envelope.model';
import type { Vehicle } from '@app/models/vehicle.model';
import { type ListState, stateAfter } from '@app/services/calls/outcome';
import { ContentService } from '@app/services/content.service';
import { ParkoraService } from '@app/services/parkora.service';
import { PurchasesService } from '@app/services/purchases.service';
import type { Reply } from '@app/services/service-base';
import { SharedModule } from '@app/shared.module';
import { sumOfAmounts } from '@app/utilities/amounts';
import { succeeded } from '@app/utilities/replies';
import { PermitPayingPage } from '../permit-paying-page';
import { chargeFor } from '../permit-period/permit-period.component';
import { isLimitedTerm, wizardStart } from '../permit-wizard';
import { type PermitChoices, permitRequest } from './permit-request';

/** The end of both wizards: all that was chosen, the price, and the way to the permit. */
@Component({
  selector: 'app-review-permit-details',
  templateUrl: './review-permit-details.page.html',
  styleUrl: './review-permit-details.page.scss',
  imports: [AttachmentSlotComponent, MakeLogoComponent, SharedModule, StepFrameComponent],
})
export class ReviewPermitDetailsPage extends PermitPayingPage {
  private readonly parkora = inject(ParkoraService);
  private readonly content = inject(ContentService);
  private readonly purchases = inject(PurchasesService);

  readonly isSeasonalPermit = this.stepper.get<boolean>(Steps.IsSeasonalPermit) ?? false;
  private readonly charges = this.stepper.get<PermitChargeVM>(
    this.isSeasonalPermit ? Steps.LimitedTermPermitCharges : Steps.PermitCharges,
  );
  readonly choices = this.takeChoices();
  readonly isTenant = this.choices?.contractTypeCode === PermitHolderTypesCode.Tenant;
  /** None until they have been read: nobody can accept them before. */
  termsAndConditions?: ContentItem[];
  isAcceptTermsAndConditions = false;
  termsState: ListState = 'none';

  /** Waits for its payment, at the price of its time. */
  private created?: NewPermit & { price: number };

  /** A fine may have been paid or added since the period was chosen. */
  protected override readonly price = {
    shown: () => this.totalCharges,
    read: () => this.readCharges(),
  };

  /** A limited-term permit doesn't wait for the vehicle's fines. */
  get totalCharges(): number {
    const { choices, isSeasonalPermit } = this;
    return sumOfAmounts([choices?.period.permitCharges, isSeasonalPermit ? 0 : choices?.fines]);
  }

  override ngOnInit(): void {
    if (this.choices) {
      this.getTerms();
    }
    super.ngOnInit();
  }

  viewTermsAndConditions(): void {
    if (this.termsAndConditions) {
      this.showTerms(this.termsAndConditions);
    } else {
      this.getTerms();
    }
  }

  confirm(choices: PermitChoices): void {
    if (!this.isAcceptTermsAndConditions) {
      void this.messages.showAlert(undefined, 'issueParkingPermit.pleaseAcceptOurTermsAndConditions');
      return;
    }
    const request = permitRequest(choices);
    const purchase = this.purchases.newPermit(request);
    if (this.totalCharges > 0) {
      this.payByCard(purchase, this.checkout(request));
    } else {
      this.getForFree(purchase, 'permits.mayHaveBeenIssued', this.parkora.createPermit(request));
    }
  }

  protected override permitNumberAfter(result?: PaymentResult): string | undefined {
    return result?.permitNum || this.created?.permitNumber;
  }

  /** A permit whose card was refused is paid by the next one. A refused checkout or another price makes it worthless. */
  private checkout(request: PermitRequest): Reply<PaymentCheckout> {
    const { created, totalCharges: price } = this;
    return defer(() =>
      created?.price === price ? of(succeeded(created)) : this.parkora.createPermit(request),
    ).pipe(
      switchMap(reply => {
        if (!reply?.isSuccess) {
          return of(reply as ReplyEnvelope<never>);
        }
        this.created = { ...reply.data, price };
        const { permitNumber, tempId } = reply.data;
        return this.parkora
          .payByCredit({ permitNumber, tempId, redirectSubURL: this.returnAddress })
          .pipe(tap(opened => (this.created = opened?.isSuccess ? this.created : undefined)));
      }),
    );
  }

  private readCharges(): Reply<PermitChargeVM> {
    const { choices, isSeasonalPermit } = this;
    const { home, period, vehicle } = choices ?? {};
    const permitType = PermitTypeCode[period?.permitType as keyof typeof PermitTypeCode];
    const wanted = { permitType, vehicleId: vehicle?.id };
    return this.parkora
      .validatePermit(
        isSeasonalPermit
          ? wanted
          : { ...wanted, sectorCode: home?.sector, utilityBillNum: home?.utilityBillNum },
      )
      .pipe(
        tap(({ isSuccess, data }) => {
          if (isSuccess && choices && period) {
            // The step before shows the same table.
            Object.assign(this.charges ?? {}, { fines: undefined }, data);
            choices.fines = data.fines;
            period.permitCharges = chargeFor(data, period.permitDuration)?.charges ?? period.permitCharges;
          }
        }),
      );
  }

  private getTerms(): void {
    const code = this.isSeasonalPermit
      ? ContentType.ParkoraSeasonalTermsAndConditions
      : ContentType.ParkoraResidentialTermsAndConditions;
    this.load(
      'terms',
      () => this.content.getAllByCode(code, false, ['terms-conditions']),
      terms => (this.termsAndConditions = terms),
      { isFailureShown: () => true, ended: how => (this.termsState = stateAfter(how)) },
    );
  }

  private showTerms([terms]: ContentItem[]): void {
    if (terms) {
      void this.messages.showContentAlert(terms.title, terms.description);
    }
  }

  /** Once: a wizard in another tab writes the same keys. */
  private takeChoices(): PermitChoices | undefined {
    const { stepper, isSeasonalPermit } = this;
    const { url } = this.router;
    const start = wizardStart(url);
    const vehicle = this.needs<Vehicle>(
      Steps.IssueParkoraPermitVehicle,
      start,
      () => isLimitedTerm(url) === isSeasonalPermit,
    );
    const period = vehicle && this.needs<PermitDuration>(Steps.PermitDuration, start);
    if (!vehicle || !period) {
      return undefined;
    }
    const fines = this.charges?.fines;
    return isSeasonalPermit
      ? { vehicle, period, fines, attachments: [] }
      : {
          vehicle,
          period,
          fines,
          home: stepper.get<ResidentialPropertyVM>(Steps.SelectedPropertyDetails),
          contractTypeCode: stepper.get<string>(Steps.ContractTypeCode),
          attachments: stepper.get<ParkoraAttachment[]>(Steps.ParkoraAttachmentTypes) ?? [],
        };
  }
}
