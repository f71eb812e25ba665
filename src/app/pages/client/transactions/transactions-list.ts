import { Directive, inject } from '@angular/core';
import type { Transaction, TransactionFilter } from '@app/models/transaction.model';
import { ListPage } from '@app/pages/list-page';
import { TransactionService } from '@app/services/transaction.service';

/** One tab of the crossings. The page around it says what to search for. */
@Directive()
export abstract class TransactionsList extends ListPage<Transaction, TransactionFilter> {
  protected readonly transactionService = inject(TransactionService);

  /** How many there are; nothing while that is unknown. */
  get count(): string {
    return this.entities ? `(${this.numberOfRecords})` : '';
  }

  searchFor(searchFilters: TransactionFilter): void {
    this.filter.searchFilters = searchFilters;
    this.search();
  }
}
