import { Component, ViewChild } from '@angular/core';
import { PermitDocumentsComponent } from '@app/components/permit-documents/permit-documents.component';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { PermitType, PermitTypeCode } from '@app/enum/permit.enum';
import { Steps } from '@app/enum/steps.enum';
import type { PermitCharge, PermitChargeVM, ResidentialPropertyVM } from '@app/models/permit.model';
import type { Vehicle } from '@app/models/vehicle.model';
import { SharedModule } from '@app/shared.module';
import { occasionOfNewPermit } from '@app/utilities/permit-documents';
import { chargeFor, PermitPeriodComponent } from '../../permit-period/permit-period.component';
import { chosenPeriod, PermitStepPage, residentialSteps } from '../../permit-wizard';

/** A residential permit, last step: for how long, and the documents that another owner's vehicle needs. */
@Component({
  selector: 'app-permit-details',
  templateUrl: './permit-details.page.html',
  imports: [PermitDocumentsComponent, PermitPeriodComponent, SharedModule, StepFrameComponent],
})
export class PermitDetailsPage extends PermitStepPage {
  readonly steps = residentialSteps;
  private readonly vehicle = this.take<Vehicle>(Steps.IssueParkoraPermitVehicle);
  private readonly propertyType = this.take<string>(Steps.PropertyTypeCode);
  private readonly contractType = this.take<string>(Steps.ContractTypeCode);
  readonly home = this.take<ResidentialPropertyVM>(Steps.SelectedPropertyDetails);
  readonly charges = this.take<PermitChargeVM>(Steps.PermitCharges);
  private readonly opened = new Date().toISOString();
  readonly occasion = occasionOfNewPermit(false, this.contractType ?? '', this.vehicle?.isOtherVehicle);
  months?: number;
  @ViewChild(PermitDocumentsComponent) private readonly documents?: PermitDocumentsComponent;

  get charge(): PermitCharge | undefined {
    return chargeFor(this.charges, this.months);
  }

  next(charge: PermitCharge): void {
    const files = this.documents?.filesToSend();
    const permitType =
      this.propertyType === PermitTypeCode.Apartment ? PermitType.Apartment : PermitType.Villa;
    if (files) {
      this.openNext('review-permit-details', {
        [Steps.IsSeasonalPermit]: false,
        [Steps.PermitDuration]: chosenPeriod(permitType, charge, this.opened),
        [Steps.ParkoraAttachmentTypes]: files,
      });
    }
  }
}
