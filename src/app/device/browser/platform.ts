import { Injectable, inject } from '@angular/core';
import { DevicePlatform, type PlatformKind } from '../platform';
import { DevelopmentDevice } from './development-device';

/** Counts as native, so that every road that needs the phone can be walked. */
@Injectable()
export class BrowserPlatform extends DevicePlatform {
  private readonly device = inject(DevelopmentDevice);
  readonly isNative = true;
  readonly paused = this.device.paused.asObservable();
  readonly resumed = this.device.resumed.asObservable();

  get kind(): PlatformKind {
    return this.device.settings.kind;
  }

  async ready(): Promise<void> {}

  exitApp(): void {
    console.info('The app has ended.');
  }

  reloadStartPage(): void {
    location.assign(document.baseURI);
  }
}
