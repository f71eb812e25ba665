import type { Router } from '@angular/router';
import type { MenuController } from '@ionic/angular/menu-controller';
import type { NavController } from '@ionic/angular/nav-controller';
import type { Platform } from '@ionic/angular/platform';
import type { Subscription } from 'rxjs';
import { Constants } from '@app/constants';
import type { DevicePlatform } from '@app/device/platform';
import type { MessagesService } from '@app/services/core/messages.service';
import { shownOverlay } from '@app/services/core/overlay-controllers';
import type { TourService } from '@app/services/core/tour.service';
import { goBack } from './go-back';
import { StorageManager } from './storage-manager';

/** A page or part that wants to decide what the phone's back button does while it is on top. */
export interface BackButtonOwner {
  /** Runs in place of the back address. */
  customBackAction?(): unknown;
  /** While true a press does nothing, once overlays have had their turn. */
  holdsBack?: boolean;
  /** While true a press only closes the filter panel. */
  showFilter?: boolean;
  closeFilters?(): void;
}

export interface BackButtonServices {
  platform: Platform;
  device: DevicePlatform;
  navigation: NavController;
  router: Router;
  tour: TourService;
  messages: MessagesService;
  menus: MenuController;
}

interface Registration {
  owner: BackButtonOwner;
  customUrl?: string;
}

// The sign-in page also hangs below the identity provider's code.
const firstPages = /^\/(client\/home|public\/login(\/code\/[^/]+)?)$/;
// Above the page framework's own handling of the button.
const priority = 10_000;

/** What a press of the phone's back button does, in one order for the whole app. */
export class HardWareNavigationHelper {
  private static services?: BackButtonServices;
  private static owners: Registration[] = [];
  private static subscription?: Subscription;
  private static isExistAppPopupOpen = false;

  static init(services: BackButtonServices): void {
    this.services = services;
    this.register();
  }

  /** Puts the owner on top, with its back address. */
  static listen(customBackUrl: string | undefined, owner: BackButtonOwner): void {
    this.owners = this.owners.filter(entry => entry.owner !== owner);
    this.owners.push({ owner, customUrl: customBackUrl });
    this.register();
  }

  /** Takes the owner away wherever it stands; the one below it is in charge again. */
  static destroy(owner: BackButtonOwner): void {
    this.owners = this.owners.filter(entry => entry.owner !== owner);
    if (!this.owners.length) {
      this.subscription?.unsubscribe();
      this.subscription = undefined;
    }
  }

  static async goBack(): Promise<void> {
    const services = this.services;
    if (!services || StorageManager.get(Constants.requiredUpdateStorageKey) === true) {
      return;
    }
    if (services.tour.isVisible.value) {
      services.tour.hide();
    } else if (!(await this.closeOverlay(services))) {
      this.leavePage(services);
    }
  }

  private static register(): void {
    if (this.services && this.owners.length && !this.subscription) {
      this.subscription = this.services.platform.backButton.subscribeWithPriority(priority, () =>
        this.goBack(),
      );
    }
  }

  /** True when an overlay has taken the press. */
  private static async closeOverlay(services: BackButtonServices): Promise<boolean> {
    const menu = await services.menus.getOpen();
    if (menu) {
      await services.menus.close();
      return true;
    }
    const question = openOverlay('ion-alert, ion-loading');
    if (question) {
      if (question.classList.contains('leavable')) {
        await question.dismiss();
      }
      return true;
    }
    // It covers every question that a press would ask.
    const dialog = document.querySelector<HTMLDialogElement>('dialog[open]');
    if (dialog) {
      dialog.close();
      return true;
    }
    const overlay = openOverlay('ion-modal') ?? openOverlay('ion-action-sheet');
    await overlay?.dismiss();
    return !!overlay;
  }

  private static leavePage({ router, navigation, messages, device }: BackButtonServices): void {
    const page = this.owners.at(-1);
    if (page?.owner.showFilter) {
      page.owner.closeFilters?.();
    } else if (page?.owner.holdsBack) {
      return;
    } else if (firstPages.test(router.url)) {
      this.openExitPupup(messages, device);
    } else if (page?.owner.customBackAction) {
      page.owner.customBackAction();
    } else if (page?.customUrl) {
      void navigation.navigateBack(`/${page.customUrl.replace(/^\//, '')}`);
    } else {
      void goBack(navigation);
    }
  }

  private static openExitPupup(messages: MessagesService, device: DevicePlatform): void {
    if (this.isExistAppPopupOpen) {
      return;
    }
    this.isExistAppPopupOpen = true;
    void messages
      .showConfirmAlert('', 'general.existAppConfirm')
      .then(agreed => agreed && device.exitApp())
      .finally(() => (this.isExistAppPopupOpen = false));
  }
}

/** One that is sliding out takes no press. */
function openOverlay(kinds: string): HTMLIonModalElement | undefined {
  return shownOverlay(`:is(${kinds}):not([style*="pointer-events: none"])`);
}
