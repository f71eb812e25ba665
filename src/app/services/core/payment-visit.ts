import {
  catchError,
  EMPTY,
  finalize,
  firstValueFrom,
  from,
  fromEvent,
  ignoreElements,
  interval,
  merge,
  mergeMap,
  of,
  Subject,
  type Subscription,
  takeUntil,
  tap,
  timer,
} from 'rxjs';
import type { BrowserEvent, BrowserWindow } from '@app/device/in-app-browser';
import type { WaitDialog } from '@app/device/screen';
import { PaymentStatus } from '@app/enum/payment-status.enum';
import type { PaymentResult } from '@app/models/payment.model';
import { addressBase, isResultAddress, readPaymentResult } from '@app/utilities/payment-address';

/** What comes before the gateway's page can be seen. */
export interface PaymentOpening {
  /** Ends a visit whose page nobody has seen yet. */
  givenUp: AbortSignal;
  shown(): void;
}

/** What a visit needs of whoever has opened the window. */
export interface PaymentBrowser {
  readonly waitDialog: WaitDialog;
  readonly pollEveryMs: number;
  readonly spinnerDelayMs: number;
  readonly showFallbackMs: number;
  readonly pollTimeoutMs: number;
  /** `address` is that of a page, or names the step that went wrong. */
  log(statusText: string, message: string, address: string, body?: object, error?: unknown): void;
}

/** One visit to the gateway's page, from the hidden window to the first thing that ends the payment. */
export class PaymentVisit {
  private readonly ended = new Subject<PaymentResult>();
  private lastAddress = '';
  private isShown = false;
  private waiting?: Subscription;

  constructor(
    private readonly browser: PaymentBrowser,
    private readonly window: BrowserWindow,
    private readonly url: string,
    private readonly closeUrl: string,
    private readonly startedAt: number,
    private readonly opening: PaymentOpening,
  ) {}

  outcome(): Promise<PaymentResult> {
    const steps = merge(
      this.window.events.pipe(tap(event => this.follow(event))),
      timer(this.browser.showFallbackMs).pipe(tap(() => this.showAtLast())),
      interval(this.browser.pollEveryMs).pipe(
        tap(() => this.checkTime()),
        mergeMap(() => from(this.window.address()).pipe(catchError(() => EMPTY))),
        tap(address => this.visit(address)),
      ),
    ).pipe(ignoreElements());
    const { givenUp } = this.opening;
    const end = givenUp.aborted ? of(true) : fromEvent(givenUp, 'abort');
    return firstValueFrom(
      merge(this.ended, steps).pipe(
        takeUntil(end),
        finalize(() => this.leave()),
      ),
    );
  }

  private follow(event: BrowserEvent): void {
    switch (event.type) {
      case 'loadstart':
        this.waitSoon();
        break;
      case 'loadstop':
        this.stopWaiting();
        this.show('loadstop');
        break;
      case 'loaderror':
        this.stopWaiting();
        this.logLoadError(event);
        // So that the user can close it.
        this.show('loaderror');
        break;
      case 'exit':
        this.logExit();
        this.ended.next({ paymentCode: PaymentStatus.Cancel });
        return;
    }
    this.visit(event.url || (event.type === 'loaderror' ? this.lastAddress : undefined));
  }

  private visit(address?: string): void {
    this.lastAddress = address || this.lastAddress;
    if (isResultAddress(address, this.closeUrl)) {
      this.ended.next(readPaymentResult(address));
    }
  }

  private checkTime(): void {
    const elapsedMs = Date.now() - this.startedAt;
    const timeoutMs = this.browser.pollTimeoutMs;
    if (elapsedMs > timeoutMs) {
      const message = `IAB payment timed out after ${elapsedMs}ms (limit: ${timeoutMs}ms) — browser force-closed`;
      const detail = { elapsedMs, timeoutMs, lastUrl: this.addresses.lastUrl };
      this.browser.log('IAB_TIMEOUT', message, 'in-app-browser/timeout', this.addresses, detail);
      this.ended.next({ paymentCode: PaymentStatus.Cancel });
    }
  }

  /** A page that never finishes loading is shown all the same; one that can't be shown ends the payment. */
  private showAtLast(): void {
    this.stopWaiting();
    if (!this.show('timeout-fallback')) {
      throw new Error('The payment page could not be shown.');
    }
  }

  private show(reason: string): boolean {
    try {
      if (!this.isShown) {
        this.window.show();
        this.isShown = true;
        this.opening.shown();
      }
    } catch (error) {
      const message = 'IAB: show() failed — WebView may remain invisible (black screen)';
      this.browser.log('IAB_SHOW_FAILED', message, 'in-app-browser/show', { reason }, error);
    }
    return this.isShown;
  }

  /**
   * For the later pages; whoever opens the first one covers the app until it is shown. The dialog can't be dismissed, so
   * it never outlasts the time after which a page is shown.
   */
  private waitSoon(): void {
    if (!this.isShown) {
      return;
    }
    const { waitDialog, spinnerDelayMs, showFallbackMs } = this.browser;
    this.waiting?.unsubscribe();
    this.waiting = merge(
      timer(spinnerDelayMs).pipe(tap(() => waitDialog.show())),
      timer(showFallbackMs).pipe(tap(() => waitDialog.hide())),
    ).subscribe();
  }

  private stopWaiting(): void {
    this.waiting?.unsubscribe();
    this.browser.waitDialog.hide();
  }

  private leave(): void {
    this.stopWaiting();
    try {
      this.window.close();
    } catch {
      // The user has closed it.
    }
  }

  private logLoadError({ url, code, message }: BrowserEvent): void {
    const failing = addressBase(url || this.lastAddress);
    this.browser.log(
      'IAB_LOAD_ERROR',
      `IAB loaderror: ${message || 'unknown error'} (code: ${code ?? 'n/a'})`,
      failing || addressBase(this.url),
      undefined,
      { code, message, url: failing },
    );
  }

  private logExit(): void {
    const message = 'IAB exited before payment completed — browser closed unexpectedly or user cancelled';
    const { lastUrl } = this.addresses;
    this.browser.log('IAB_EXIT_UNHANDLED', message, 'in-app-browser/exit', this.addresses, { lastUrl });
  }

  private get addresses(): { url: string; lastUrl: string } {
    return { url: addressBase(this.url), lastUrl: addressBase(this.lastAddress) };
  }
}
