import { Component, inject, ViewChild } from '@angular/core';
import { PermitDocumentsComponent } from '@app/components/permit-documents/permit-documents.component';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { Steps } from '@app/enum/steps.enum';
import type { Permit, ResidentialPropertyVM } from '@app/models/permit.model';
import { BaseComponent } from '@app/pages/base.component';
import { StepperService } from '@app/services/core/stepper.service';
import { SharedModule } from '@app/shared.module';
import { amendmentSteps } from '../../../permit-amendment';
import { permitsAddress } from '../../../permits-address';
import { addressAmendment } from '../../address-amendment';

/** A new address for a permit, last step: the documents of a home that isn't listed. */
@Component({
  selector: 'app-permit-amendment',
  templateUrl: './permit-amendment.page.html',
  imports: [PermitDocumentsComponent, SharedModule, StepFrameComponent],
})
export class PermitAmendmentPage extends BaseComponent {
  private readonly stepper = inject(StepperService);
  private readonly amendment = amendmentSteps();
  private readonly moveHome = addressAmendment();

  private readonly permit = this.needs<Permit>(Steps.PermitDetails, permitsAddress());
  readonly home =
    this.permit &&
    this.needs<ResidentialPropertyVM>(Steps.EditAddressSelectedPropertyDetails, permitsAddress());
  private readonly kind = this.stepper.get<string>(Steps.EditAddressPropertyTypeCode) ?? '';
  isRequestSubmitted = false;
  @ViewChild(PermitDocumentsComponent) private readonly documents?: PermitDocumentsComponent;

  update(): void {
    const { permit, home } = this;
    const attachments = this.documents?.filesToSend();
    if (permit && home && attachments) {
      const call = this.moveHome(permit, this.kind, home, attachments);
      this.send('isRequestSubmitted', call, this.amendment(permit.permitNum));
    }
  }
}
