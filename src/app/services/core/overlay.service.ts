import { inject, Injectable } from '@angular/core';
import type { ActionSheetButton } from '@ionic/angular';
import type { ActionSheetController } from '@ionic/angular/action-sheet-controller';
import type { ModalController } from '@ionic/angular/modal-controller';
import { TranslateService } from '@ngx-translate/core';
import { OverlayControllers } from './overlay-controllers';

type ModalOptions = Parameters<ModalController['create']>[0];
interface SheetOptions extends NonNullable<Parameters<ActionSheetController['create']>[0]> {
  /** The sheet's name, also for the screen reader. */
  header: string;
  /** What follows belongs behind `openSheet`: handlers are called outside the zone. */
  buttons: (Omit<ActionSheetButton, 'handler'> & { handler?: never })[];
}

export interface SheetAction<T> {
  action: T;
  /** A translation key. */
  text: string;
  icon: string;
}

/** Opens modals, action sheets and choosers: one thing at a time, however fast the taps. */
@Injectable({ providedIn: 'root' })
export class OverlayService {
  private readonly controllers = inject(OverlayControllers);
  private readonly translate = inject(TranslateService);
  private isOpening = false;
  private closings = 0;

  /** Gives what the modal closes with; nothing when something else was opening already. */
  openModal<T>(options: ModalOptions): Promise<T | undefined> {
    return this.open(
      async () => (await this.controllers.load()).modals.create(options),
      modal => modal.onDidDismiss<T>(),
    );
  }

  /** Gives the `data` of the chosen button, without waiting for the sheet to slide out. */
  openSheet<T>(options: SheetOptions): Promise<T | undefined> {
    // Set apart from the sheet's own direction: a plate reads from left to right in every language.
    const header = options.header && `\u2068${options.header}\u2069`;
    return this.open(
      async () => (await this.controllers.load()).sheets.create({ ...options, header }),
      async sheet => {
        const closed = await sheet.onWillDismiss<T>();
        // Counted as open while it slides out, it would leave the page hidden from screen readers, once a question that
        // follows is answered fast.
        sheet.overlayIndex = 0;
        return closed;
      },
    );
  }

  /** What can be done with the thing of that name. Gives the chosen action. */
  openActions<T>(name: string, actions: SheetAction<T>[]): Promise<T | undefined> {
    return this.openSheet<T>({
      header: name,
      buttons: actions.map(({ action, text, icon }) => ({
        text: this.translate.instant(text),
        icon,
        data: action,
      })),
    });
  }

  /** For what opens in another way, such as the phone's file chooser. Does nothing while something else opens. */
  async once<T>(open: () => Promise<T>): Promise<T | undefined> {
    if (this.isOpening) {
      return undefined;
    }
    this.isOpening = true;
    try {
      return await open();
    } finally {
      this.isOpening = false;
    }
  }

  /** Closes what lies over the pages, and what is about to. Alerts stay: a question wants its answer. */
  closeAll(): void {
    this.closings++;
    document
      .querySelectorAll<HTMLIonModalElement>('ion-modal, ion-action-sheet, ion-popover')
      .forEach(overlay => void overlay.dismiss());
  }

  private async open<T, O extends HTMLIonModalElement | HTMLIonActionSheetElement>(
    create: () => Promise<O>,
    closing: (overlay: O) => Promise<{ data?: T }>,
  ): Promise<T | undefined> {
    const opened = await this.once(async () => {
      const { closings } = this;
      const overlay = await create();
      if (closings !== this.closings) {
        overlay.remove();
        return undefined;
      }
      // Listened to from the start: it may be closed while it slides in.
      const closed = closing(overlay);
      await overlay.present();
      return { closed };
    });
    return (await opened?.closed)?.data;
  }
}
