import type { Page } from '@playwright/test';
import { expect } from '../sandbox';
import type { Answer, Call, Kind } from './bridge';

/** The window for other pages, as the plug-in's native code opens it and tells of it: a page beside the app. */
export class InAppBrowser {
  private window?: Page;
  private isShown = false;

  constructor(
    private readonly app: Page,
    private readonly kind: Kind,
    private readonly tell: (event: Answer) => void,
  ) {}

  /** The page in it, once the user sees it. */
  async page(): Promise<Page> {
    await expect.poll(() => this.isShown).toBe(true);
    return this.window!;
  }

  async take({ callbackId, action, actionArgs: [first, , options] = [] }: Call): Promise<Answer | undefined> {
    if (action === 'open') {
      this.isShown = !options.includes('hidden=yes');
      await this.open(callbackId, first);
    } else if (action === 'show') {
      this.isShown = true;
    } else if (action === 'close') {
      await this.window?.close();
    } else if (action === 'injectScriptCode') {
      // A page that gives way to the next one doesn't answer.
      const value = await this.window?.evaluate(first).catch(() => undefined);
      return value ? { callbackId, data: [value] } : undefined;
    }
    return undefined;
  }

  private async open(callbackId: string, address: string): Promise<void> {
    const window = await this.app.context().newPage();
    this.window = window;
    const tell = (type: string, url?: string) =>
      this.tell({ callbackId, data: { type, url }, save: type !== 'exit' });
    // An iPhone tells of each address on the way, and Android of the page that has come.
    if (this.kind === 'ios') {
      window.on('request', request => request.isNavigationRequest() && tell('loadstart', request.url()));
    } else {
      window.on('framenavigated', frame => tell('loadstart', frame.url()));
    }
    window.on('load', () => tell('loadstop', window.url()));
    window.on('close', () => {
      this.isShown = false;
      tell('exit');
    });
    // The app may close it on the way.
    await window.goto(address, { waitUntil: 'commit' }).catch(() => undefined);
  }
}
