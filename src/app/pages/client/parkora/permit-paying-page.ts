import { Directive } from '@angular/core';
import { map } from 'rxjs';
import { Steps } from '@app/enum/steps.enum';
import type { PaymentResult, Purchase } from '@app/models/payment.model';
import type { NamedPermit } from '@app/models/permit.model';
import { PayingPage } from '@app/pages/paying-page';
import type { PaymentOutcome } from '@app/services/core/payment-runner.service';
import type { Reply } from '@app/services/service-base';

/** A page at whose end a permit is issued or renewed: paid by card, or for nothing. */
@Directive()
export abstract class PermitPayingPage extends PayingPage {
  protected override readonly resultPath = 'parkora-payment-status';

  abstract readonly totalCharges: number;
  /** Of the permit that was paid for, or would have been. */
  protected abstract permitNumberAfter(result?: PaymentResult): string | undefined;

  /** Nobody leaves by a step back what is under way. */
  get isBusy(): boolean {
    return this.isRequestSent && !this.isPaid;
  }

  override get holdsBack(): boolean {
    return this.isBusy;
  }

  /** Nothing is to pay: `call` issues or renews the permit by itself. */
  protected getForFree(purchase: Purchase, repeatQuestion: string, call: Reply<NamedPermit>): void {
    this.payAtOnce(
      { ...purchase, repeatQuestion },
      call.pipe(map(reply => ({ ...reply, data: { permitNum: reply.data?.permitNumber } }))),
    );
  }

  protected override keep({ how, reference, result }: PaymentOutcome): void {
    if (how === 'paid' || how === 'failed') {
      this.stepper.set(Steps.PermitNumber, this.permitNumberAfter(result));
      this.stepper.set(Steps.IsPermitWithPayment, this.totalCharges > 0);
      this.stepper.set(Steps.TransactionNumber, reference);
    }
  }
}
