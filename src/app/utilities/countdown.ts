import type { DestroyRef } from '@angular/core';
import { fromEvent, interval, merge, share, type Subscription } from 'rxjs';

// One timer for all. A phone stops it in the background, so coming back counts as a tick too.
const ticks = merge(interval(1000), fromEvent(document, 'visibilitychange')).pipe(share());

/** Counts the seconds until a point in time, also those that the app spends in the background. */
export class Countdown {
  /** In whole seconds; 0 at the end. */
  left = 0;
  private ticking?: Subscription;

  /** Stops with the one that owns it. */
  constructor(private readonly owner: DestroyRef) {
    owner.onDestroy(() => this.stop());
  }

  start(end: Date, atZero?: () => void): void {
    const count = (): void => {
      this.left = Math.max(0, Math.ceil((end.getTime() - Date.now()) / 1000));
      if (!this.left) {
        this.stop();
        atZero?.();
      }
    };
    this.stop();
    if (this.owner.destroyed) {
      return;
    }
    this.ticking = ticks.subscribe(count);
    count();
  }

  stop(): void {
    this.ticking?.unsubscribe();
    this.ticking = undefined;
  }
}
