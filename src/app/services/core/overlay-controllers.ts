import { createEnvironmentInjector, EnvironmentInjector, inject, Injectable } from '@angular/core';

/** What makes overlays. It comes once the first page stands, or with the first overlay if that is earlier. */
@Injectable({ providedIn: 'root' })
export class OverlayControllers {
  private readonly injector = inject(EnvironmentInjector);
  private loaded?: ReturnType<OverlayControllers['fetch']>;

  load(): ReturnType<OverlayControllers['fetch']> {
    this.loaded ??= this.fetch().catch(error => {
      // Asked for again by the next overlay.
      this.loaded = undefined;
      throw error;
    });
    return this.loaded;
  }

  private async fetch() {
    const kinds = await import('./overlay-kinds');
    kinds.showAppAfterOverlays();
    // What lies in a modal closes it by the same controller.
    const injector = createEnvironmentInjector([kinds.ModalController], this.injector);
    return {
      alerts: injector.get(kinds.AlertController),
      loadings: injector.get(kinds.LoadingController),
      modals: injector.get(kinds.ModalController),
      sheets: injector.get(kinds.ActionSheetController),
      toasts: injector.get(kinds.ToastController),
    };
  }
}

/** The uppermost overlay of a kind that is open, such as "ion-alert". */
export function shownOverlay(kinds: string): HTMLIonModalElement | undefined {
  const overlays = [...document.querySelectorAll<HTMLIonModalElement>(kinds)];
  return overlays.filter(overlay => !overlay.classList.contains('overlay-hidden')).at(-1);
}
