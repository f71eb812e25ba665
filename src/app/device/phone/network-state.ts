import { Injectable } from '@angular/core';
import { Network } from '@capacitor/network';
import { filter, map, tap } from 'rxjs';
import { NetworkState } from '../network-state';
import { pluginEvents } from './plug-in';

@Injectable()
export class PhoneNetworkState extends NetworkState {
  /** The plug-in answers later; the web view knows at once whether there is a connection at all. */
  connectionType = navigator.onLine ? undefined : 'none';

  private readonly changed = pluginEvents<{ connected: boolean; connectionType: string }>(report =>
    Network.addListener('networkStatusChange', report),
  ).pipe(tap(status => (this.connectionType = status.connectionType)));

  readonly connected = this.changed.pipe(
    filter(status => status.connected),
    map(() => undefined),
  );
  readonly disconnected = this.changed.pipe(
    filter(status => !status.connected),
    map(() => undefined),
  );
}
