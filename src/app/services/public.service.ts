import { Injectable } from '@angular/core';
import type { PaymentCheckout, TopupRequest } from '@app/models/payment.model';
import type { PublicWalletTopupVM, WalletIdentificationType } from '@app/models/public-wallet-topup.model';
import type { Wallet } from '@app/models/wallet.model';
import { queryText } from '@app/utilities/query-text';
import { asList, ServiceBase, type Reply } from './service-base';

/** Topping up a wallet without signing in. */
@Injectable({ providedIn: 'root' })
export class PublicService extends ServiceBase {
  validateUser(identification: WalletIdentificationType, containerIds?: string[]): Reply {
    return this.post('public-services/validate-user-identity', identification, containerIds);
  }

  getWallets(
    account: PublicWalletTopupVM,
    containerIds?: string[],
  ): Reply<Pick<Wallet, 'token' | 'arabicName' | 'englishName'>[]> {
    return asList(this.post('public-services/get-wallets', account, containerIds));
  }

  topUp(request: TopupRequest, containerIds?: string[]): Reply<PaymentCheckout> {
    return this.post('public-services/topup', request, containerIds);
  }

  /** Answers the receipt as a PDF in base64. */
  topupReceiptReport(txnRef: string, containerIds?: string[]): Reply<string> {
    return this.get(`public-services/topup-receipt-report?${queryText({ txnRef })}`, containerIds);
  }
}
