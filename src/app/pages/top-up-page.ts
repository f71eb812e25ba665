import { Directive, ViewChild } from '@angular/core';
import { environment } from '@environments/environment';
import { AmountEntryComponent } from '@app/components/amount-entry/amount-entry.component';
import { PaymentStatus } from '@app/enum/payment-status.enum';
import type { PaymentOutcome } from '@app/services/core/payment-runner.service';
import { PayingPage } from './paying-page';

/** A page that tops up a wallet by card, and again after coming back. Its results lie at "status/1" and "status/2". */
@Directive()
export abstract class TopUpPage extends PayingPage {
  protected override readonly returnAddress = environment.walletTopUpsuccesUrl;
  @ViewChild(AmountEntryComponent) private readonly entry?: AmountEntryComponent;

  override ionViewWillEnter(): void {
    if (this.isPaid) {
      this.isPaid = false;
      this.isRequestSent = false;
      this.entry?.clear();
    }
    super.ionViewWillEnter();
  }

  protected override openResult({ how }: PaymentOutcome): void {
    const result = how === 'paid' ? PaymentStatus.Success : PaymentStatus.Failed;
    void this.router.navigate(['status', result], { relativeTo: this.route });
  }
}
