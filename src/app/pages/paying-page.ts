import { Directive, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { defer, EMPTY, of, switchMap, timeout } from 'rxjs';
import { environment } from '@environments/environment';
import type { PaymentCheckout, PaymentResult, Purchase } from '@app/models/payment.model';
import type { ReplyEnvelope } from '@app/models/reply-envelope.model';
import { beforeSending } from '@app/services/calls/lost-answers';
import { changed } from '@app/services/calls/news';
import { AuthenticationService } from '@app/services/core/authentication.service';
import { MessagesService } from '@app/services/core/messages.service';
import {
  type PaymentHooks,
  type PaymentOutcome,
  PaymentRunner,
  paysOnce,
} from '@app/services/core/payment-runner.service';
import { StepperService } from '@app/services/core/stepper.service';
import type { Reply } from '@app/services/service-base';
import { goBack } from '@app/utilities/go-back';
import { succeeded } from '@app/utilities/replies';
import { BaseComponent } from './base.component';

const longestReadMs = 15_000;
// A phone sends so many requests side by side; the others wait for them.
const requestsAtOnce = 6;

/** A page that takes money, once. Its result page lies below it. */
@Directive()
export abstract class PayingPage extends BaseComponent {
  protected readonly stepper = inject(StepperService);
  protected readonly router = inject(Router);
  protected readonly route = inject(ActivatedRoute);
  protected readonly messages = inject(MessagesService);
  private readonly paymentRunner = inject(PaymentRunner);
  protected readonly authentication = inject(AuthenticationService);
  protected readonly navigation = inject(NavController);

  /** Keeps all buttons off that pay: from the tap until the outcome is known, after a success for good. */
  isRequestSent = false;
  isPaid = false;
  /** Where the payment gateway returns to. */
  protected readonly returnAddress: string = environment.paymentsuccesUrl;
  protected readonly resultPath: string = 'status';
  private isAtGateway = false;

  /** Leaves what the result page and others need, on every outcome and wherever the user is. */
  protected abstract keep(outcome: PaymentOutcome): void;

  override get holdsBack(): boolean {
    return this.isAtGateway;
  }

  protected payByCard(purchase: Purchase, checkout: Reply<PaymentCheckout>): void {
    this.sendPayment(
      this.paymentRunner.payByCard(purchase, this.atPrice(checkout), this.returnAddress, this.hooks),
    );
  }

  /** Where no gateway is visited. */
  protected payAtOnce(purchase: Purchase, payment: Reply<PaymentResult>): void {
    this.sendPayment(this.paymentRunner.payAtOnce(purchase, this.atPrice(payment), this.hooks));
  }

  /** Follows "paid" wherever the user is, and "failed" while this page is on screen. A paid page leaves the page stack. */
  protected openResult({ how }: PaymentOutcome): void {
    const replaceUrl = how === 'paid' && this.isShown;
    void this.router.navigate([this.resultPath], { relativeTo: this.route, replaceUrl });
  }

  /**
   * What the page says is to pay, and how a page to which it was handed over reads it anew before it charges. `requests`:
   * how many that takes where they are many.
   */
  protected readonly price?: { shown(): number | undefined; read(): Reply<unknown>; requests?(): number };
  /** Names what `price` has found to be paid already. The page takes no money for it any more. */
  protected paidMeanwhile: string[] = [];

  private sendPayment(payment: Reply<PaymentOutcome>): void {
    this.send('isRequestSent', payment, { ...paysOnce, ended: () => (this.isAtGateway = false) });
  }

  /** Nobody pays another amount than the one that is on screen. */
  private atPrice<T>(payment: Reply<T>): Reply<T> {
    return defer(() => {
      const { price } = this;
      const before = price?.shown();
      const longestMs = longestReadMs * Math.ceil((price?.requests?.() || 1) / requestsAtOnce);
      const read: Reply<unknown> =
        price?.read().pipe(timeout(longestMs), beforeSending(this.authentication.signedOut)) ??
        of(succeeded(undefined));
      return read.pipe(
        switchMap(reply => {
          if (!reply.isSuccess) {
            return of(reply as ReplyEnvelope<never>);
          }
          if (price?.shown() === before && !this.paidMeanwhile.length) {
            return payment;
          }
          void this.tellChange(price?.shown());
          return EMPTY;
        }),
      );
    });
  }

  private async tellChange(amount?: number): Promise<void> {
    const { paidMeanwhile: paid, messages } = this;
    const amountChanged = 'payments.amountChanged';
    if (!paid.length) {
      return messages.showAlert(undefined, amountChanged);
    }
    // Other pages still show it as unpaid.
    changed('fines', 'vehicles', 'wallets');
    const texts = amount ? [...paid, this.translateService.instant(amountChanged)] : paid;
    const lines = texts.map(value => ({ value }));
    await messages.showAgreeConfirmAlert('payments.paidAlready', lines, 'general.ok');
    this.whenShown(() => !amount && void goBack(this.navigation));
  }

  private readonly hooks: PaymentHooks = {
    isShown: () => this.isShown,
    leaving: () => (this.isAtGateway = true),
    settled: outcome => {
      this.isAtGateway = false;
      this.isPaid = outcome.how === 'paid';
      this.keep(outcome);
    },
    steer: outcome => this.openResult(outcome),
  };
}
