import type { Observable } from 'rxjs';

export interface PushNotification {
  title?: string;
  additionalData: {
    /** False when the user opened the app from the notification. */
    foreground: boolean;
    /** On iOS the extras come inside this JSON text, as another JSON text under "Extra". */
    data?: string;
    /** Elsewhere these are the extras. */
    Extra?: unknown;
  };
}

export abstract class PushNotifications {
  /** The one that opened the app waits for the first listener. */
  abstract readonly received: Observable<PushNotification>;
  /** The id under which the push service knows this phone, after every start. */
  abstract readonly registered: Observable<string>;
  abstract readonly failed: Observable<unknown>;
  /** Registers the phone anew, after asking the user if need be. False when notifications aren't permitted. */
  abstract start(): Promise<boolean>;
}
