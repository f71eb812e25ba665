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
    const dialog = await loadings.create({ message, backdropDismiss: false });
    await dialog.present();
    return dialog;
  }
}
