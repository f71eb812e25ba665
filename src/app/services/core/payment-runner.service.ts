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
  take,
  takeUntil,
  throwError,
  timeout,
} from 'rxjs';
import { PaymentStatus } from '@app/enum/payment-status.enum';
import type { Change } from '@app/models/change.model';
import type { PaymentCheckout, PaymentResult, Purchase } from '@app/models/payment.model';
import type { ReplyEnvelope } from '@app/models/reply-envelope.model';
import { beforeSending, isAnswerLost } from '@app/services/calls/lost-answers';
import { changed, changesSoon } from '@app/services/calls/news';
import { succeeded } from '@app/utilities/replies';
import { AuthenticationService } from './authentication.service';
import { LogService } from './log.service';
import { MessagesService } from './messages.service';
import { NorvaneInAppBrowser } from './norvane-in-app-browser';
import { OnceService } from './once.service';
import type { PaymentOpening } from './payment-visit';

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

/** Runs payments, each once, and one at a gateway at a time in the whole app. */
@Injectable({ providedIn: 'root' })
export class PaymentRunner {
  private readonly browser = inject(NorvaneInAppBrowser);
  private readonly messages = inject(MessagesService);
  private readonly logs = inject(LogService);
  private readonly once = inject(OnceService);
  private readonly authentication = inject(AuthenticationService);
  private isAtGateway = false;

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
    const change = outcomeOf(purchase);
    const payment = (opening: PaymentOpening): Observable<ReplyEnvelope<PaymentOutcome>> =>
      checkout.pipe(
        take(1),
        timeout(purchase.longestWaitMs ?? longestWaitMs),
        // A checkout takes no money.
        beforeSending(this.authentication.signedOut),
        switchMap(reply =>
          reply?.isSuccess
            ? this.once.follow(change, () =>
                this.visitGateway(reply.data?.postURL ?? '', closeUrl, opening, hooks),
              )
            : of(refusal(reply)),
        ),
      );
    const covered = defer(() => (this.isAtGateway ? EMPTY : this.coverApp(payment)));
    return this.settled(
      change,
      this.once.unlessMade(change, () => covered),
      hooks,
    );
  }

  /** `call` takes the money at once, if any is due. Made for `send`, too. */
  payAtOnce(
    purchase: Purchase,
    call: Observable<ReplyEnvelope<PaymentResult>>,
    hooks: PaymentHooks,
  ): Observable<ReplyEnvelope<PaymentOutcome>> {
    const payment = call.pipe(
      take(1),
      map(reply => (reply?.isSuccess ? succeeded(paidAs(reply.data)) : refusal(reply))),
    );
    const change = outcomeOf(purchase);
    return this.settled(
      change,
      this.once.make(change, () => payment),
      hooks,
    );
  }

  private settled(
    change: Change<PaymentOutcome>,
    payment: Observable<ReplyEnvelope<PaymentOutcome>>,
    hooks: PaymentHooks,
  ): Observable<ReplyEnvelope<PaymentOutcome>> {
    return payment.pipe(
      catchError((failure: unknown) => {
        const isLost = isAnswerLost(failure);
        // What costs nothing fails like any other change.
        if (!isLost || change.repeatQuestion) {
          hooks.settled?.({ how: isLost ? 'unknown' : 'refused' });
          return throwError(() => failure);
        }
        const result = failure instanceof UnclearEnd ? failure.result : undefined;
        const isClosed = !result || result.paymentCode === PaymentStatus.Cancel;
        return of(succeeded<PaymentOutcome>({ how: isClosed ? 'unknown' : 'failed', result }));
      }),
      // Refused by the back end there is no outcome, and by the card there is.
      switchMap(reply => {
        if (!reply?.isSuccess && !reply?.data) {
          // Somebody may have paid already, or spent the balance.
          changed('fines', 'permits', 'tolls', 'vehicles', 'wallets');
          hooks.settled?.({ how: 'refused' });
          return of(reply);
        }
        this.settle(change, reply.data, hooks);
        return of(succeeded(reply.data));
      }),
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
      map(result => this.judge(result)),
    );
  }

  /** Only the gateway's own word for a refused card tells that nothing was paid. */
  private judge(result: PaymentResult): ReplyEnvelope<PaymentOutcome> {
    const { paymentCode } = result;
    if (paymentCode === PaymentStatus.Success) {
      return succeeded(paidAs(result));
    }
    if (paymentCode === PaymentStatus.Failed) {
      return { isSuccess: false, data: { how: 'failed', result } };
    }
    if (paymentCode && paymentCode !== PaymentStatus.Cancel) {
      this.logs.addLog(`Unknown payment code: ${paymentCode}`).subscribe();
    }
    throw new UnclearEnd(result);
  }

  private settle(change: Change<PaymentOutcome>, outcome: PaymentOutcome, hooks: PaymentHooks): void {
    hooks.settled?.(outcome);
    if (outcome.how !== 'failed') {
      changesSoon('fines', 'permits', 'tolls', 'vehicles', 'wallets');
    }
    if (outcome.how === 'unknown') {
      this.once.tellUnconfirmed(change.unconfirmed);
    } else if (outcome.how === 'paid' || hooks.isShown()) {
      hooks.steer?.(outcome);
    } else {
      void this.messages.showErrorToast('payments.paymentFailed');
    }
  }
}

/** The gateway's window has closed, and nobody knows whether the card was charged. */
class UnclearEnd extends Error {
  constructor(readonly result: PaymentResult) {
    super('The payment has ended without a word.');
  }
}

/** Without the data by which the refusal of a card is known. */
function refusal(reply: ReplyEnvelope): ReplyEnvelope<never> {
  return { ...reply, isSuccess: false, data: undefined as never };
}

function outcomeOf(purchase: Purchase): Change<PaymentOutcome> {
  return {
    ...purchase,
    find: (before, made) =>
      (purchase.find?.(before, made?.result) ?? of(undefined)).pipe(map(result => result && paidAs(result))),
    isGivenAway: ({ result = {} }) => purchase.isGivenAway?.(result) ?? of(false),
  };
}

function paidAs(result: PaymentResult): PaymentOutcome {
  return { how: 'paid', reference: result.paymentReferenceNumber || result.txnRef || '-', result };
}
