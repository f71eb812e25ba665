import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import {
  type ActionPerformed,
  type PushNotificationSchema,
  PushNotifications as plugIn,
  type RegistrationError,
  type Token,
} from '@capacitor/push-notifications';
import { map, merge, tap } from 'rxjs';
import { type PushNotification, PushNotifications } from '../push-notifications';
import { pluginEvents } from './plug-in';

@Injectable()
export class PhonePushNotifications extends PushNotifications {
  readonly received = merge(
    pluginEvents<PushNotificationSchema>(report =>
      plugIn.addListener('pushNotificationReceived', report),
    ).pipe(map(notification => readNotification(notification, true))),
    pluginEvents<ActionPerformed>(report =>
      plugIn.addListener('pushNotificationActionPerformed', report),
    ).pipe(map(({ notification }) => readNotification(notification, false))),
  );

  readonly registered = pluginEvents<Token>(report => plugIn.addListener('registration', report)).pipe(
    tap(() => this.clearBadge()),
    map(({ value }) => value),
  );
  readonly failed = pluginEvents<RegistrationError>(report =>
    plugIn.addListener('registrationError', report),
  );

  async start(): Promise<boolean> {
    // An Android app that was made without Firebase's settings lacks it, too.
    if (!Capacitor.isPluginAvailable('PushNotifications')) return false;
    const { receive } = await plugIn.requestPermissions();
    if (receive !== 'granted') return false;
    if (Capacitor.getPlatform() === 'android') {
      // What comes without a channel of its own goes there; the manifest names it. Android 7 has no channels and refuses.
      await plugIn.createChannel({ id: 'wayl', name: 'WAYL', importance: 4 }).catch(() => undefined);
    }
    await plugIn.register();
    return true;
  }

  /** On Android the badge counts the notifications on display and goes with them. */
  private clearBadge(): void {
    if (Capacitor.getPlatform() === 'ios') void plugIn.removeAllDeliveredNotifications();
  }
}

/** Android hands the extras over as JSON text; on iOS they stay wrapped as they were sent. */
export function readNotification(
  { title, data }: Pick<PushNotificationSchema, 'title' | 'data'>,
  foreground: boolean,
): PushNotification {
  const { data: wrapped, Extra } = (data ?? {}) as { data?: unknown; Extra?: unknown };
  return {
    title,
    additionalData: {
      foreground,
      data: wrapped && typeof wrapped === 'object' ? JSON.stringify(wrapped) : (wrapped as string),
      Extra: typeof Extra === 'string' ? parse(Extra) : Extra,
    },
  };
}

function parse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}
