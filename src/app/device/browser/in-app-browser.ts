import { Injectable, NgZone, inject } from '@angular/core';
import { Subject } from 'rxjs';
import {
  type BrowserEvent,
  type BrowserOptions,
  type BrowserWindow,
  InAppBrowser,
  SystemBrowser,
} from '../in-app-browser';
import { DevelopmentDevice, isBackKey } from './development-device';

/**
 * A frame over the app. It can read the addresses of pages on the app's own origin only,
 * which is where the development server shows the sandbox.
 */
@Injectable()
export class FrameBrowser extends InAppBrowser {
  private readonly zone = inject(NgZone);
  private readonly device = inject(DevelopmentDevice);

  open(url: string, options: BrowserOptions = {}): BrowserWindow | undefined {
    if (this.device.settings.browser === 'fails') return undefined;
    return new FrameWindow(url, options, this.zone);
  }
}

class FrameWindow implements BrowserWindow {
  readonly events = new Subject<BrowserEvent>();
  private readonly layer = document.createElement('div');
  private readonly addressBar = document.createElement('span');
  private readonly frame = document.createElement('iframe');
  private readonly closed = new AbortController();

  constructor(
    private url: string,
    { hidden, addressBar }: BrowserOptions,
    private readonly zone: NgZone,
  ) {
    this.layer.style.cssText =
      'position: fixed; inset: 0; z-index: 30000; display: flex; flex-direction: column; background: white';
    this.layer.style.visibility = hidden ? 'hidden' : 'visible';
    this.layer.append(this.createBar(), this.frame);
    this.addressBar.hidden = !addressBar;

    this.frame.title = 'Web page';
    this.frame.style.cssText = 'flex: 1; border: 0';
    this.frame.onload = () => this.pageLoaded();
    this.frame.src = url;
    document.body.append(this.layer);
    // Whoever opens the window listens only after it has got it.
    setTimeout(() => this.report('loadstart', this.frame.src));

    // While a page is shown over the app, the back button belongs to that page.
    const { signal } = this.closed;
    window.addEventListener('backbutton', event => this.takeBack(event), { capture: true, signal });
  }

  show(): void {
    this.layer.style.visibility = 'visible';
  }

  close(): void {
    if (this.closed.signal.aborted) return;
    this.closed.abort();
    this.layer.remove();
    this.report('exit', this.url);
    this.events.complete();
  }

  async address(): Promise<string | undefined> {
    try {
      return this.frame.contentWindow?.location.href;
    } catch {
      return undefined;
    }
  }

  private createBar(): HTMLElement {
    const bar = document.createElement('div');
    bar.style.cssText =
      'display: flex; align-items: center; justify-content: flex-end; gap: 8px; padding: 4px 12px; color: black';
    this.addressBar.style.cssText = 'flex: 1; overflow: hidden; white-space: nowrap; text-overflow: ellipsis';
    const button = document.createElement('button');
    button.textContent = 'Close';
    button.style.cssText = 'min-width: 64px; min-height: 44px; background: none; color: inherit';
    button.onclick = () => this.close();
    bar.append(this.addressBar, button);
    return bar;
  }

  private async pageLoaded(): Promise<void> {
    const address = await this.address();
    // A page of another origin can't be watched.
    if (address) this.watchPage(this.frame.contentWindow as PageWindow);
    this.report('loadstop', address ?? this.url);
  }

  private watchPage(page: PageWindow): void {
    page.navigation?.addEventListener('navigate', event => this.pageLeft(event as NavigateEvent));
    page.addEventListener('keydown', event => {
      if (isBackKey(event)) this.close();
    });
  }

  private pageLeft(event: NavigateEvent): void {
    if (event.hashChange) return;
    // An address of another app only counts as seen, or the browser asks the developer to open that app.
    if (!event.destination.url.startsWith('http')) event.preventDefault();
    this.report('loadstart', event.destination.url);
  }

  private report(type: BrowserEvent['type'], url: string): void {
    this.url = url;
    this.addressBar.textContent = url;
    this.zone.run(() => this.events.next({ type, url }));
  }

  private takeBack(event: Event): void {
    if (this.layer.style.visibility === 'hidden') return;
    event.stopImmediatePropagation();
    this.close();
  }
}

/** What TypeScript's library doesn't know of a page yet. */
type PageWindow = Window & { navigation?: EventTarget };

interface NavigateEvent extends Event {
  hashChange: boolean;
  destination: { url: string };
}

@Injectable()
export class BrowserSystemBrowser extends SystemBrowser {
  async open(url: string): Promise<void> {
    window.open(url, '_blank', 'noopener');
  }
}
