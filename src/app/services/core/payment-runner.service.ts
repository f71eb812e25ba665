import { inject, Injectable } from '@angular/core';
import {
  catchError,
  defer,
  EMPTY,
  finalize,
  from,
  fromEvent,
  map,
  type Observable,
  of,
  switchMap,
  Subject,
  take,
  takeUntil,
  tap,
  throwError,
  timeout,
} from 'rxjs';
import { PaymentStatus } from '@app/enum/payment-status.enum';
import type { PaymentCheckout, PaymentResult, Purchase } from '@app/models/payment.model';
import type { ReplyEnvelope } from '@app/models/reply-envelope.model';
import { isAnswerLost } from '@app/utilities/back-end-calls';
import { succeeded } from '@app/utilities/replies';
import { AuthenticationService } from './authentication.service';
import { LogService } from './log.service';
import { MessagesService } from './messages.service';
import { NorvaneInAppBrowser, type PaymentOpening } from './norvane-in-app-browser';
import { UnconfirmedPayments } from './unconfirmed-payments';

/** How a payment ended, for display only: what is paid is what the back end says is paid. */
export interface PaymentOutcome {
  /**
   * "refused": the back end took no money and opened no checkout, and its message shows. "unknown": the answer was lost
   * or the gateway's window closed, perhaps after paying, and it doesn't show as paid yet.
   */
  how: 'paid' | 'failed' | 'refused' | 'unknown';
  /** Always there when paid: "-" when nobody gives one. */
  reference?: string;
  /** What the gateway told. */
  result?: PaymentResult;
}

export interface PaymentHooks {
  /** Whether the paying page is on screen. */
  isShown(): boolean;
  /** The gateway's page is about to open. */
  leaving?(): void;
  /** For store keys and refresh flags, wherever the user is by now. */
  settled?(outcome: PaymentOutcome): void;
  /** Opens the result page: after "paid" in any case, after "failed" only while the paying page is on screen. */
  steer?(outcome: PaymentOutcome): void;
}

/** For `send`: a page that has had a success sends nothing again. */
export const paysOnce = { final: ({ how }: PaymentOutcome): boolean => how === 'paid' };

const longestWaitMs = 30_000;

/**
 * Runs payments, one at a gateway at a time in the whole app. Whatever may have been paid already is looked up first,
 * and paid again only after a Yes.
 */
@Injectable({ providedIn: 'root' })
export class PaymentRunner {
  private readonly browser = inject(NorvaneInAppBrowser);
  private readonly messages = inject(MessagesService);
  private readonly logs = inject(LogService);
  private readonly unconfirmed = inject(UnconfirmedPayments);
  private isAtGateway = false;
  private signOuts = 0;

  /** A payment has ended in some way: balances and debts may be others now. */
  readonly ended = new Subject<void>();

  constructor() {
    inject(AuthenticationService).signedOut.subscribe(() => this.signOuts++);
  }

  /**
   * Sends the checkout and takes the user to the gateway and back. Made for `send`, which tells a refused or failed
   * checkout like that of any other change; it ends without a value when there was nothing to pay at.
   */
  payByCard(
    purchase: Purchase,
    checkout: Observable<ReplyEnvelope<PaymentCheckout>>,
    closeUrl: string,
    hooks: PaymentHooks,
  ): Observable<ReplyEnvelope<PaymentOutcome>> {
    const payment = (opening: PaymentOpening): Observable<ReplyEnvelope<PaymentOutcome>> =>
      checkout.pipe(
        take(1),
        timeout(purchase.longestWaitMs ?? longestWaitMs),
        switchMap(reply => {
          if (!reply?.isSuccess) {
            return of(reply as ReplyEnvelope<never>);
          }
          this.unconfirmed.begin(purchase);
          return this.visitGateway(reply.data?.postURL ?? '', closeUrl, opening, hooks);
        }),
      );
    const covered = defer(() => (this.isAtGateway ? EMPTY : this.coverApp(payment)));
    return this.payOnce(purchase, covered, hooks);
  }

  /** `call` takes the money at once and answers the reference. Made for `send`, too. */
  payByWallet(
    purchase: Purchase,
    call: Observable<ReplyEnvelope<string>>,
    hooks: PaymentHooks,
  ): Observable<ReplyEnvelope<PaymentOutcome>> {
    const payment = defer(() => {
      this.unconfirmed.begin(purchase);
      return call;
    }).pipe(
      take(1),
      map(reply => (reply?.isSuccess ? succeeded(paid(reply.data)) : (reply as ReplyEnvelope<never>))),
      catchError((failure: unknown) =>
        isAnswerLost(failure) ? of(succeeded<PaymentOutcome>({ how: 'unknown' })) : throwError(() => failure),
      ),
    );
    return this.payOnce(purchase, payment, hooks);
  }

