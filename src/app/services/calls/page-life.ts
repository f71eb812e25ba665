import { DestroyRef, ElementRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent, merge, Subject, take } from 'rxjs';

/** A pull first shows that it was seen; then the page asks anew. */
export const refreshDelayMs = 300;

/** What the page around a part or a widget does. Those aren't told that it enters or was pulled: they see its events. */
export class PageLife {
  private readonly destroyRef = inject(DestroyRef);
  /** None for a service. */
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef, { optional: true })?.nativeElement;
  private isFollowed = false;
  /** The page is on its way out, though still to be seen. */
  private isLeaving = false;

  readonly entering = new Subject<void>();
  /** It stands: another page can open only now. */
  readonly entered = new Subject<void>();
  readonly pulled = new Subject<void>();

  constructor(
    readonly isShown = (): boolean =>
      !this.destroyRef.destroyed && !this.isLeaving && !this.host?.closest('.ion-page-hidden'),
  ) {}

  /** The events come from now on. Before the first answer a part doesn't stand in its page yet, and nothing can follow. */
  follow(): void {
    if (!this.host || this.isFollowed || this.destroyRef.destroyed) {
      return;
    }
    this.isFollowed = true;
    const page = this.host.closest('.ion-page');
    if (page) {
      this.on(page, 'ionViewWillLeave', () => (this.isLeaving = true));
      this.on(page, 'ionViewWillEnter', () => {
        this.isLeaving = false;
        this.entering.next();
      });
      this.on(page, 'ionViewDidEnter', () => this.entered.next());
      this.on(page, 'ionRefresh', () => this.pulled.next());
    } else {
      this.followLater();
    }
  }

  /** What was answered from memory is there before the widget stands in its page. */
  private followLater(): void {
    const capture = { capture: true };
    merge(fromEvent(document, 'ionViewWillEnter', capture), fromEvent(document, 'ionRefresh', capture))
      .pipe(take(1), takeUntilDestroyed(this.destroyRef))
      .subscribe(() => {
        this.isFollowed = false;
        this.follow();
      });
  }

  private on(page: Element, event: string, action: () => void): void {
    fromEvent(page, event).pipe(takeUntilDestroyed(this.destroyRef)).subscribe(action);
  }
}
