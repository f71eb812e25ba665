/*
 * Gives the template the limits for picked files and the names to show for them. The rest comes
 * from the injected `SubmitRequestService`, so the form and its slots work on the same instance.
 */
import { booleanAttribute, Component, inject, Input } from '@angular/core';
import type { PickedAttachment } from '@app/models/picked-file.model';
import type { AttachmentType } from '@app/models/tvr-request.model';
import { LanguageService } from '@app/services/core/language.service';
import { SubmitRequestService } from '@app/services/submit-request.service';
import { SharedModule } from '@app/shared.module';
import { fileToSend } from '@app/utilities/attachment';
import { nameByLanguage } from '@app/utilities/name-by-language';
import { AttachmentSlotComponent } from '../attachment-slot/attachment-slot.component';

/** The files of a form that provides a `SubmitRequestService`. Slots between its tags stand before them. */
@Component({
  selector: 'app-request-attachments',
  templateUrl: './request-attachments.component.html',
  imports: [AttachmentSlotComponent, SharedModule],
})
export class RequestAttachmentsComponent {
  private readonly language = inject(LanguageService);
  readonly files = inject(SubmitRequestService);
  readonly maxSize = 2;
  readonly allowedTypes = ['jpg', 'jpeg', 'png', 'pdf'];

  @Input({ transform: booleanAttribute }) disabled = false;

  /**
   * Converts the file just to read the name that `fileToSend` gives it when no attachment name is
   * passed; the result is not stored, so each call converts anew.
   */
  sentName(extra: PickedAttachment): string {
    return fileToSend(extra).name;
  }

  /**
   * Looks up the language at each call and keeps no name, so nothing here has to be refreshed when
   * the language changes.
   */
  nameOf({ attachmentNameArabic, attachmentNameEnglish }: AttachmentType): string {
    return nameByLanguage(this.language.currentLanguage, attachmentNameArabic, attachmentNameEnglish);
  }
}
