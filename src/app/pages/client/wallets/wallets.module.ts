import { NgModule } from '@angular/core';
import { type LoadChildren, RouterModule } from '@angular/router';
import { features } from '../features';
import { WalletsPage } from './wallets.page';

const manageWallet: LoadChildren = () =>
  import('./manage-wallet/manage-wallet.module').then(m => m.ManageWalletPageModule);
const topUp: LoadChildren = () =>
  import('./wallet-top-up/wallet-top-up.module').then(m => m.WalletTopUpPageModule);

/** The user's wallets, and all that is done with one. What stands here opens at every mount of the module. */
@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: WalletsPage },
      { path: 'manage/:code', loadChildren: manageWallet },
      { path: 'manage', loadChildren: manageWallet },
      {
        path: 'assign-to-vehicles/:code',
        loadChildren: () =>
          import('./assign-to-vehicles/assign-to-vehicles.module').then(m => m.AssignToVehiclesPageModule),
      },
      { path: 'top-up', loadChildren: topUp },
      { path: 'top-up/:code', loadChildren: topUp },
      { path: 'add-wallet-card', loadChildren: features.addWalletCard },
      { path: ':token/add-wallet-card', loadChildren: features.addWalletCard },
    ]),
  ],
})
export class WalletsPageModule {}
