import { Injectable, inject } from '@angular/core';
import { LoadingController } from '@ionic/angular/loading-controller';
import { WaitDialog } from '../screen';

@Injectable()
export class OverlayWaitDialog extends WaitDialog {
  private readonly controller = inject(LoadingController);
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
    const dialog = await this.controller.create({ message, backdropDismiss: false });
    await dialog.present();
    return dialog;
  }
}
