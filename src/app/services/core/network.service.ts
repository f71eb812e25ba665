import { inject, Injectable } from '@angular/core';
import { NetworkState } from '@app/device/network-state';
import { Events } from './events';

export enum ConnectionStatusEnum {
  Online,
  Offline,
}

/** Turns the phone's connectivity into the app's events, at changes only. */
@Injectable({ providedIn: 'root' })
export class NetworkService {
  private readonly network = inject(NetworkState);
  private readonly events = inject(Events);
  private previousStatus =
    this.network.connectionType === 'none' ? ConnectionStatusEnum.Offline : ConnectionStatusEnum.Online;

  initializeNetworkEvents(): void {
    this.network.disconnected.subscribe(() => this.change(ConnectionStatusEnum.Offline, 'network:offline'));
    this.network.connected.subscribe(() => this.change(ConnectionStatusEnum.Online, 'network:online'));
  }

  private change(status: ConnectionStatusEnum, topic: string): void {
    const changed = status !== this.previousStatus;
    this.previousStatus = status;
    if (changed) {
      this.events.publish(topic);
    }
  }
}
