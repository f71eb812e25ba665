import { inject, Injectable } from '@angular/core';
import {
  catchError,
  defer,
  EMPTY,
  endWith,
  finalize,
  from,
  ignoreElements,
  map,
  type Observable,
  of,
  switchMap,
  take,
  tap,
  timeout,
} from 'rxjs';
import { PaymentStatus } from '@app/enum/payment-status.enum';
import type { PaymentCheckout, PaymentResult } from '@app/models/payment.model';
import type { ReplyEnvelope } from '@app/models/reply-envelope.model';
import { LogService } from './log.service';
import { MessagesService } from './messages.service';
import { NorvaneInAppBrowser } from './norvane-in-app-browser';

/** How a card payment ended, for display only: what is paid is what the back end says is paid. */
export interface PaymentOutcome {
  /** "unknown": the window was closed or timed out, perhaps after paying. */
  how: 'paid' | 'failed' | 'unknown';
  /** Always there when paid: "-" when the gateway gives none. */
  reference?: string;
  result: PaymentResult;
}

export interface PaymentHooks {
  /** Whether the paying page is on screen. */
  isShown(): boolean;
  /** The checkout has an answer, a success or a refusal. */
  replied?(reply: ReplyEnvelope<PaymentCheckout>): void;
  /** For store keys and refresh flags, wherever the user is by now. */
  settled?(outcome: PaymentOutcome): void;
  /** Opens the result page; elsewhere a toast tells the outcome. */
  steer?(outcome: PaymentOutcome): void;
  /** Reads the page's data anew after an unknown outcome, before anybody can pay again. */
  recheck?(): Observable<unknown>;
}

/** For `send`: a page that has had a success sends nothing again. */
export const paysOnce = { final: ({ how }: PaymentOutcome): boolean => how === 'paid' };

const longestWaitMs = 30_000;

/** Runs card payments, one at a time in the whole app. */
@Injectable({ providedIn: 'root' })
export class PaymentRunner {
  private readonly browser = inject(NorvaneInAppBrowser);
  private readonly messages = inject(MessagesService);
  private readonly logs = inject(LogService);
  private isAtGateway = false;

  /**
   * Sends the checkout and takes the user to the gateway and back. Made for `send`, which tells a refused or failed
   * checkout like that of any other change; it ends without a value when there was nothing to pay at.
   */
  payByCard(
    checkout: Observable<ReplyEnvelope<PaymentCheckout>>,
    closeUrl: string,
    hooks: PaymentHooks,
  ): Observable<ReplyEnvelope<PaymentOutcome>> {
    return defer(() => (this.isAtGateway ? EMPTY : checkout)).pipe(
      take(1),
      // Nothing is charged before the gateway's page has opened, so that it is safe to give up and try again.
      timeout(longestWaitMs),
      tap(reply => hooks.replied?.(reply)),
      switchMap(reply =>
        reply?.isSuccess
          ? this.pay(reply.data?.postURL ?? '', closeUrl, hooks)
          : of(reply as ReplyEnvelope<never>),
      ),
    );
  }

  private pay(
    postURL: string,
    closeUrl: string,
    hooks: PaymentHooks,
  ): Observable<ReplyEnvelope<PaymentOutcome>> {
    // Who has left meanwhile wants to pay no more, or pays for something else by now.
    if (this.isAtGateway || !hooks.isShown()) {
      return EMPTY;
    }
    this.isAtGateway = true;
    return from(this.browser.open(postURL, closeUrl)).pipe(
      finalize(() => (this.isAtGateway = false)),
      catchError(() => {
        void this.messages.showErrorToast('errors.fyndoNotAvailable');
        return EMPTY;
      }),
      map(result => this.judge(result)),
      switchMap(outcome => this.settle(outcome, hooks)),
    );
  }

  private judge(result: PaymentResult): PaymentOutcome {
    switch (result.paymentCode) {
      case PaymentStatus.Success:
        return { how: 'paid', reference: result.paymentReferenceNumber || result.txnRef || '-', result };
      case PaymentStatus.Cancel:
        return { how: 'unknown', result };
      case PaymentStatus.Failed:
      case '':
      case undefined:
        return { how: 'failed', result };
      default:
        this.logs.addLog(`Unknown payment code: ${result.paymentCode}`).subscribe();
        return { how: 'failed', result };
    }
  }

  private settle(outcome: PaymentOutcome, hooks: PaymentHooks): Observable<ReplyEnvelope<PaymentOutcome>> {
    const reply = { isSuccess: true, data: outcome };
    hooks.settled?.(outcome);
    if (outcome.how === 'unknown') {
      return defer(() => hooks.recheck?.() ?? EMPTY).pipe(
        take(1),
        timeout(longestWaitMs),
        catchError(() => EMPTY),
        ignoreElements(),
        endWith(reply),
      );
    }
    if (hooks.isShown()) {
      hooks.steer?.(outcome);
    } else if (outcome.how === 'paid') {
      void this.messages.showSuccessToast('payments.paymentSucceed');
    } else {
      void this.messages.showErrorToast('payments.paymentFailed');
    }
    return of(reply);
  }
}
