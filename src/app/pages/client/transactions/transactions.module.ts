import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { features } from '../features';
import { TransactionsPage } from './transactions.page';

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: TransactionsPage },
      { path: 'wallets/:code', loadChildren: features.wallets },
      { path: 'complain', loadChildren: features.submitRequest },
    ]),
  ],
})
export class TransactionsPageModule {}
