import {
  booleanAttribute,
  Component,
  DestroyRef,
  ElementRef,
  EventEmitter,
  inject,
  Input,
  type OnInit,
  Output,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, fromEvent, map, merge, takeUntil, timer } from 'rxjs';
import { environment } from '@environments/environment';

const longestWaitMs = 15_000;

/** Plays one video of the video service, in a frame that has no access to the app. Silent as soon as it is removed. */
@Component({
  selector: 'app-video-player',
  template: '@if (isLoading) {<img src="assets/images/iframeLoader.gif" alt="" />}',
  styleUrl: './video-player.component.scss',
})
export class VideoPlayerComponent implements OnInit {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly destroyRef = inject(DestroyRef);

  @Input({ required: true }) videoId?: string;
  @Input({ transform: booleanAttribute }) related = false;
  /** Starts by itself, with sound. */
  @Input({ transform: booleanAttribute }) autoplay = false;
  @Input({ transform: booleanAttribute }) controls = false;
  /** Until it plays: some phones let a video start only without sound. */
  @Input({ transform: booleanAttribute }) mute = false;

  @Output() readonly ready = new EventEmitter<void>();
  @Output() readonly finished = new EventEmitter<void>();
  /** The video can't be had, or its player was not ready in time. */
  @Output() readonly failed = new EventEmitter<void>();

  isLoading = true;

  ngOnInit(): void {
    const player = new URL(environment.videoPlayerUrl);
    const frame = document.createElement('iframe');
    const events = fromEvent<MessageEvent<{ video?: string }>>(window, 'message').pipe(
      filter(({ origin, source }) => origin === player.origin && source === frame.contentWindow),
      map(({ data }) => data?.video),
    );
    const late = timer(this.videoId ? longestWaitMs : 0).pipe(
      map(() => 'failed'),
      takeUntil(events),
    );
    merge(events, late)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(event => {
        this.isLoading = false;
        if (event === 'ready') {
          this.ready.emit();
        } else if (event === 'ended') {
          this.finished.emit();
        } else if (event === 'failed') {
          frame.remove();
          this.failed.emit();
        }
      });
    if (this.videoId) {
      player.search = this.query(this.videoId);
      frame.allow = 'autoplay; fullscreen';
      frame.title = this.videoId;
      frame.src = player.href;
      this.host.append(frame);
    }
  }

  /** Only where the web view offers it. */
  async showFullScreen(): Promise<void> {
    await this.host.requestFullscreen?.().catch(() => undefined);
  }

  private query(id: string): string {
    const flags = (['related', 'autoplay', 'controls', 'mute'] as const).filter(flag => this[flag]);
    return new URLSearchParams([['id', id], ...flags.map(flag => [flag, ''])]).toString();
  }
}
