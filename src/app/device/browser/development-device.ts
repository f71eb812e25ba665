import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';
import { readDeepLink, type DeepLink } from '../deep-links';
import type { PlatformKind } from '../platform';

export interface DeviceSettings {
  kind: PlatformKind;
  /** What the finger or face sensor does; "none" means that there is no sensor. */
  biometrics: 'pass' | 'fail' | 'none';
  online: boolean;
}

const storageKey = 'development-device';

/** The phone that a desktop browser plays. Also reached from the console and from tests as `device`. */
@Injectable()
export class DevelopmentDevice {
  readonly settings: DeviceSettings = {
    kind: 'desktop',
    biometrics: 'pass',
    online: true,
    ...JSON.parse(localStorage.getItem(storageKey) ?? '{}'),
  };
  readonly changed = new Subject<Partial<DeviceSettings>>();
  readonly paused = new Subject<void>();
  readonly resumed = new Subject<void>();
  readonly linkOpened = new Subject<DeepLink>();

  /** Settings last until they are set again, also over a reload. */
  set(change: Partial<DeviceSettings>): void {
    Object.assign(this.settings, change);
    localStorage.setItem(storageKey, JSON.stringify(this.settings));
    this.changed.next(change);
  }

  pause(): void {
    this.paused.next();
  }

  resume(): void {
    this.resumed.next();
  }

  openLink(url: string): void {
    this.linkOpened.next(readDeepLink(url));
  }

  pressBack(): void {
    document.dispatchEvent(new Event('backbutton'));
  }
}
