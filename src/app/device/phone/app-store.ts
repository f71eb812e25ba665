import { Injectable } from '@angular/core';
import { AppLauncher } from '@capacitor/app-launcher';
import { Capacitor } from '@capacitor/core';
import { AppStore } from '../app-store';

@Injectable()
export class PhoneAppStore extends AppStore {
  private readonly isIos = Capacitor.getPlatform() === 'ios';

  async openPage(appId: string): Promise<void> {
    const page = this.isIos ? 'itms-apps://apps.apple.com/app/' : 'market://details?id=';
    const { completed } = await AppLauncher.openUrl({ url: page + appId });
    // A phone without the store's app still has its web page.
    if (!completed) await this.openWebPage(appId);
  }

  async openWebPage(appId: string): Promise<void> {
    const page = this.isIos
      ? 'https://apps.apple.com/app/'
      : 'https://play.google.com/store/apps/details?id=';
    await AppLauncher.openUrl({ url: page + appId });
  }

  async canRateInApp(): Promise<boolean> {
    return Capacitor.isPluginAvailable('InAppReview');
  }

  async rateInApp(): Promise<void> {
    const { InAppReview } = await import('@capacitor-community/in-app-review');
    await InAppReview.requestReview();
  }
}
