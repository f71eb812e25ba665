import { Component, inject, Input } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { VideoPlayerComponent } from '@app/components/video-player/video-player.component';
import { MessagesService } from '@app/services/core/messages.service';
import { SharedModule } from '@app/shared.module';

/** Plays one video over the page that has opened it. */
@Component({
  selector: 'app-video-modal',
  templateUrl: './video-modal.page.html',
  imports: [SharedModule, VideoPlayerComponent],
})
export class VideoModalPage {
  private readonly modals = inject(ModalController);
  private readonly messages = inject(MessagesService);

  @Input() video?: { id?: string };
  @Input() title = '';
  /** Without it the video must be seen to its end. */
  @Input() showCloseAction = true;
  @Input() releatedVideos = false;
  @Input() shwoControls = false;
  @Input() autoPlay = true;

  fail(): void {
    this.showCloseAction = true;
    void this.messages.showErrorToast();
  }

  closeModal(): void {
    void this.modals.dismiss();
  }
}
