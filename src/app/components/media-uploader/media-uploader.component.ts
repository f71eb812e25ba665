import { Component, EventEmitter, inject, Input, Output } from '@angular/core';
import { IonFab } from '@ionic/angular/ion-fab';
import { IonFabButton } from '@ionic/angular/ion-fab-button';
import { IonFabList } from '@ionic/angular/ion-fab-list';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { Camera, DocumentPicker, type MediaSource } from '@app/device/media';
import { WaitDialog } from '@app/device/screen';
import type { MediaType, ReturnedFile } from '@app/models/picked-file.model';
import { MessagesService } from '@app/services/core/messages.service';
import { OverlayService } from '@app/services/core/overlay.service';
import { isOfType, isTooLarge, readAttachment } from '@app/utilities/attachment';

const defaultMaxSize = 5;

type Picked = File | 'too large' | undefined;

/** A button that takes one file at a time: a picture, a video or a document. It keeps nothing of the file. */
@Component({
  selector: 'app-media-uploader',
  templateUrl: './media-uploader.component.html',
  styleUrl: './media-uploader.component.scss',
  imports: [IonFab, IonFabButton, IonFabList, IonIcon, TranslatePipe],
})
export class MediaUploaderComponent {
  private readonly camera = inject(Camera);
  private readonly documents = inject(DocumentPicker);
  private readonly wait = inject(WaitDialog);
  private readonly overlays = inject(OverlayService);
  private readonly messages = inject(MessagesService);
  private readonly translate = inject(TranslateService);

  @Input() mediaTypes: MediaType[] = ['image', 'file'];
  /** In megabytes. */
  @Input() imageMaxSize?: number;
  @Input() videoMaxSize?: number;
  @Input() fileMaxSize?: number;
  /** Told about a file that is too large, in place of the limit. */
  @Input() sizeMessage?: string;
  /** Such as "pdf" and "jpg"; without it any type is taken. */
  @Input() allowedTypes?: string[];

  /** One record for each pick, also for one that the user gave up. */
  @Output() readonly returnFile = new EventEmitter<ReturnedFile>();

  readonly icons: Record<MediaType, string> = {
    image: 'camera',
    video: 'videocam',
    file: 'document',
  };

  choose(type: MediaType): void {
    if (type === 'file') {
      void this.pick(type, () => this.documents.pick(this.maxSize(type)));
    } else {
      void this.chooseSource(type);
    }
  }

  private async chooseSource(type: 'image' | 'video'): Promise<void> {
    const text = (key: string): string => this.translate.instant(key);
    const source = await this.overlays.openSheet<MediaSource>({
      header: text(`mediaComponent.select${type === 'image' ? 'Image' : 'Video'}Source`),
      buttons: [
        { text: text('mediaComponent.loadGallery'), data: 'library' },
        { text: text('mediaComponent.useCamera'), data: 'camera' },
        { text: text('general.cancel'), role: 'cancel' },
      ],
    });
    if (source) {
      await this.pick(type, () =>
        type === 'image' ? this.camera.takePicture(source) : this.camera.takeVideo(source),
      );
    }
  }

  private maxSize(type: MediaType): number {
    return this[`${type}MaxSize`] || defaultMaxSize;
  }

  private async pick(type: MediaType, take: () => Promise<Picked>): Promise<void> {
    const result = await this.overlays.once(async () => {
      this.wait.show(this.translate.instant('home.pleaseWait'));
      const taken = await this.take(type, take).catch((err: unknown): ReturnedFile => {
        void this.messages.showErrorToast();
        return { status: 'fail', err };
      });
      this.wait.hide();
      return taken;
    });
    if (result) {
      this.returnFile.emit(result);
    }
  }

  private async take(type: MediaType, take: () => Promise<Picked>): Promise<ReturnedFile> {
    const file = await take();
    if (!file) {
      return { status: 'fail', err: '' };
    }
    const size = this.maxSize(type);
    if (file === 'too large' || isTooLarge(file, size)) {
      void this.messages.showErrorToast(
        this.sizeMessage ?? this.translate.instant('errors.fileMaxSize', { size }),
      );
      return { status: 'fail', err: 'max_size' };
    }
    const attachment = await readAttachment(file, type === 'image' ? `${Date.now()}.jpeg` : `${Date.now()}`);
    if (this.allowedTypes && !isOfType(attachment, this.allowedTypes)) {
      void this.messages.showErrorToast('errors.attchmentAllowedTypes');
      return { status: 'fail', err: 'type' };
    }
    return { status: 'success', data: attachment.data, attachment };
  }
}
