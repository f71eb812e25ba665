import { booleanAttribute, Component, inject, Input, type OnChanges } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { environment } from '@environments/environment';
import type { ParkoraAttachment, ParkoraAttachmentType } from '@app/models/permit.model';
import type { PickedAttachment } from '@app/models/picked-file.model';
import { MessagesService } from '@app/services/core/messages.service';
import { SharedModule } from '@app/shared.module';
import { fileToSend } from '@app/utilities/attachment';
import { type DocumentOccasion, permitDocumentSlots } from '@app/utilities/permit-documents';
import { AttachmentSlotComponent } from '../attachment-slot/attachment-slot.component';

/**
 * The documents that a permit form asks for on an occasion; on none it shows nothing. It keeps the files while the
 * occasion changes: `<app-permit-documents [occasion]="isOther ? 'otherOwnersVehicle' : undefined" />`
 */
@Component({
  selector: 'app-permit-documents',
  templateUrl: './permit-documents.component.html',
  imports: [AttachmentSlotComponent, SharedModule],
})
export class PermitDocumentsComponent implements OnChanges {
  private readonly translate = inject(TranslateService);
  private readonly messages = inject(MessagesService);
  private readonly files = new Map<string, ParkoraAttachment>();

  @Input({ required: true }) occasion?: DocumentOccasion;
  @Input({ transform: booleanAttribute }) disabled = false;

  readonly maxSize = environment.permitsAttachmentsMaxSize;
  slots: ParkoraAttachmentType[] = [];

  ngOnChanges(): void {
    this.slots = permitDocumentSlots(this.occasion, key => this.translate.instant(key)).map(slot => ({
      ...slot,
      attachment: this.files.get(slot.id),
    }));
  }

  take(slot: ParkoraAttachmentType, picked: PickedAttachment): void {
    slot.attachment = { ...fileToSend(picked, slot.attachmentName), comments: slot.type };
    this.files.set(slot.id, slot.attachment);
  }

  remove(slot: ParkoraAttachmentType): void {
    slot.attachment = undefined;
    this.files.delete(slot.id);
  }

  /** In the order of the slots. When a required one is empty an alert says so, and there is nothing to send. */
  filesToSend(): ParkoraAttachment[] | undefined {
    if (this.slots.some(({ isRequired, attachment }) => isRequired && !attachment)) {
      void this.messages.showAlert(undefined, 'submitRequest.uploadRequiredAttachments');
      return undefined;
    }
    return this.slots.flatMap(({ attachment }) => attachment ?? []);
  }
}
