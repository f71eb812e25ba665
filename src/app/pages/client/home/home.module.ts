import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { features } from '../features';
import { HomePage } from './home.page';

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: HomePage },
      { path: 'vehicles', loadChildren: features.vehicles },
      { path: 'vehicles/request', loadChildren: features.submitRequest },
      // What "transactions" and "wallets" don't know falls through to the entries below them.
      { path: 'transactions', loadChildren: features.transactions },
      { path: 'transactions/unpaid', loadChildren: features.transactions },
      { path: 'transactions/year/:year/month/:month', loadChildren: features.transactions },
      { path: 'wallets', loadChildren: features.wallets },
      { path: 'fines', loadChildren: features.fines },
      { path: 'walletsUnpaid', loadChildren: features.totalUnpaidTransactions },
      { path: 'wallets/:code', loadChildren: features.wallets },
    ]),
  ],
})
export class HomePageModule {}
