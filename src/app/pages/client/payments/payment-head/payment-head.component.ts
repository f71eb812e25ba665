import { booleanAttribute, Component, Input } from '@angular/core';
import type { FinancialTransaction } from '@app/models/financial-transaction.model';
import { SharedModule } from '@app/shared.module';

const categoryIcons: Record<string, string> = {
  DEBIT: 'cash-outline',
  CREDIT: 'swap-horizontal-outline',
};
const methodIcons: Record<string, string> = {
  WALLET: 'wallet-outline',
  PREPAID: 'wallet-outline',
  CARD: 'card-outline',
};
const statusLooks: Record<string, string> = {
  PAYMENT_STATUS_SUCCESS: 'status-success',
  PAYMENT_STATUS_FAILED: 'status-failure',
};

/** What an entry of the payments history says by itself. What a host puts into it stands at its end. */
@Component({
  selector: 'app-payment-head',
  templateUrl: './payment-head.component.html',
  styleUrl: './payment-head.component.scss',
  imports: [SharedModule],
  host: { class: 'card' },
})
export class PaymentHeadComponent {
  @Input({ required: true }) payment!: FinancialTransaction;
  /** The code by which payments of the parking service are known; none until it has arrived. */
  @Input() parkraAppCode?: string;
  /** In the list, with currency and time of day. */
  @Input({ transform: booleanAttribute }) isListed = false;

  get isParking(): boolean {
    return !!this.parkraAppCode && this.payment.lookupApplicationCode === this.parkraAppCode;
  }

  get isToll(): boolean {
    return !!this.payment.lookupApplicationCode && !this.isParking;
  }

  get reference(): string | null | undefined {
    return this.payment.fyndoTransactionRef ?? this.payment.bulkMerchantTransactionRef;
  }

  get categoryIcon(): string | undefined {
    return categoryIcons[this.payment.financialTransactionCategoryLookupCode];
  }

  get methodIcon(): string | undefined {
    return methodIcons[this.payment.paymentMethodLookupCode];
  }

  get statusLook(): string | undefined {
    return statusLooks[this.payment.paymentStatusLookupCode];
  }
}
