import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { WalletIdentificationPage } from './wallet-identification.page';

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: WalletIdentificationPage },
      {
        path: 'public-topup',
        loadChildren: () => import('./public-topup/public-topup.module').then(m => m.PublicTopupPageModule),
      },
      {
        path: 'status/:paymentResult',
        loadChildren: () =>
          import('./public-wallet-topup-status/public-wallet-topup-status.module').then(
            m => m.PublicWalletTopupStatusPageModule,
          ),
      },
    ]),
  ],
})
export class WalletIdentificationPageModule {}
