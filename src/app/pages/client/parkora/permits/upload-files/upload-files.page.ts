import { Component, inject, ViewChild } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { PermitDocumentsComponent } from '@app/components/permit-documents/permit-documents.component';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { PermitSubStatus } from '@app/enum/permit.enum';
import { Steps } from '@app/enum/steps.enum';
import type { Permit } from '@app/models/permit.model';
import { BaseComponent } from '@app/pages/base.component';
import { orFound } from '@app/services/calls/lost-answers';
import { MessagesService } from '@app/services/core/messages.service';
import { ParkoraService } from '@app/services/parkora.service';
import { SharedModule } from '@app/shared.module';
import { goBack } from '@app/utilities/go-back';
import { permitsAddress } from '../permits-address';

/** Sends the files that the operator still wants for a permit. */
@Component({
  selector: 'app-upload-files',
  templateUrl: './upload-files.page.html',
  imports: [PermitDocumentsComponent, SharedModule, StepFrameComponent],
})
export class UploadFilesPage extends BaseComponent {
  private readonly parkora = inject(ParkoraService);
  private readonly messages = inject(MessagesService);
  private readonly navigation = inject(NavController);

  readonly permit = this.needs<Permit>(Steps.PermitDetails, permitsAddress());
  isRequestSubmitted = false;
  @ViewChild(PermitDocumentsComponent) private readonly documents?: PermitDocumentsComponent;

  uploadPermitFiles(permit: Permit): void {
    const attachments = this.documents?.filesToSend() ?? [];
    const areSent = ({ permitSubStatus }: Permit): boolean =>
      permitSubStatus !== PermitSubStatus.MoreInfoRequired;
    const call = this.parkora
      .uploadFiles({ permitNumber: permit.permitNum, attachments })
      .pipe(orFound<unknown>(() => this.parkora.findChanged(permit, areSent)));
    this.send('isRequestSubmitted', call, {
      done: () => {
        void this.messages.showSuccessToast('permits.editPermitSuccessMessage');
      },
      steer: () => void goBack(this.navigation),
    });
  }
}
