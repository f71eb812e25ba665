import { Component, Input } from '@angular/core';
import type { Transaction } from '@app/models/transaction.model';
import { SharedModule } from '@app/shared.module';

/** One passage through a toll gate. What a host puts into it stands at the end of its first line. */
@Component({
  selector: 'app-transaction-row',
  templateUrl: './transaction-row.component.html',
  styleUrl: './transaction-row.component.scss',
  imports: [SharedModule],
  host: { class: 'card' },
})
export class TransactionRowComponent {
  @Input({ required: true }) transaction!: Transaction;
}
