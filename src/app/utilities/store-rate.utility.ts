import { inject, Injectable } from '@angular/core';
import { Constants } from '@app/constants';
import { AppStore } from '@app/device/app-store';
import { DevicePlatform } from '@app/device/platform';
import { MessagesService } from '@app/services/core/messages.service';

/** Asks for a rating in the app store. It never fails its caller. */
@Injectable({ providedIn: 'root' })
export class StoreRateUtility {
  private readonly platform = inject(DevicePlatform);
  private readonly appStore = inject(AppStore);
  private readonly messages = inject(MessagesService);

  async showReviewDialog(): Promise<void> {
    try {
      if (this.platform.kind === 'ios' && (await this.appStore.canRateInApp())) {
        await this.appStore.rateInApp();
      } else {
        await this.presentAlertConfirm();
      }
    } catch (error) {
      console.warn(error);
    }
  }

  async presentAlertConfirm(): Promise<void> {
    await this.messages.showConfirmAlert(
      'general.enjoying',
      'menu.rateUs',
      'menu.rateUs',
      'general.cancel',
      () => this.openStorePage(),
    );
  }

  private async openStorePage(): Promise<void> {
    const appId = {
      android: Constants.storeAndroidAppId,
      ios: Constants.storeIosAppId,
      desktop: undefined,
    }[this.platform.kind];
    if (appId) {
      await this.appStore.openPage(appId);
    }
  }
}
