import { Injectable, NgZone, inject } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { Subject } from 'rxjs';
import {
  type BrowserEvent,
  type BrowserOptions,
  type BrowserWindow,
  InAppBrowser,
  SystemBrowser,
} from '../in-app-browser';
import { open as handOver } from './hand-off';

/** What this app uses of the window that the plug-in opens. */
interface PluginWindow {
  addEventListener(type: string, listener: (event: BrowserEvent) => void): void;
  executeScript(script: { code: string }, done: (results?: unknown[]) => void): void;
  show(): void;
  close(): void;
}

interface Plugins {
  cordova?: { InAppBrowser?: { open(url: string, target: string, options: string): PluginWindow | null } };
}

@Injectable()
export class PhoneInAppBrowser extends InAppBrowser {
  private readonly zone = inject(NgZone);
  private latest?: PluginWindow | null;

  open(url: string, options: BrowserOptions = {}): BrowserWindow | undefined {
    const plugin = (globalThis as Plugins).cordova?.InAppBrowser;
    this.latest = plugin?.open(url, '_blank', optionText(options));
    return this.latest ? this.wrap(this.latest) : undefined;
  }

  private wrap(opened: PluginWindow): BrowserWindow {
    const events = new Subject<BrowserEvent>();
    for (const type of ['loadstart', 'loadstop', 'loaderror', 'exit']) {
      opened.addEventListener(type, event =>
        this.zone.run(() => {
          events.next(event);
          if (type === 'exit') events.complete();
        }),
      );
    }
    return {
      events,
      show: () => opened.show(),
      close: () => {
        // The plug-in has a single window: who closes an earlier one would close its successor.
        if (opened === this.latest) opened.close();
      },
      address: () =>
        new Promise(resolve =>
          opened.executeScript({ code: 'location.href' }, results =>
            this.zone.run(() => resolve(results?.[0] as string | undefined)),
          ),
        ),
    };
  }
}

function optionText({ hidden, addressBar, clearCache }: BrowserOptions): string {
  const yes = (wanted?: boolean) => (wanted ? 'yes' : 'no');
  // On Android the bar that holds the close button comes with the address bar only, which can then hide its address.
  const isAndroid = Capacitor.getPlatform() === 'android';
  return [
    `hidden=${yes(hidden)}`,
    `location=${yes(addressBar || isAndroid)}`,
    'hardwareback=yes',
    'zoom=no',
    'toolbar=yes',
    // On iOS the app would shine through the bar.
    'toolbartranslucent=no',
    `hideurlbar=${yes(!addressBar)}`,
    `clearcache=${yes(clearCache)}`,
    `clearsessioncache=${yes(clearCache)}`,
    'backgroundcolor=#FFFFFF',
  ].join(',');
}

@Injectable()
export class PhoneSystemBrowser extends SystemBrowser {
  open(url: string): Promise<void> {
    return handOver(url);
  }
}
