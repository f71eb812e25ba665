import { inject, Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import { DevicePlatform } from '@app/device/platform';

export enum BackgroundState {
  /** The app went to the background. */
  Activated = 'activate',
  /** The app came back. */
  Deactivated = 'deactivate',
}

@Injectable({ providedIn: 'root' })
export class BackgroundService {
  readonly appChanged = new BehaviorSubject<{ event: BackgroundState } | undefined>(undefined);

  constructor() {
    const platform = inject(DevicePlatform);
    platform.paused.subscribe(() => this.appChanged.next({ event: BackgroundState.Activated }));
    platform.resumed.subscribe(() => this.appChanged.next({ event: BackgroundState.Deactivated }));
  }
}
