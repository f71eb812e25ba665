/*
 * Tells the app what it runs on, passes on the system's pause and resume events, and leaves or
 * reloads the app.
 */
import { Injectable, inject } from '@angular/core';
import { App } from '@capacitor/app';
import { Capacitor } from '@capacitor/core';
import { Platform } from '@ionic/angular/platform';
import { DevicePlatform, type PlatformKind } from '../platform';
import { isPhone, pluginEvents } from './plug-in';

@Injectable()
export class PhonePlatform extends DevicePlatform {
  private readonly platform = inject(Platform);
  /**
   * In a browser Capacitor answers "web", which is no PlatformKind.
   */
  readonly kind = (isPhone ? Capacitor.getPlatform() : 'desktop') as PlatformKind;
  readonly isNative = isPhone;
  /**
   * Has to be made while the class is constructed, since pluginEvents injects the zone. The
   * plug-in is listened to only while there are subscribers.
   */
  readonly paused = pluginEvents<void>(report => App.addListener('pause', report));
  readonly resumed = pluginEvents<void>(report => App.addListener('resume', report));

  constructor() {
    super();
    // Only while somebody listens does the plug-in hand a press of the back button to the page.
    if (this.kind === 'android') void App.addListener('backButton', () => undefined);
  }

  async ready(): Promise<void> {
    await this.platform.ready();
  }

  exitApp(): void {
    if (isPhone) void App.exitApp();
  }

  reloadStartPage(): void {
    // The base address carries no route, so the page that is open now isn't loaded again.
    location.assign(document.baseURI);
  }
}
