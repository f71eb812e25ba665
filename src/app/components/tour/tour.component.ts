import { Component, ElementRef, inject, type OnDestroy, type OnInit, ViewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import { AuthenticationService } from '@app/services/core/authentication.service';
import { OverlayService } from '@app/services/core/overlay.service';
import { type Tour, type TourItem, TourService, TourType } from '@app/services/core/tour.service';
import { SharedModule } from '@app/shared.module';
import { StorageManager } from '@app/utilities/storage-manager';
import { videoId } from '@app/utilities/video-id';
import { SlidesComponent } from '../slides/slides.component';
import { VideoPlayerComponent } from '../video-player/video-player.component';

/** The layer that shows a guided tour over the page on screen. An area places it while `TourService` says so. */
@Component({
  selector: 'app-tour',
  templateUrl: './tour.component.html',
  styleUrl: './tour.component.scss',
  imports: [SharedModule, SlidesComponent, VideoPlayerComponent],
  host: { role: 'dialog', 'aria-modal': 'true', tabindex: '-1', '[attr.aria-label]': 'label' },
})
export class TourComponent implements OnInit, OnDestroy {
  private readonly tourService = inject(TourService);
  private readonly authentication = inject(AuthenticationService);
  private readonly translate = inject(TranslateService);
  private readonly overlays = inject(OverlayService);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly label: string = this.translate.instant('general.help');
  private readonly focusBefore = document.activeElement as HTMLElement | null;
  private readonly tours = this.tourService.tour.pipe(takeUntilDestroyed());
  @ViewChild(SlidesComponent) private readonly slides?: SlidesComponent;

  tour?: Tour;
  slideIndex = 0;
  private isVideoEnded = false;

  get name(): string | undefined {
    return this.authentication.getName();
  }

  /** A video that must be seen keeps its slide, unless the user has been past it before. */
  get isHeld(): boolean {
    const options = this.tour?.items[this.slideIndex].options;
    return !!options?.stopSlide && !this.isVideoEnded && !this.isViewed(this.slideIndex);
  }

  ngOnInit(): void {
    this.tours.subscribe(tour => {
      if (tour?.type === TourType.Video) {
        void this.showVideo(tour.items[0]);
      } else {
        this.tour = tour;
        this.slideIndex = 0;
      }
    });
    this.host.focus();
  }

  ngOnDestroy(): void {
    this.focusBefore?.focus();
  }

  videoId(item: TourItem): string | undefined {
    return videoId(item.video);
  }

  isViewed(index: number): boolean {
    return index <= this.furthestSlide;
  }

  next(): void {
    this.slides?.swiper?.slideNext();
  }

  /** The slides have come to rest; a swipe that springs back changes nothing. */
  moveTo(index: number): void {
    if (index > this.slideIndex) {
      this.remember();
      this.host.scrollTop = 0;
    }
    this.slideIndex = index;
    this.isVideoEnded = false;
    this.hold();
  }

  startVideo(item: TourItem, player: VideoPlayerComponent): void {
    if (item.options?.fullScreen) {
      void player.showFullScreen();
    }
  }

  /** Also for one that can't be had. */
  endVideo(item: TourItem): void {
    this.isVideoEnded = true;
    this.hold();
    if (document.fullscreenElement) {
      void document.exitFullscreen();
    }
    if (item.options?.autoskip) {
      this.next();
    }
  }

  close(): void {
    this.remember();
    this.tourService.hide();
  }

  private get furthestSlide(): number {
    const location = this.tour?.location ?? '';
    return StorageManager.getTemporary<{ viewedIndex: number }>(location)?.viewedIndex ?? -1;
  }

  private remember(): void {
    if (this.tour && this.slideIndex > this.furthestSlide) {
      StorageManager.setTemporary(this.tour.location, { viewedIndex: this.slideIndex });
    }
  }

  private hold(): void {
    if (this.isHeld) {
      this.slides?.swiper?.disable();
    } else {
      this.slides?.swiper?.enable();
    }
  }

  private async showVideo(item: TourItem): Promise<void> {
    const { VideoModalPage } = await import('@app/modals/video-modal/video-modal.page');
    this.tourService.hide();
    await this.overlays.openModal({
      component: VideoModalPage,
      componentProps: {
        video: { id: videoId(item.video) },
        title: this.translate.instant('home.wlc'),
        showCloseAction: false,
      },
    });
  }
}
