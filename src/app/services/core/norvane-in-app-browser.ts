import { DOCUMENT, inject, Injectable } from '@angular/core';
import { environment } from '@environments/environment';
import { Constants } from '@app/constants';
import { type BrowserWindow, InAppBrowser } from '@app/device/in-app-browser';
import { DevicePlatform } from '@app/device/platform';
import { WaitDialog } from '@app/device/screen';
import type { PaymentResult } from '@app/models/payment.model';
import { addressBase } from '@app/utilities/payment-address';
import { StorageManager } from '@app/utilities/storage-manager';
import { LogService } from './log.service';
import { type PaymentBrowser, type PaymentOpening, PaymentVisit } from './payment-visit';

/** Takes the user to the payment gateway's page and back. */
@Injectable({ providedIn: 'root' })
export class NorvaneInAppBrowser implements PaymentBrowser {
  private readonly browser = inject(InAppBrowser);
  private readonly platform = inject(DevicePlatform);
  private readonly logs = inject(LogService);
  private readonly document = inject(DOCUMENT);

  readonly waitDialog = inject(WaitDialog);
  readonly pollEveryMs = 400;
  readonly spinnerDelayMs = 350;
  readonly showFallbackMs = 9000;
  pollTimeoutMs = 14 * 60_000;

  /** Gives the outcome that the gateway reports to `closeUrl`; fails when the page can't be opened or shown. */
  async open(url: string, closeUrl: string, opening: PaymentOpening): Promise<PaymentResult> {
    const startedAt = Date.now();
    this.applyTimeoutFromStorage();
    const window = await this.openWindow(url);
    return new PaymentVisit(this, window, url, closeUrl, startedAt, opening).outcome();
  }

  applyTimeoutFromStorage(): void {
    const timeout = Number(StorageManager.get(Constants.paymentTimeoutStorageKey));
    if (Number.isFinite(timeout) && timeout > 0) {
      this.pollTimeoutMs = Math.min(Math.max(timeout, 10_000), 30 * 60_000);
    }
  }

  log(statusText: string, message: string, address: string, body?: object, error?: unknown): void {
    this.logs.addLog({ statusText, message, error }, address, null, body).subscribe();
  }

  private async openWindow(url: string): Promise<BrowserWindow> {
    const body = { url: addressBase(url) };
    let window: BrowserWindow | undefined;
    try {
      if (!isSecure(url)) {
        throw new Error('The payment address is not secure.');
      }
      await this.platform.ready();
      if (!this.platform.isNative) {
        return await this.leaveApp(url);
      }
      window = this.browser.open(url, { hidden: true, clearCache: true });
    } catch (error) {
      const message = `IAB unhandled exception in open(): ${error instanceof Error ? error.message : error}`;
      this.log('IAB_EXCEPTION', message, 'in-app-browser/open', body, error);
      throw error;
    }
    if (!window) {
      const message = 'IAB: InAppBrowser.create() returned null — no WebView opened';
      this.log('IAB_CREATE_NULL', message, 'in-app-browser/create', body);
      throw new Error('InAppBrowser.create returned null');
    }
    return window;
  }

  /** Without a window of its own the app gives its place to the gateway's page and never hears of the end. */
  private leaveApp(url: string): Promise<never> {
    const message = 'IAB: Not native runtime or plugin not loaded — falling back to window.location.href';
    const detail = { isNative: false, hasCreateFn: false, platforms: [this.platform.kind] };
    this.log('IAB_NOT_NATIVE', message, 'in-app-browser/open', { url: addressBase(url) }, detail);
    this.document.location.href = url;
    return new Promise(() => undefined);
  }
}

/** The sandbox, which stands on the back end's address, has no certificate. */
function isSecure(url: string): boolean {
  const isOfSandbox = !environment.production && url.startsWith(`${new URL(environment.apiUrl).origin}/`);
  return isOfSandbox || /^https:\/\//i.test(url);
}
