import { booleanAttribute, Component, EventEmitter, inject, Input, Output } from '@angular/core';
import { FileViewer } from '@app/device/file-viewer';
import type { MediaType, PickedAttachment, ReturnedFile } from '@app/models/picked-file.model';
import { SharedModule } from '@app/shared.module';
import { MessagesService } from '@app/services/core/messages.service';
import { MediaUploaderComponent } from '../media-uploader/media-uploader.component';

/** A place for one file. The host keeps the file, and asks whatever it wants before it lets it go. */
@Component({
  selector: 'app-attachment-slot',
  templateUrl: './attachment-slot.component.html',
  styleUrl: './attachment-slot.component.scss',
  imports: [MediaUploaderComponent, SharedModule],
})
export class AttachmentSlotComponent {
  private readonly viewer = inject(FileViewer);
  private readonly messages = inject(MessagesService);

  @Input() attachment?: { name?: string; type?: string; file?: string | null } | null;
  @Input({ transform: booleanAttribute }) disabled = false;
  /** A text or a translation key; without it the file's own name. */
  @Input() label?: string;
  /** Shown by a tap on the label. */
  @Input() note?: string;
  @Input({ transform: booleanAttribute }) isRequired = false;

  // Handed on to the uploader.
  @Input() mediaTypes: MediaType[] = ['image', 'file'];
  @Input() maxSize?: number;
  @Input() sizeMessage?: string;
  @Input() allowedTypes?: string[];

  @Output() readonly picked = new EventEmitter<PickedAttachment>();
  @Output() readonly removed = new EventEmitter<void>();

  take(result: ReturnedFile): void {
    if (result.status === 'success') {
      this.picked.emit(result.attachment);
    }
  }

  showNote(): void {
    void this.messages.showAlert(undefined, this.note);
  }

  view(): void {
    void this.viewer.view(this.attachment?.name ?? '', this.attachment?.file ?? '');
  }
}
