import { Injectable, inject } from '@angular/core';
import { DevicePlatform, type PlatformKind } from '../platform';
import { DevelopmentDevice } from './development-device';

/** Counts as native, so that every road that needs the phone can be walked. */
@Injectable()
export class BrowserPlatform extends DevicePlatform {
  private readonly device = inject(DevelopmentDevice);
  readonly isNative = true;
  readonly paused = this.device.pauses.asObservable();
  readonly resumed = this.device.resumes.asObservable();

  get kind(): PlatformKind {
    return this.device.settings.kind;
  }

  async ready(): Promise<void> {}

  exitApp(): void {
    document.body.replaceChildren('The app has ended. Reload the page to start it again.');
  }

  reloadStartPage(): void {
    location.assign(document.baseURI);
  }
}
