import { inject, Injectable, NgZone } from '@angular/core';
import { shownOverlay } from './overlay-controllers';

type Toast = HTMLIonToastElement;

const lookAgainMs = 150;
const gapPx = 8;

/**
 * Keeps toasts above the buttons at the foot of the page, or above an action sheet. Those may come, grow or go while a
 * toast is open, as when the page changes. The style of toasts takes the two sizes from here.
 */
@Injectable({ providedIn: 'root' })
export class ToastPlace {
  private readonly zone = inject(NgZone);

  /** Above the latest toast that is open; no other stands higher. */
  take(toast: Toast): void {
    const lower = shownOverlay('ion-toast');
    const wrapper = lower?.shadowRoot?.querySelector<HTMLElement>('.toast-wrapper');
    const room = wrapper ? parseFloat(roomBelow(lower!)) + wrapper.offsetHeight + gapPx : 0;
    toast.style.setProperty('--toasts-below', `${room}px`);

    keepAbovePage();
    this.zone.runOutsideAngular(() => {
      const watch = setInterval(keepAbovePage, lookAgainMs);
      void toast.onDidDismiss().then(() => clearInterval(watch));
    });
  }
}

function roomBelow(toast: HTMLElement): string {
  return toast.style.getPropertyValue('--toasts-below') || '0';
}

function keepAbovePage(): void {
  const foot = [...document.querySelectorAll<HTMLElement>('.action-bar, .action-sheet-container')]
    .reverse()
    .find(({ offsetParent }) => offsetParent);
  // An iPhone counts "innerHeight" from what is in sight of an enlarged page.
  const { clientHeight } = document.documentElement;
  const height = foot ? clientHeight - foot.getBoundingClientRect().top : 0;
  document.body.style.setProperty('--page-foot', `${height}px`);
}
