import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';
import { type DeepLink, readDeepLink } from '../deep-links';
import type { PlatformKind } from '../platform';
import type { PushNotification } from '../push-notifications';
import { Mailbox } from './mailbox';

/** What the phone is like and how its abilities answer. */
export interface DeviceSettings {
  kind: PlatformKind;
  network: 'on' | 'off';
  biometrics: 'pass' | 'fail' | 'none';
  /** The window for payments and other web pages. */
  browser: 'opens' | 'fails';
  otherApps: 'installed' | 'missing';
  picks: 'file' | 'refused' | 'empty' | 'no type';
  location: 'found' | 'refused' | 'unavailable';
  /** Of a place on the map. */
  address: 'found' | 'unknown' | 'late';
  push: 'allowed' | 'refused';
}

/** How a notification reaches the user: in the open app, or tapped in the system's list. */
export type Arrival = 'in front' | 'tapped' | 'opens the app';

export interface DevelopmentNotification {
  title: string;
  Type?: string;
  Id?: string | number;
  arrival?: Arrival;
}

const settingsKey = 'development-device';
const launchKey = 'development-device-launch';

const defaults: DeviceSettings = {
  kind: 'desktop',
  network: 'on',
  biometrics: 'pass',
  browser: 'opens',
  otherApps: 'missing',
  picks: 'file',
  location: 'found',
  address: 'found',
  push: 'allowed',
};

/**
 * The phone that a desktop browser plays. A panel at the edge of the screen steers it;
 * the console and end-to-end tests reach it as `device`.
 */
@Injectable()
export class DevelopmentDevice {
  readonly settings: DeviceSettings = { ...defaults, ...JSON.parse(localStorage[settingsKey] ?? '{}') };
  readonly changes = new Subject<Partial<DeviceSettings>>();
  readonly pauses = new Subject<void>();
  readonly resumes = new Subject<void>();
  readonly links = new Mailbox<DeepLink>();
  readonly notifications = new Mailbox<PushNotification>();

  constructor() {
    const launch = JSON.parse(sessionStorage[launchKey] ?? '{}');
    sessionStorage.removeItem(launchKey);
    if (launch.link) this.openLink(launch.link);
    if (launch.notification) this.notify({ ...launch.notification, arrival: 'tapped' });
  }

  /** Settings outlast a reload. */
  set(change: Partial<DeviceSettings>): void {
    Object.assign(this.settings, change);
    localStorage[settingsKey] = JSON.stringify(this.settings);
    this.changes.next(change);
  }

  pause(): void {
    this.pauses.next();
  }

  resume(): void {
    this.resumes.next();
  }

  back(): void {
    document.dispatchEvent(new Event('backbutton'));
  }

  openLink(url: string): void {
    this.links.send(readDeepLink(url));
  }

  /** Starts the app anew by a link. */
  launchByLink(link: string): void {
    this.launch({ link });
  }

  notify(notification: DevelopmentNotification): void {
    const { title, Type, Id, arrival = 'in front' } = notification;
    if (arrival === 'opens the app') return this.launch({ notification });
    const extras = { Type, Id };
    const additionalData =
      this.settings.kind === 'ios'
        ? { data: JSON.stringify({ Extra: JSON.stringify(extras) }) }
        : { Extra: extras };
    this.notifications.send({
      title,
      additionalData: { foreground: arrival === 'in front', ...additionalData },
    });
  }

  private launch(by: { link?: string; notification?: DevelopmentNotification }): void {
    sessionStorage[launchKey] = JSON.stringify(by);
    location.assign(document.baseURI);
  }
}

/** Shift and Escape together are the phone's back button. */
export function isBackKey(event: KeyboardEvent): boolean {
  return event.shiftKey && event.key === 'Escape';
}
