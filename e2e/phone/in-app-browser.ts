import type { Page } from '@playwright/test';
import { expect } from '../sandbox';
import type { Answer, Call, Kind } from './bridge';

/**
 * The window for other pages, as the plug-in's native code opens it and tells of it: a page beside the app.
 * An iPhone keeps one that was never shown, with the page in it, and takes it again for the next caller.
 */
export class InAppBrowser {
  private window?: Page;
  private isShown = false;
  private hasArrows = false;
  private readonly addresses: string[] = [];
  /** Whoever has opened the window last hears of it. */
  private caller = '';

  constructor(
    private readonly app: Page,
    private readonly kind: Kind,
    private readonly send: (event: Answer) => void,
  ) {}

  /** The page in it, once the user sees it. */
  async page(): Promise<Page> {
    await expect.poll(() => this.isShown).toBe(true);
    return this.window!;
  }

  async take({ callbackId, action, actionArgs: [first, , options] = [] }: Call): Promise<Answer | undefined> {
    if (action === 'open') {
      this.caller = callbackId;
      await this.open(first, options);
    } else if (action === 'show') {
      this.isShown = true;
    } else if (action === 'close') {
      await this.close();
    } else if (action === 'injectScriptCode') {
      // Chromium runs no script while the next page is on its way, and phones do. One that gives way doesn't answer.
      const value =
        first === 'location.href'
          ? this.window?.url()
          : await this.window?.evaluate(first).catch(() => undefined);
      return value ? { callbackId, data: [value] } : undefined;
    }
    return undefined;
  }

  /** ◄ in an iPhone's bar. A script in the page doesn't change where it leads. */
  async goBack(): Promise<void> {
    const address = this.addresses.at(-2);
    if (this.hasArrows && address) await this.window?.goto(address);
  }

  /** By the app, or by the button in its bar. */
  async close(): Promise<void> {
    if (this.kind === 'ios' && !this.isShown) return;
    this.isShown = false;
    const { window } = this;
    this.window = undefined;
    if (!window) return;
    this.tell('exit');
    await window.close();
  }

  private async open(address: string, options: string): Promise<void> {
    if (this.kind === 'android' || !this.window) {
      this.window = await this.app.context().newPage();
      this.hasArrows = !options.includes('hidenavigationbuttons=yes');
      this.addresses.length = 0;
      this.listen(this.window);
    }
    this.isShown = !options.includes('hidden=yes');
    this.addresses.push(address);
    // The app may close it on the way.
    await this.window.goto(address, { waitUntil: 'commit' }).catch(() => undefined);
  }

  private listen(window: Page): void {
    // An iPhone tells of each address on the way, and Android of the page that has come.
    if (this.kind === 'ios') {
      window.on('request', request => request.isNavigationRequest() && this.tell('loadstart', request.url()));
      // It names the page that still stands there. The number is that of a load which was broken off.
      window.on(
        'requestfailed',
        request => request.isNavigationRequest() && this.tell('loaderror', window.url(), -999),
      );
    } else {
      window.on('framenavigated', frame => this.tell('loadstart', frame.url()));
    }
    window.on('load', () => this.tell('loadstop', window.url()));
  }

  private tell(type: string, url?: string, code?: number): void {
    this.send({ callbackId: this.caller, data: { type, url, code }, save: type !== 'exit' });
  }
}
