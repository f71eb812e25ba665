import { Component, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import type { Paged } from '@app/models/reply-envelope.model';
import type { Transaction } from '@app/models/transaction.model';
import { OverlayService } from '@app/services/core/overlay.service';
import type { Reply } from '@app/services/service-base';
import { SharedModule } from '@app/shared.module';
import { vehicleName } from '@app/utilities/vehicles';
import { TransactionRowComponent } from '../transaction-row/transaction-row.component';
import { TransactionsList } from '../transactions-list';

/** Each crossing is paid by itself once its vehicle's wallet holds enough. */
@Component({
  selector: 'app-unpaid-transactions',
  templateUrl: './unpaid-transactions.component.html',
  imports: [SharedModule, TransactionRowComponent],
})
export class UnpaidTransactionsComponent extends TransactionsList {
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly overlays = inject(OverlayService);

  readonly vehicleName = vehicleName;

  override getAll(): Reply<Paged<Transaction>> {
    return this.transactionService.searchUnpaid(this.activeFilter);
  }

  async selectAction(transaction: Transaction): Promise<void> {
    const topUp = { action: true, text: 'transactions.topupWallet', icon: 'cash-outline' };
    if (await this.overlays.openActions(vehicleName(transaction), [topUp])) {
      this.topUpWallet(transaction.vehicleBriefDescription?.fyndoWalletCode);
    }
  }

  topUpWallet(code?: string | null): void {
    if (code) {
      void this.router.navigate(['wallets', code, 'top-up'], { relativeTo: this.route });
    }
  }
}
