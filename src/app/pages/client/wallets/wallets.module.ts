import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { features } from '../features';
import { WalletsPage } from './wallets.page';

/** The user's wallets, and all that is done with one. What stands here opens at every mount of the module. */
@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: WalletsPage },
      { path: 'manage/:code', loadChildren: features.manageWallet },
      { path: 'manage', loadChildren: features.manageWallet },
      { path: 'assign-to-vehicles/:code', loadChildren: features.assignToVehicles },
      { path: 'top-up', loadChildren: features.topUpWallet },
      { path: 'top-up/:code', loadChildren: features.topUpWallet },
      { path: 'add-wallet-card', loadChildren: features.addWalletCard },
      { path: ':token/add-wallet-card', loadChildren: features.addWalletCard },
    ]),
  ],
})
export class WalletsPageModule {}
