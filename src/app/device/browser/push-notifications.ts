import { Injectable, inject } from '@angular/core';
import { NEVER, Subject } from 'rxjs';
import { PushNotifications } from '../push-notifications';
import { DevelopmentDevice } from './development-device';

const idKey = 'development-push-id';

@Injectable()
export class BrowserPushNotifications extends PushNotifications {
  private readonly device = inject(DevelopmentDevice);
  readonly received = this.device.notifications.mail;
  readonly registered = new Subject<string>();
  readonly failed = NEVER;

  async start(): Promise<boolean> {
    if (this.device.settings.push === 'refused') return false;
    const id = (localStorage[idKey] ??= crypto.randomUUID());
    setTimeout(() => this.registered.next(id));
    return true;
  }
}
