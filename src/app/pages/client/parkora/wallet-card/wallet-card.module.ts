import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { features } from '../../features';
import { WalletCardPage } from './wallet-card.page';

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: WalletCardPage },
      { path: 'add-wallet-card', loadChildren: features.addWalletCard },
      {
        path: 'change-card-wallet',
        loadChildren: () =>
          import('./change-card-wallet/change-card-wallet.module').then(m => m.ChangeCardWalletPageModule),
      },
      {
        path: 'change-card-name',
        loadChildren: () =>
          import('./change-card-name/change-card-name.module').then(m => m.ChangeCardNamePageModule),
      },
    ]),
  ],
})
export class WalletCardPageModule {}
