import type { HttpHeaders } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { InterceptorEnums } from '@app/enum/interceptor.enum';
import type { Paged } from '@app/models/reply-envelope.model';
import type { SearchCriteria } from '@app/models/search-criteria.model';
import type {
  MonthlyTransactions,
  Transaction,
  TransactionFilter,
  WalletUnpaidDetails,
} from '@app/models/transaction.model';
import { shows } from '@app/services/calls/news';
import { asPage, completed, ServiceBase, type Reply } from './service-base';

/** Passages through toll gates. */
@Injectable({ providedIn: 'root' })
export class TransactionService extends ServiceBase {
  search(
    searchCriteria: SearchCriteria<TransactionFilter>,
    containerIds?: string[],
  ): Reply<Paged<Transaction>> {
    return shows(['tolls'], asPage(this.post('search-transactions', searchCriteria, containerIds)));
  }

  searchUnpaid(
    searchCriteria: SearchCriteria<TransactionFilter>,
    containerIds?: string[],
  ): Reply<Paged<Transaction>> {
    return shows(['tolls'], asPage(this.post('search-unpaid-transactions', searchCriteria, containerIds)));
  }

  /** Wallets that owe something; the back end may name others, too. */
  walletsUnpaidDetails(containerIds?: string[]): Reply<WalletUnpaidDetails[]> {
    return shows(
      ['tolls'],
      completed<WalletUnpaidDetails[]>(this.get('wallets-unpaid-details', containerIds), wallets =>
        (wallets ?? []).filter(({ unpaidBalance }) => unpaidBalance > 0),
      ),
    );
  }

  getMonthly(
    headers?: HttpHeaders | null,
    containerIds?: string[],
    flags?: InterceptorEnums[],
  ): Reply<MonthlyTransactions> {
    const all =
      headers?.set(InterceptorEnums.IgnoreSpinner, 'true') ?? this.apiHelper.getInterceptorHeaders(flags);
    return shows(
      ['tolls'],
      completed<MonthlyTransactions>(
        this.apiHelper.get(`${this.apiUrl}monthly-transactions`, null, all, containerIds),
        data => ({ months: data?.months ?? [] }),
      ),
    );
  }
}
