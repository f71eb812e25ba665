import { Component, inject, Input } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { AttachmentSlotComponent } from '@app/components/attachment-slot/attachment-slot.component';
import { RequestAttachmentsComponent } from '@app/components/request-attachments/request-attachments.component';
import { TextAreaComponent } from '@app/components/text-area/text-area.component';
import { Constants } from '@app/constants';
import { Steps } from '@app/enum/steps.enum';
import type { RequestAttachment, TvrRequest } from '@app/models/tvr-request.model';
import { BaseComponent } from '@app/pages/base.component';
import { MessagesService } from '@app/services/core/messages.service';
import { StepperService } from '@app/services/core/stepper.service';
import { SubmitRequestService } from '@app/services/submit-request.service';
import { SharedModule } from '@app/shared.module';
import { LatestNoteComponent } from '../../officer-note/latest-note.component';
import { RequestFinesComponent } from '../../request-fines/request-fines.component';
import { RequestOpener } from '../../request-opener';
import { isSentBack } from '../../request-status';
import { RequestAnswerService } from '../request-answer.service';

/** The request as it was filed, with what the customer may change: the description and the files. */
@Component({
  selector: 'app-exemption-update',
  templateUrl: './exemption-update.component.html',
  imports: [
    AttachmentSlotComponent,
    LatestNoteComponent,
    RequestAttachmentsComponent,
    RequestFinesComponent,
    SharedModule,
    TextAreaComponent,
  ],
  providers: [RequestOpener, SubmitRequestService],
})
export class ExemptionUpdateComponent extends BaseComponent {
  private readonly answers = inject(RequestAnswerService);
  private readonly messages = inject(MessagesService);
  private readonly stepper = inject(StepperService);
  private readonly navigation = inject(NavController);
  private readonly files = inject(SubmitRequestService);

  @Input({ required: true }) request!: TvrRequest;
  description = '';
  /** The request's own files that stay with it. */
  attachments: RequestAttachment[] = [];
  isSending = false;

  get isUpdateRequest(): boolean {
    return isSentBack(this.request);
  }

  override ngOnInit(): void {
    this.description = this.request.description ?? '';
    this.attachments = this.request.attachments ?? [];
    super.ngOnInit();
  }

  async handleDeleteLoadedAttachment(attachment: RequestAttachment): Promise<void> {
    if (await this.messages.showConfirmAlert('submitRequest.deleteAttachment', 'general.areYouSure')) {
      this.attachments = this.attachments.filter(other => other !== attachment);
    }
  }

  updateExemptionGrevienceRequest(): void {
    const { description, attachments: kept } = this;
    const { attachments: added } = this.files;
    if (kept.length + added.length > Constants.numberOfAllowedAttachments) {
      this.refuse('errors.maxNumberOfAllowedAttachments');
    } else if (!description) {
      this.refuse('forgetPassword.fillAllRequiredFields');
    } else {
      this.send('isSending', () => this.answers.send(this.request, { description, kept, added }), {
        done: () => {
          void this.messages.showSuccessToast('requests.requestUpdatedSuccessfully');
          this.stepper.set(Steps.RequestData);
          this.stepper.set(Steps.UpdateRequestData);
        },
        steer: () => void this.navigation.navigateBack('/client/requests'),
      });
    }
  }

  private refuse(message: string): void {
    void this.messages.showAlert(undefined, message, undefined, undefined, 'center-alert');
  }
}
