import { Injectable, inject } from '@angular/core';
import { distinctUntilChanged, filter, fromEvent, map, merge, share, skip, startWith } from 'rxjs';
import { NetworkState } from '../network-state';
import { DevelopmentDevice } from './development-device';

@Injectable()
export class BrowserNetworkState extends NetworkState {
  private readonly device = inject(DevelopmentDevice);

  private readonly changed = merge(
    this.device.changes,
    fromEvent(window, 'online'),
    fromEvent(window, 'offline'),
  ).pipe(
    startWith(undefined),
    map(() => this.connectionType),
    distinctUntilChanged(),
    skip(1),
    share(),
  );
  readonly connected = this.changed.pipe(
    filter(type => type !== 'none'),
    map(() => undefined),
  );
  readonly disconnected = this.changed.pipe(
    filter(type => type === 'none'),
    map(() => undefined),
  );

  get connectionType(): string {
    return this.device.settings.network === 'on' && navigator.onLine ? 'wifi' : 'none';
  }
}

/** Sends the app's requests nowhere while the network is switched off; the phone holds the assets itself. */
export function cutRequestsOffline({ settings }: DevelopmentDevice): void {
  const open = XMLHttpRequest.prototype.open as (...request: unknown[]) => void;
  XMLHttpRequest.prototype.open = function (method: string, url: string | URL, ...rest: unknown[]) {
    const isLost = settings.network === 'off' && !`${url}`.includes('assets/');
    open.call(this, method, isLost ? 'http://localhost:1/' : url, ...rest);
  };
}
