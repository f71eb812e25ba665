import {
  type AfterViewInit,
  Component,
  ElementRef,
  EventEmitter,
  inject,
  Input,
  NgZone,
  type OnDestroy,
  Output,
  ViewChild,
  ViewEncapsulation,
} from '@angular/core';
import Swiper from 'swiper';
import { A11y, Pagination } from 'swiper/modules';
import type { SwiperOptions } from 'swiper/types';

/**
 * Slides that are swiped: <app-slides><div class="swiper-slide">…</div></app-slides>. They run in the direction of
 * the text, and measure themselves again when slides come or go and when the page returns. While a finger moves them
 * they are `dragged`.
 */
@Component({
  selector: 'app-slides',
  templateUrl: './slides.component.html',
  styleUrl: './slides.component.scss',
  encapsulation: ViewEncapsulation.None,
})
export class SlidesComponent implements AfterViewInit, OnDestroy {
  private readonly zone = inject(NgZone);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** Read once, when the slides are built. */
  @Input() options: SwiperOptions = {};
  /** A dot for each slide. */
  @Input() pager = true;
  /** The place of the slide that has come to rest. */
  @Output() readonly slid = new EventEmitter<number>();

  @ViewChild('container', { static: true }) private readonly container!: ElementRef<HTMLElement>;
  @ViewChild('dots', { static: true }) private readonly dots!: ElementRef<HTMLElement>;
  swiper?: Swiper;

  ngAfterViewInit(): void {
    // Read from the document: the slides have no style yet on a page that is being built.
    this.container.nativeElement.dir = document.dir;
    // Outside: every move of a finger would redraw the page.
    this.zone.runOutsideAngular(() => {
      this.swiper = new Swiper(this.container.nativeElement, {
        modules: [A11y, Pagination],
        observer: true,
        pagination: { enabled: this.pager, el: this.dots.nativeElement, clickable: true },
        a11y: { paginationBulletMessage: '{{index}}', slideLabelMessage: '{{index}} / {{slidesLength}}' },
        on: {
          slideChangeTransitionEnd: ({ activeIndex }) => this.zone.run(() => this.slid.emit(activeIndex)),
          sliderFirstMove: () => this.host.classList.add('dragged'),
          transitionEnd: () => this.host.classList.remove('dragged'),
        },
        ...this.options,
      });
      this.showFirst(this.swiper);
      this.container.nativeElement.addEventListener('touchstart', this.leaveToPage, { passive: true });
      window.visualViewport?.addEventListener('resize', this.leaveToPage);
    });
  }

  ngOnDestroy(): void {
    window.visualViewport?.removeEventListener('resize', this.leaveToPage);
    this.swiper?.destroy();
  }

  /** On a page that is being built the slides can't be measured yet, and stand as they follow one another. */
  private showFirst(swiper: Swiper): void {
    const first = swiper.slides[swiper.activeIndex];
    if (first && !swiper.width) {
      first.style.order = '-1';
      swiper.once('beforeResize observerUpdate', () => (first.style.order = ''));
    }
  }

  /** Two fingers enlarge the page, and one then moves what is enlarged, not the slides. */
  private readonly leaveToPage = (event: Event): void => {
    const isEnlarged = window.visualViewport!.scale > 1.01;
    const fingers = (event as Partial<TouchEvent>).touches?.length ?? 1;
    this.swiper!.allowTouchMove = !isEnlarged && fingers === 1;
    this.container.nativeElement.classList.toggle('enlarged', isEnlarged);
  };
}
