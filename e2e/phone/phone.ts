import type { Page } from '@playwright/test';
import { randomUUID } from 'node:crypto';
import { existsSync, mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { hasWebKit } from '../../scripts/webkit.mjs';
import { test as base } from '../sandbox';
import { type Answer, bridge, type Call, type Kind } from './bridge';
import { InAppBrowser } from './in-app-browser';
import { withWebView } from './web-view';

type PlugIn = Record<string, (options: Record<string, string>) => unknown>;

/** The address that the app's web view has for a file, or for what another app lends by an address of its own. */
const webAddress = (path: string) =>
  path.startsWith('content:/')
    ? path.replace('content:/', '/_capacitor_content_')
    : `/_capacitor_file_${path}`;

/** The phone's files lie where the sandbox serves them at that address. */
const served = (path: string) => `e2e/dist/browser${webAddress(path)}`;

/**
 * The phone behind the app's bridge. Plug-ins answer as their native code does; a function that isn't named here gives
 * nothing, like most. One that throws `{ code, message }` refuses.
 */
export class Phone {
  /** The app's own folders; plug-ins leave copies in them. */
  readonly folders: Record<string, string>;
  readonly browser: InAppBrowser;
  private listeners: Call[] = [];
  private readonly unheard = new Map<string, object>();
  private readonly secrets = new Map<string, string>();

  readonly plugIns: Record<string, PlugIn> = {
    App: { getInfo: () => ({ id: 'app', name: 'WAYL', version: '1.0.0', build: '1' }) },
    BiometricAuthNative: {
      checkBiometry: () => ({ isAvailable: false, biometryType: 0, biometryTypes: [] }),
    },
    Filesystem: {
      getUri: ({ path, directory }) => ({ uri: `file://${this.folders[directory]}/${path}` }),
      readdir: () => ({ files: [] }),
      deleteFile: ({ path, directory }) => rmSync(served(`${this.folders[directory]}/${path}`)),
    },
    Keyboard: { getResizeMode: () => (this.kind === 'ios' ? { mode: 'native' } : undefined) },
    PushNotifications: {
      requestPermissions: () => ({ receive: 'granted' }),
      register: () => this.tell('PushNotifications', 'registration', { value: randomUUID() }),
    },
    SecureStorage: {
      internalGetItem: ({ prefixedKey }) => ({ data: this.secrets.get(prefixedKey) ?? null }),
      internalSetItem: ({ prefixedKey, data }) => void this.secrets.set(prefixedKey, data),
      internalRemoveItem: ({ prefixedKey }) => ({ success: this.secrets.delete(prefixedKey) }),
    },
    TextZoom: { getPreferred: () => ({ value: 1 }) },
  };

  constructor(
    private readonly page: Page,
    private readonly kind: Kind,
  ) {
    const home = `${kind === 'ios' ? '/var/mobile/Containers/Data/Application' : '/data/user/0'}/${randomUUID()}`;
    this.folders =
      kind === 'ios'
        ? { CACHE: `${home}/Library/Caches`, TEMPORARY: `${home}/tmp` }
        : { CACHE: `${home}/cache` };
    this.browser = new InAppBrowser(page, kind, event => this.send(event));
  }

  async start(): Promise<void> {
    await this.page.exposeFunction('toPhone', (call: Call) => this.take(call));
    await this.page.addInitScript({ content: bridge(this.kind) });
  }

  /** Puts a file on the phone, and gives the address that the app's web view has for it. */
  keep(path: string, content: Buffer): string {
    mkdirSync(dirname(served(path)), { recursive: true });
    writeFileSync(served(path), content);
    return new URL(encodeURI(webAddress(path)), this.page.url()).href;
  }

  has(path: string): boolean {
    return existsSync(served(path));
  }

  /** An event of a plug-in. What comes before the app listens waits for it. */
  tell(plugIn: string, event: string, data: object = {}): void {
    const name = `${plugIn}.${event}`;
    const listeners = this.listeners.filter(listener => eventOf(listener) === name);
    if (!listeners.length) this.unheard.set(name, data);
    for (const { callbackId, pluginId } of listeners) this.send({ callbackId, pluginId, data, save: true });
  }

  private async take(call: Call): Promise<Answer | undefined> {
    const { callbackId, pluginId, methodName = '', options = {} } = call;
    if (methodName === 'start') {
      this.listeners = [];
    } else if (methodName === 'addListener') {
      this.listeners.push(call);
      const data = this.unheard.get(eventOf(call));
      this.unheard.delete(eventOf(call));
      return data && { callbackId, pluginId, data, save: true };
    } else if (pluginId) {
      try {
        return { callbackId, pluginId, data: await this.plugIns[pluginId]?.[methodName]?.(options) };
      } catch (refusal) {
        const { code, message } = refusal as NonNullable<Answer['error']>;
        return { callbackId, pluginId, error: { code, message } };
      }
    } else {
      return this.browser.take(call);
    }
    return undefined;
  }

  private send(answer: Answer): void {
    // The journey may be over by then.
    this.page.evaluate(answer => window.fromPhone(answer), answer).catch(() => undefined);
  }
}

const eventOf = ({ pluginId, options }: Call) => `${pluginId}.${options?.eventName}`;

export const test = base.extend<{ kind: Kind; phone: Phone }>({
  kind: ['android', { option: true }],
  phone: [
    async ({ page, kind }, use) => {
      const phone = new Phone(page, kind);
      await phone.start();
      await use(phone);
    },
    { auto: true },
  ],
});

/** An iPhone with its own engine. That has no second page, so there is no window for other pages. */
export const onWebKit = test.extend({
  kind: 'ios',
  page: async ({ baseURL, request, viewport }, use, info) => {
    info.skip(!hasWebKit(), 'WebKit is missing.');
    info.slow();
    await withWebView(viewport!, page => {
      const goto = page.goto.bind(page);
      // Such a page doesn't know the journeys' address.
      return use(Object.assign(page, { request, goto: (path: string) => goto(new URL(path, baseURL).href) }));
    });
  },
});
