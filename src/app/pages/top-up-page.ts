import { Directive, inject, ViewChild } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import type { Observable } from 'rxjs';
import { environment } from '@environments/environment';
import { AmountEntryComponent } from '@app/components/amount-entry/amount-entry.component';
import { PaymentStatus } from '@app/enum/payment-status.enum';
import type { PaymentCheckout } from '@app/models/payment.model';
import { type PaymentOutcome, PaymentRunner, paysOnce } from '@app/services/core/payment-runner.service';
import { StepperService } from '@app/services/core/stepper.service';
import type { Reply } from '@app/services/service-base';
import { BaseComponent } from './base.component';

/** A page that tops up a wallet by card. Its result pages lie below it, at "status/1" and "status/2". */
@Directive()
export abstract class TopUpPage extends BaseComponent {
  protected readonly stepper = inject(StepperService);
  protected readonly router = inject(Router);
  protected readonly route = inject(ActivatedRoute);
  private readonly paymentRunner = inject(PaymentRunner);

  /** From the tap until the payment browser has reported back; after a success until the next entry. */
  isRequestSent = false;
  private isAtGateway = false;
  private isPaid = false;
  @ViewChild(AmountEntryComponent) private readonly entry?: AmountEntryComponent;

  /** Leaves what the result page and others need, whatever the outcome and wherever the user is. */
  protected abstract keep(outcome: PaymentOutcome): void;

  override get holdsBack(): boolean {
    return this.isAtGateway;
  }

  override ionViewWillEnter(): void {
    if (this.isPaid) {
      this.isPaid = false;
      this.isRequestSent = false;
      this.entry?.clear();
      this.enterAfterPayment();
    }
    super.ionViewWillEnter();
  }

  protected enterAfterPayment(): void {}

  /** `recheck` reads what is shown anew when nobody knows whether the card was charged. */
  protected payByCard(checkout: Reply<PaymentCheckout>, recheck?: () => Observable<unknown>): void {
    const payment = this.paymentRunner.payByCard(checkout, environment.walletTopUpsuccesUrl, {
      isShown: () => this.isShown,
      replied: reply => (this.isAtGateway = reply.isSuccess),
      settled: outcome => {
        this.isAtGateway = false;
        this.isPaid = outcome.how === 'paid';
        this.keep(outcome);
      },
      steer: ({ how }) => {
        const result = how === 'paid' ? PaymentStatus.Success : PaymentStatus.Failed;
        void this.router.navigate(['status', result], { relativeTo: this.route });
      },
      recheck,
    });
    this.send('isRequestSent', payment, { ...paysOnce, ended: () => (this.isAtGateway = false) });
  }
}
