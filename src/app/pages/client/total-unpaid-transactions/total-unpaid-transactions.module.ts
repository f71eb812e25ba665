import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { features } from '../features';
import { TotalUnpaidTransactionsPage } from './total-unpaid-transactions.page';

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: TotalUnpaidTransactionsPage },
      { path: 'wallets/:code', loadChildren: features.wallets },
    ]),
  ],
})
export class TotalUnpaidTransactionsPageModule {}
