import { Injectable, inject } from '@angular/core';
import { OverlayControllers } from '@app/services/core/overlay-controllers';
import { WaitDialog } from '../screen';

@Injectable()
export class OverlayWaitDialog extends WaitDialog {
  private readonly controllers = inject(OverlayControllers);
  private dialog?: Promise<HTMLIonLoadingElement>;

  show(message?: string): void {
    this.dialog ??= this.present(message);
  }

  /** An overlay can only be closed once it stands. */
  hide(): void {
    void this.dialog?.then(dialog => dialog.dismiss());
    this.dialog = undefined;
  }

  private async present(message?: string): Promise<HTMLIonLoadingElement> {
    const { loadings } = await this.controllers.load();
    // Closed while a sheet still slides out, one that traps the focus leaves the page hidden from screen readers.
    const options = { message, backdropDismiss: false, focusTrap: false };
    const dialog = await loadings.create(options);
    await dialog.present();
    return dialog;
  }
}
