import { Component, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { AttachmentSlotComponent } from '@app/components/attachment-slot/attachment-slot.component';
import { RequestAttachmentsComponent } from '@app/components/request-attachments/request-attachments.component';
import { TextAreaComponent } from '@app/components/text-area/text-area.component';
import { Constants } from '@app/constants';
import type { RequestAttachment, TvrRequest } from '@app/models/tvr-request.model';
import { MessagesService } from '@app/services/core/messages.service';
import { SubmitRequestService } from '@app/services/submit-request.service';
import { SharedModule } from '@app/shared.module';
import { LatestNoteComponent } from '../../officer-note/latest-note.component';
import { RequestFinesComponent } from '../../request-fines/request-fines.component';
import { RequestPart } from '../../request-part';
import { canBeAnswered } from '../../request-status';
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
  providers: [SubmitRequestService],
})
export class ExemptionUpdateComponent extends RequestPart {
  private readonly answers = inject(RequestAnswerService);
  private readonly messages = inject(MessagesService);
  private readonly navigation = inject(NavController);
  private readonly files = inject(SubmitRequestService);

  isSending = false;
  // What the customer has done stays, however often the request is read anew.
  private written?: string;
  private readonly removed: RequestAttachment['path'][] = [];

  get description(): string {
    return this.written ?? this.request?.description ?? '';
  }
  set description(text: string) {
    this.written = text;
  }

  /** The request's own files that stay with it. */
  get attachments(): RequestAttachment[] {
    return this.request?.attachments?.filter(({ path }) => !this.removed.includes(path)) ?? [];
  }

  /** The operator may decide meanwhile. Nothing goes from the screen while the answer is on its way. */
  get isOpen(): boolean {
    return this.isSending || (!!this.request && canBeAnswered(this.request));
  }

  async handleDeleteLoadedAttachment({ path }: RequestAttachment): Promise<void> {
    if (await this.messages.showConfirmAlert('submitRequest.deleteAttachment', 'general.areYouSure')) {
      this.removed.push(path);
    }
  }

  updateExemptionGrevienceRequest(request: TvrRequest): void {
    const { description, attachments: kept } = this;
    const { attachments: added } = this.files;
    if (kept.length + added.length > Constants.numberOfAllowedAttachments) {
      this.refuse('errors.maxNumberOfAllowedAttachments');
    } else if (!description) {
      this.refuse('forgetPassword.fillAllRequiredFields');
    } else {
      this.send('isSending', () => this.answers.send(request, { description, kept, added }), {
        done: () => void this.messages.showSuccessToast('requests.requestUpdatedSuccessfully'),
        steer: () => void this.navigation.navigateBack('/client/requests'),
        final: () => true,
      });
    }
  }

  private refuse(message: string): void {
    void this.messages.showAlert(undefined, message, undefined, undefined, 'center-alert');
  }
}
