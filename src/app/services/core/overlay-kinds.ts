export { ActionSheetController } from '@ionic/angular/action-sheet-controller';
export { AlertController } from '@ionic/angular/alert-controller';
export { LoadingController } from '@ionic/angular/loading-controller';
export { ModalController } from '@ionic/angular/modal-controller';
export { ToastController } from '@ionic/angular/toast-controller';

const kinds = ['Alert', 'ActionSheet', 'Loading', 'Modal', 'Popover'];

/**
 * An overlay hides the app from screen readers. Of two that close at the same time each leaves it to the other to show the
 * app again, so this looks afterwards.
 */
export function showAppAfterOverlays(): void {
  const release = (): void => {
    const overlays = 'ion-alert, ion-action-sheet, ion-loading, ion-modal, ion-popover';
    const isCovered = [...document.querySelectorAll(overlays)].some(
      overlay => !overlay.classList.contains('overlay-hidden'),
    );
    if (!isCovered) {
      document
        .querySelectorAll('ion-router-outlet[aria-hidden]')
        .forEach(page => page.removeAttribute('aria-hidden'));
      document.body.classList.remove('backdrop-no-scroll');
    }
  };
  // The element goes just after its event.
  kinds.forEach(kind => document.addEventListener(`ion${kind}DidDismiss`, () => setTimeout(release)));
}
