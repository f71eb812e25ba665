import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { VideoModalPage } from '@app/modals/video-modal/video-modal.page';
import type { HelpVideo } from '@app/models/content.model';
import { BaseComponent } from '@app/pages/base.component';
import { type ListState, stateAfter } from '@app/services/calls/outcome';
import { ContentService } from '@app/services/content.service';
import { OverlayService } from '@app/services/core/overlay.service';
import { SharedModule } from '@app/shared.module';
import { nameByLanguage } from '@app/utilities/name-by-language';
import { videoId } from '@app/utilities/video-id';

/** Shown in both areas. */
@Component({
  selector: 'app-help-videos',
  templateUrl: './help-videos.page.html',
  styleUrl: './help-videos.page.scss',
  imports: [SharedModule],
})
export class HelpVideosPage extends BaseComponent {
  private readonly content = inject(ContentService);
  private readonly overlays = inject(OverlayService);

  override customBackUrl = 'client/home';
  readonly isPublic = inject(Router).url.includes('public');
  videos: HelpVideo[] = [];
  state: ListState = 'none';

  override ionViewWillEnter(): void {
    this.loadVideos();
    super.ionViewWillEnter();
  }

  title({ title, titleArabic }: HelpVideo): string {
    return nameByLanguage(this.currentLanguage, titleArabic, title);
  }

  description({ description, descriptionArabic }: HelpVideo): string {
    return nameByLanguage(this.currentLanguage, descriptionArabic, description);
  }

  openModal(video: HelpVideo): void {
    void this.overlays.openModal({
      component: VideoModalPage,
      componentProps: {
        video: { id: videoId(video.videoLink) },
        title: this.title(video),
        shwoControls: true,
      },
    });
  }

  private loadVideos(): void {
    this.load(
      'videos',
      () => {
        this.state = 'loading';
        return this.content.getHelpVideos();
      },
      videos => (this.videos = videos),
      { isFailureShown: () => !this.videos.length, ended: how => (this.state = stateAfter(how)) },
    );
  }
}
