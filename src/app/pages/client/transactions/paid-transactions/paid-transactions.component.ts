import { Component } from '@angular/core';
import type { Paged } from '@app/models/reply-envelope.model';
import type { Transaction } from '@app/models/transaction.model';
import type { Reply } from '@app/services/service-base';
import { SharedModule } from '@app/shared.module';
import { TransactionRowComponent } from '../transaction-row/transaction-row.component';
import { TransactionsList } from '../transactions-list';

@Component({
  selector: 'app-paid-transactions',
  templateUrl: './paid-transactions.component.html',
  imports: [SharedModule, TransactionRowComponent],
})
export class PaidTransactionsComponent extends TransactionsList {
  override getAll(): Reply<Paged<Transaction>> {
    return this.transactionService.search(this.activeFilter);
  }
}
