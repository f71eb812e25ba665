import { Injectable } from '@angular/core';
import type {
  FinancialTransaction,
  FinancialTransactionFilter,
} from '@app/models/financial-transaction.model';
import type { CreditPayment, PaymentCheckout, TopupRequest, WalletPayment } from '@app/models/payment.model';
import type { Paged } from '@app/models/reply-envelope.model';
import type { SearchCriteria } from '@app/models/search-criteria.model';
import { shows } from '@app/services/calls/news';
import { asPage, ServiceBase, type Reply } from './service-base';

/** Pays toll fines and vehicle registrations, and tops up a wallet. */
@Injectable({ providedIn: 'root' })
export class PaymentService extends ServiceBase {
  searchFinancialTransactions(
    searchCriteria: SearchCriteria<FinancialTransactionFilter>,
    containerIds?: string[],
  ): Reply<Paged<FinancialTransaction>> {
    return shows(
      ['wallets', 'fines'],
      asPage(this.post('search-financial-transactions', searchCriteria, containerIds)),
    );
  }

  /** Answers the payment's reference. */
  payByWallet(payment: WalletPayment, containerIds?: string[]): Reply<string> {
    const path = payment.VehicleIds ? 'vehicles-registration-wallet' : 'pay-fine-by-wallet';
    return this.post(path, payment, containerIds);
  }

  payByCredit(payment: CreditPayment, containerIds?: string[]): Reply<PaymentCheckout> {
    const path = payment.VehicleIds ? 'vehicles-registration-checkout' : 'fines-payment-checkout';
    return this.post(path, payment, containerIds);
  }

  topUp(request: TopupRequest, containerIds?: string[]): Reply<PaymentCheckout> {
    return this.post('top-up', request, containerIds);
  }
}
