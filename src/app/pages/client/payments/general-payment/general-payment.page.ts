import { Component } from '@angular/core';
import { map } from 'rxjs';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { WalletFieldComponent } from '@app/components/wallet-field/wallet-field.component';
import { Steps } from '@app/enum/steps.enum';
import type { FeesBreakdown, WalletPayment } from '@app/models/payment.model';
import type { Wallet } from '@app/models/wallet.model';
import { type ListState, stateAfter } from '@app/services/calls/outcome';
import type { PaymentOutcome } from '@app/services/core/payment-runner.service';
import { SharedModule } from '@app/shared.module';
import { hasWalletFor } from '@app/utilities/wallets';
import { BillComponent } from '../bill/bill.component';
import { CheckoutPage } from '../checkout-page';

/** Pays toll fines and registrations from one of the user's wallets. */
@Component({
  selector: 'app-general-payment',
  templateUrl: './general-payment.page.html',
  imports: [BillComponent, SharedModule, StepFrameComponent, WalletFieldComponent],
})
export class GeneralPaymentPage extends CheckoutPage {
  override readonly feesElement = 'vehicle-Payment-Id';
  wallets?: Wallet[];
  walletsState: ListState = 'none';
  /** Names the picked wallet. */
  token?: string;

  get selectedWallet(): Wallet | undefined {
    return this.wallets?.find(({ token }) => token === this.token);
  }

  get canPay(): boolean {
    const { amount, selectedWallet } = this;
    return amount !== undefined && !!selectedWallet && hasWalletFor(amount, [selectedWallet]);
  }

  checkBalance(): void {
    if (!this.canPay) {
      void this.messages.showAlert(undefined, 'payments.noBalance', 'general.ok', undefined, 'center-alert');
    }
  }

  pay(): void {
    if (this.order && this.token && this.canPay) {
      const request: WalletPayment = { ...this.order.request, walletToken: this.token };
      this.payAtOnce(
        this.purchases.of(request),
        this.paymentService
          .payByWallet(request, ['walletPaymentId'])
          .pipe(map(reply => ({ ...reply, data: { paymentReferenceNumber: reply.data } }))),
      );
    }
  }

  protected override loadData(): void {
    this.loadWallets();
    super.loadData();
  }

  /** The mandatory top-up is no matter of a wallet that pays by itself. */
  protected override getTotalFees(_fees: FeesBreakdown[], registration: FeesBreakdown): number {
    return registration.amount;
  }

  protected override keep(outcome: PaymentOutcome): void {
    super.keep(outcome);
    if (outcome.how === 'refused') {
      this.stepper.set(Steps.TransactionNumber);
    }
    if (outcome.how !== 'paid') {
      this.loadWallets();
    }
  }

  private loadWallets(): void {
    this.load(
      'wallets',
      () => {
        this.walletsState = 'loading';
        return this.walletService.getAll();
      },
      wallets => (this.wallets = wallets),
      { isFailureShown: () => !this.wallets, ended: how => (this.walletsState = stateAfter(how)) },
    );
  }
}
