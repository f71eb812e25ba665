import { booleanAttribute, Component, EventEmitter, inject, Input, Output } from '@angular/core';
import { FileViewer } from '@app/device/file-viewer';
import type { MediaType, PickedAttachment, ReturnedFile } from '@app/models/picked-file.model';
import type { RequestAttachment, RequestFile } from '@app/models/tvr-request.model';
import { BackEndCalls } from '@app/services/calls/back-end-calls';
import type { Reply } from '@app/services/service-base';
import { SharedModule } from '@app/shared.module';
import { MessagesService } from '@app/services/core/messages.service';
import { fileName } from '@app/utilities/file-type';
import { RequiredMarkComponent } from '../required-mark/required-mark.component';
import { MediaUploaderComponent } from '../media-uploader/media-uploader.component';

type SlotFile = Partial<RequestAttachment>;

/** A place for one file. The host keeps the file, and asks whatever it wants before it lets it go. */
@Component({
  selector: 'app-attachment-slot',
  templateUrl: './attachment-slot.component.html',
  styleUrl: './attachment-slot.component.scss',
  imports: [MediaUploaderComponent, RequiredMarkComponent, SharedModule],
})
export class AttachmentSlotComponent {
  private readonly calls = new BackEndCalls(this);
  private readonly viewer = inject(FileViewer);
  private readonly messages = inject(MessagesService);

  @Input() attachment?: SlotFile | null;
  /** Gets the content of a file that lacks it. */
  @Input() read?: (attachment: SlotFile) => Reply<Pick<RequestFile, 'file'>>;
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
  isReading = false;

  take(result: ReturnedFile): void {
    if (result.status === 'success') {
      this.picked.emit(result.attachment);
    }
  }

  showNote(): void {
    void this.messages.showAlert(undefined, this.note);
  }

  view(attachment: SlotFile): void {
    const { read } = this;
    if (attachment.file || !read) {
      this.show(attachment);
    } else {
      this.calls.send('isReading', () => read(attachment), {
        done: ({ file }) => {
          Object.assign(attachment, { file });
          // Who has gone elsewhere doesn't want to see it any more.
          if (this.calls.isShown()) {
            this.show(attachment);
          }
        },
      });
    }
  }

  private show({ name = '', file }: SlotFile): void {
    // What the user has just picked carries a mere number.
    const title = this.read && fileName(name).replace(/\.\w+$/, '');
    void this.viewer.view(name, file ?? '', undefined, title);
  }
}
