import type { Router } from '@angular/router';
import type {
  ActionSheetController,
  AlertController,
  LoadingController,
  MenuController,
  ModalController,
  NavController,
  Platform,
} from '@ionic/angular';
import { BehaviorSubject, type Subscription } from 'rxjs';
import { Constants } from '@app/constants';
import type { DevicePlatform } from '@app/device/platform';
import type { MessagesService } from '@app/services/core/messages.service';
import type { TourService } from '@app/services/core/tour.service';
import { StorageManager } from './storage-manager';

/** A page or part that wants to decide what the phone's back button does while it is on top. */
export interface BackButtonOwner {
  /** Runs in place of the back address. */
  customBackAction?(): unknown;
  /** While true a press does nothing, once overlays have had their turn. */
  holdsBack?: boolean;
}

export interface BackButtonServices {
  platform: Platform;
  device: DevicePlatform;
  navigation: NavController;
  router: Router;
  tour: TourService;
  messages: MessagesService;
  menus: MenuController;
  alerts: AlertController;
  loadings: LoadingController;
  actionSheets: ActionSheetController;
  modals: ModalController;
}

interface Registration {
  owner: BackButtonOwner;
  customUrl?: string;
  isFilterOpened: boolean;
}

// Above the page framework's own handling of the button.
const priority = 10_000;

/** What a press of the phone's back button does, in one order for the whole app. */
export class HardWareNavigationHelper {
  /** Tells the page on screen to close its filter panel. */
  static closeFilterSubjectBehavior = new BehaviorSubject<boolean | undefined>(undefined);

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
    const earlier = this.owners.find(entry => entry.owner === owner);
    this.owners = this.owners.filter(entry => entry !== earlier);
    this.owners.push({
      owner,
      customUrl: customBackUrl,
      isFilterOpened: earlier?.isFilterOpened ?? false,
    });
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

  /** Whether the page on top has its filter panel open. */
  static get isFilterOpened(): boolean {
    return this.top?.isFilterOpened ?? false;
  }

  static set isFilterOpened(isOpened: boolean) {
    if (this.top) {
      this.top.isFilterOpened = isOpened;
    }
  }

  /** A page that subscribes after it hears no request that was meant for an earlier one. */
  static initCloseFilterSubjectBehavior(): void {
    this.closeFilterSubjectBehavior = new BehaviorSubject<boolean | undefined>(undefined);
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

  private static get top(): Registration | undefined {
    return this.owners.at(-1);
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
    if ((await services.alerts.getTop()) || (await services.loadings.getTop())) {
      return true;
    }
    const overlay = (await services.modals.getTop()) ?? (await services.actionSheets.getTop());
    await overlay?.dismiss();
    return !!overlay;
  }

  private static leavePage({ router, navigation, messages, device }: BackButtonServices): void {
    const page = this.top;
    if (page?.isFilterOpened) {
      page.isFilterOpened = false;
      this.closeFilterSubjectBehavior.next(true);
    } else if (page?.owner.holdsBack) {
      return;
    } else if (['/client/home', '/public/login'].includes(router.url)) {
      this.openExitPupup(messages, device);
    } else if (page?.owner.customBackAction) {
      page.owner.customBackAction();
    } else if (page?.customUrl) {
      void navigation.navigateBack(`/${page.customUrl.replace(/^\//, '')}`);
    } else {
      void navigation.pop();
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
