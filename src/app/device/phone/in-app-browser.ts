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
  executeScript(script: { code: string }, done?: (results?: unknown[]) => void): void;
  show(): void;
  close(): void;
}

interface Plugins {
  cordova?: { InAppBrowser?: { open(url: string, target: string, options: string): PluginWindow | null } };
}

const emptyPage = 'about:blank';

@Injectable()
export class PhoneInAppBrowser extends InAppBrowser {
  private readonly zone = inject(NgZone);
  private latest?: PluginWindow | null;

  open(url: string, options: BrowserOptions = {}): BrowserWindow | undefined {
    const plugin = (globalThis as Plugins).cordova?.InAppBrowser;
    this.latest = plugin?.open(url, '_blank', optionText(options));
    return this.latest ? this.wrap(this.latest, !options.hidden) : undefined;
  }

  private wrap(opened: PluginWindow, isShown: boolean): BrowserWindow {
    const events = new Subject<BrowserEvent>();
    for (const type of ['loadstart', 'loadstop', 'loaderror', 'exit']) {
      opened.addEventListener(type, event => {
        // An emptied window may tell of it only to the next one. An error names the page that still stands there.
        if (event.url === emptyPage && type !== 'loaderror') return;
        this.zone.run(() => {
          events.next(event);
          if (type === 'exit') events.complete();
        });
      });
    }
    return {
      events,
      show: () => {
        opened.show();
        isShown = true;
      },
      close: () => {
        // The plug-in has a single window: who closes an earlier one would close its successor.
        if (opened !== this.latest) return;
        if (!isShown && Capacitor.getPlatform() === 'ios') this.empty(opened);
        else opened.close();
      },
      address: () =>
        new Promise(resolve =>
          opened.executeScript({ code: 'location.href' }, results =>
            this.zone.run(() => resolve(results?.[0] as string | undefined)),
          ),
        ),
    };
  }

  /**
   * An iPhone keeps a window that was never shown, and the next page comes into it. To close it would end the next one, as
   * soon as something covers that. What was on its way here may come in spite of the script, which has no callback: for one
   * the plug-in does what strict pages forbid.
   */
  private empty(given: PluginWindow): void {
    const empty = () => given.executeScript({ code: `stop(); location.replace('${emptyPage}')` });
    for (const type of ['loadstart', 'loadstop']) {
      given.addEventListener(type, ({ url }) => {
        if (given === this.latest && url !== emptyPage) empty();
      });
    }
    empty();
  }
}

function optionText({ hidden, addressBar, clearCache }: BrowserOptions): string {
  const yes = (wanted?: boolean) => (wanted ? 'yes' : 'no');
  // On Android the bar that holds the close button comes with the address bar only, which can then hide its address.
  const isAndroid = Capacitor.getPlatform() === 'android';
  const isIPhone = Capacitor.getPlatform() === 'ios';
  return [
    `hidden=${yes(hidden)}`,
    `location=${yes(addressBar || isAndroid)}`,
    'hardwareback=yes',
    'zoom=no',
    'toolbar=yes',
    // On iOS the app would shine through the bar.
    'toolbartranslucent=no',
    `hideurlbar=${yes(!addressBar)}`,
    // An iPhone's way back leads to the page of a window that was never shown.
    `hidenavigationbuttons=${yes(hidden && isIPhone)}`,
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
