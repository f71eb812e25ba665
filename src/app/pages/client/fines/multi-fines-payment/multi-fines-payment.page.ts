import { Component, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { FineCardItemComponent } from '@app/components/fines-popup/fine-card-item/fine-card-item.component';
import { PaymentChoiceComponent } from '@app/components/payment-choice/payment-choice.component';
import { WalletsToPay } from '@app/components/payment-choice/wallets-to-pay';
import { Steps } from '@app/enum/steps.enum';
import type { Fine } from '@app/models/fine.model';
import type { MultiFinesPayment } from '@app/models/payment.model';
import { BaseComponent } from '@app/pages/base.component';
import { StepperService } from '@app/services/core/stepper.service';
import { SharedModule } from '@app/shared.module';
import { amountDue, sumOfAmounts } from '@app/utilities/amounts';
import { fineNumber } from '@app/utilities/fines';

/** What the ticked fines cost together, and the way to the checkouts. */
@Component({
  selector: 'app-multi-fines-payment',
  templateUrl: './multi-fines-payment.page.html',
  styleUrl: './multi-fines-payment.page.scss',
  imports: [FineCardItemComponent, PaymentChoiceComponent, SharedModule],
})
export class MultiFinesPaymentPage extends BaseComponent {
  private readonly stepper = inject(StepperService);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);

  readonly isParkoraFine = this.router.url.includes('/parkra/');
  private readonly selectionKey = this.isParkoraFine ? Steps.ParkraMutliFinesToPay : Steps.MultiFinesToPay;
  readonly selectedFinesToPay = this.needs<Fine[]>(
    this.selectionKey,
    'client/fines',
    fines => fines.length > 0,
  );
  readonly fineNumber = fineNumber;
  readonly wallets = new WalletsToPay();

  /** The checkouts read the records anew: one may be paid by now, or cost something else. */
  get unpaidFines(): Fine[] {
    return (this.selectedFinesToPay ?? []).filter(({ isPaid }) => !isPaid);
  }

  get amount(): number {
    return sumOfAmounts(this.unpaidFines.map(amountDue));
  }

  get amountBeforeDiscount(): number {
    return this.isParkoraFine ? this.amount : sumOfAmounts(this.unpaidFines.map(fine => fine.amount));
  }

  override ionViewWillEnter(): void {
    if (this.selectedFinesToPay && !this.isParkoraFine) {
      this.wallets.read();
    }
    super.ionViewWillEnter();
  }

  payByWallet(): void {
    this.openCheckout('general-payment');
  }

  payByCreditCard(): void {
    this.openCheckout('credit-card-payment');
  }

  private openCheckout(checkout: string): void {
    const fines = this.unpaidFines;
    const payment: MultiFinesPayment = {
      fines: fines.map(fine => fineNumber(fine) ?? ''),
      amount: this.amount,
    };
    this.stepper.set(this.isParkoraFine ? Steps.ParkraMutliFinesPayment : Steps.MultiFinesPayment, payment);
    // For the result page. The fines of another tab may have taken their place.
    this.stepper.set(this.selectionKey, fines);
    void this.router.navigate([checkout, 'multi-fines-payment'], { relativeTo: this.route });
  }
}