  private payOnce(
    purchase: Purchase,
    payment: Observable<ReplyEnvelope<PaymentOutcome>>,
    hooks: PaymentHooks,
  ): Observable<ReplyEnvelope<PaymentOutcome>> {
    const { signOuts } = this;
    return this.unconfirmed.check(purchase).pipe(
      switchMap(earlier => (earlier ? of(succeeded(paidAs(earlier))) : payment)),
      switchMap(reply => {
        if (!reply?.isSuccess) {
          hooks.settled?.({ how: 'refused' });
          return of(reply);
        }
        return this.confirm(purchase, reply.data).pipe(
          tap(outcome => this.settle(purchase, outcome, signOuts === this.signOuts ? hooks : undefined)),
          map(succeeded),
        );
      }),
      finalize(() => this.unconfirmed.end(purchase)),
    );
  }

  /**
   * Until the gateway's page shows, nobody can open another page. Nothing is charged before it does, so that it is safe
   * to give up and try again.
   */
  private coverApp<T>(run: (opening: PaymentOpening) => Observable<T>): Observable<T> {
    const giveUp = new AbortController();
    let isSeen = false;
    const uncover = this.messages.showWait('payments.openingGateway', () => isSeen || giveUp.abort());
    const shown = (): void => {
      isSeen = true;
      uncover();
    };
    return run({ givenUp: giveUp.signal, shown }).pipe(
      takeUntil(fromEvent(giveUp.signal, 'abort')),
      finalize(uncover),
    );
  }

  private visitGateway(
    postURL: string,
    closeUrl: string,
    opening: PaymentOpening,
    hooks: PaymentHooks,
  ): Observable<ReplyEnvelope<PaymentOutcome>> {
    // Who has left meanwhile wants to pay no more, or pays for something else by now.
    if (this.isAtGateway || !hooks.isShown()) {
      return EMPTY;
    }
    this.isAtGateway = true;
    hooks.leaving?.();
    return from(this.browser.open(postURL, closeUrl, opening)).pipe(
      finalize(() => (this.isAtGateway = false)),
      catchError(() => {
        void this.messages.showErrorToast('errors.fyndoNotAvailable');
        return EMPTY;
      }),
      map(result => succeeded(this.judge(result))),
    );
  }

  private judge(result: PaymentResult): PaymentOutcome {
    switch (result.paymentCode) {
      case PaymentStatus.Success:
        return paidAs(result);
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

  private confirm(purchase: Purchase, outcome: PaymentOutcome): Observable<PaymentOutcome> {
    return mayBePaid(outcome)
      ? this.unconfirmed
          .look(purchase)
          .pipe(
            map(found =>
              found ? paid(found.paymentReferenceNumber, { ...outcome.result, ...found }) : outcome,
            ),
          )
      : of(outcome);
  }

  /** Without `hooks` the user whose pages and keys they are has signed out. */
  private settle(purchase: Purchase, outcome: PaymentOutcome, hooks?: PaymentHooks): void {
    // A refused card tells nothing of an earlier payment that may still be booked.
    if (outcome.how === 'paid') {
      this.unconfirmed.remove(purchase);
    } else if (mayBePaid(outcome)) {
      this.unconfirmed.add(purchase);
    }
    hooks?.settled?.(outcome);
    if (outcome.how === 'unknown') {
      void this.messages.showAlert('payments.unconfirmedTitle', 'payments.unconfirmed');
    } else if (hooks && (outcome.how === 'paid' || hooks.isShown())) {
      hooks.steer?.(outcome);
    } else if (outcome.how === 'paid') {
      void this.messages.showSuccessToast('payments.paymentSucceed');
    } else {
      void this.messages.showErrorToast('payments.paymentFailed');
    }
    this.ended.next();
  }
}

/** Of all failures only the gateway's own word for a refused card tells that nothing was paid. */
function mayBePaid({ how, result }: PaymentOutcome): boolean {
  return how === 'unknown' || (how === 'failed' && result?.paymentCode !== PaymentStatus.Failed);
}

function paid(reference?: string, result?: PaymentResult): PaymentOutcome {
  return { how: 'paid', reference: reference || '-', result };
}

function paidAs(result: PaymentResult): PaymentOutcome {
  return paid(result.paymentReferenceNumber || result.txnRef, result);
}
