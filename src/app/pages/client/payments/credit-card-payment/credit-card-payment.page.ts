import { Component, inject } from '@angular/core';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import type { Id } from '@app/models/id.model';
import type { FeesBreakdown } from '@app/models/payment.model';
import { ParkoraService } from '@app/services/parkora.service';
import { SharedModule } from '@app/shared.module';
import { sumOfAmounts } from '@app/utilities/amounts';
import { BillComponent } from '../bill/bill.component';
import { CheckoutPage } from '../checkout-page';

/** Pays fines and registrations at the payment gateway. */
@Component({
  selector: 'app-credit-card-payment',
  templateUrl: './credit-card-payment.page.html',
  imports: [BillComponent, SharedModule, StepFrameComponent],
})
export class CreditCardPaymentPage extends CheckoutPage {
  private readonly parkoraService = inject(ParkoraService);

  override readonly feesElement = 'vehiclePaymentId';

  pay(): void {
    if (!this.order || this.amount === undefined) {
      return;
    }
    const { request } = this.order;
    if (this.isParkoraMultiFinePayment) {
      this.checkoutParkraFinesByCreditCard(request.fineIds ?? []);
    } else {
      this.payByCard(
        this.purchases.of(request),
        this.paymentService.payByCredit(request, ['creditPaymetId']),
      );
    }
  }

  /** A wallet that doesn't hold enough is topped up with the same payment. */
  protected override getTotalFees(fees: FeesBreakdown[], registration: FeesBreakdown): number {
    return this.order?.walletHasEnoughBalacne
      ? registration.amount
      : sumOfAmounts(fees.map(({ amount }) => amount));
  }

  private checkoutParkraFinesByCreditCard(pvtNumbers: Id[]): void {
    const request = { pvtNumbers, redirectSubURL: this.returnAddress };
    this.payByCard(
      this.purchases.parkingFines(request),
      this.parkoraService.checkoutParkraFines(request, ['creditPaymetId']),
    );
  }
}
