import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, Subject } from 'rxjs';
import { Constants } from '@app/constants';
import { DevicePlatform } from '@app/device/platform';
import { type PushNotification, PushNotifications } from '@app/device/push-notifications';
import { StorageManager } from '@app/utilities/storage-manager';

/** The phone's side of push notifications. */
@Injectable({ providedIn: 'root' })
export class FcmService {
  private readonly push = inject(PushNotifications);
  private isRelaying = false;

  readonly onNotification = new Subject<PushNotification>();
  /** The id under which the push service knows this phone. Every start publishes it again. */
  readonly tokenState = new BehaviorSubject<string | undefined>(undefined);
  /** The back end's code for the kind of phone. */
  readonly deviceType = inject(DevicePlatform).kind === 'android' ? 123 : 122;

  constructor() {
    this.push.registered.subscribe(id => {
      StorageManager.set(Constants.deviceTokenStorageKey, id);
      this.tokenState.next(id);
    });
    this.push.failed.subscribe(() => console.warn('The push service has not registered this phone.'));
  }

  /** Returns at once. The notification that opened the app comes as soon as notifications are permitted. */
  init(): void {
    this.push.start().then(
      isPermitted => isPermitted && this.relay(),
      () => console.warn('Push notifications could not be started.'),
    );
  }

  private relay(): void {
    if (!this.isRelaying) {
      this.isRelaying = true;
      this.push.received.subscribe(this.onNotification);
    }
  }
}
