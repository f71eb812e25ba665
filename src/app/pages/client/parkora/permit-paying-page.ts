import { Directive, inject } from '@angular/core';
import { map, type Observable, of, switchMap, tap } from 'rxjs';
import { Steps } from '@app/enum/steps.enum';
import type { PaymentResult, Purchase } from '@app/models/payment.model';
import type { NamedPermit } from '@app/models/permit.model';
import { PayingPage } from '@app/pages/paying-page';
import { MessagesService } from '@app/services/core/messages.service';
import type { PaymentOutcome } from '@app/services/core/payment-runner.service';
import type { Reply } from '@app/services/service-base';
import { orFound } from '@app/utilities/lost-answers';
import { succeeded } from '@app/utilities/replies';

type FindablePurchase = Purchase & { find(): Observable<PaymentResult | undefined> };

/** A page at whose end a permit is issued or renewed: paid by card, or for nothing. */
@Directive()
export abstract class PermitPayingPage extends PayingPage {
  protected readonly messages = inject(MessagesService);
  protected override readonly resultPath = 'parkora-payment-status';

  /** Of the permit that is being paid. */
  protected abstract readonly permitNumber?: string;
  private isAnswerLost = false;

  /** Nobody leaves by a step back what is under way. */
  get isBusy(): boolean {
    return this.isRequestSent && !this.isPaid;
  }

  override get holdsBack(): boolean {
    return this.isBusy;
  }

  /**
   * Nothing is to pay: `call` issues or renews the permit by itself. It may have done so although its answer got lost, and
   * what comes twice is no longer free. So each try after that begins with a look.
   */
  protected getForFree(purchase: FindablePurchase, call: Reply<NamedPermit>): void {
    const find = (): Observable<NamedPermit | undefined> =>
      purchase.find().pipe(map(found => (found?.permitNum ? { permitNumber: found.permitNum } : undefined)));
    const getOnce = (): Reply<NamedPermit> =>
      (this.isAnswerLost ? find() : of(undefined)).pipe(
        switchMap(found => (found ? of(succeeded(found)) : call)),
        orFound(find),
        tap({ error: () => (this.isAnswerLost = true) }),
      );
    this.send('isRequestSent', getOnce, {
      final: () => true,
      done: () => {
        this.isPaid = true;
        // Vehicles show which of them have a permit.
        this.stepper.askAgain(Steps.VehiclesListHardReload);
        this.stepper.set(Steps.DashboardState, { requiresRefresh: true });
        if (!this.isShown) {
          void this.messages.showSuccessToast('issueParkingPermit.requestSucceed');
        }
      },
      steer: ({ permitNumber }) => {
        this.stepper.set(Steps.PermitNumber, permitNumber);
        this.stepper.set(Steps.IsPermitWithPayment, false);
        this.openResult({ how: 'paid' });
      },
    });
  }

  protected override keep({ how, reference, result }: PaymentOutcome): void {
    if (how === 'paid' || how === 'failed') {
      this.stepper.set(Steps.PermitNumber, result?.permitNum || this.permitNumber);
      this.stepper.set(Steps.IsPermitWithPayment, true);
      this.stepper.set(Steps.TransactionNumber, reference);
    }
  }
}
