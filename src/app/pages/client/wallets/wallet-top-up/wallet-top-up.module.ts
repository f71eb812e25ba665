import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { WalletTopUpPage } from './wallet-top-up.page';

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: WalletTopUpPage },
      {
        path: 'status/:paymentResult',
        loadChildren: () =>
          import('../wallet-topup-status/wallet-topup-status.module').then(
            m => m.WalletTopupStatusPageModule,
          ),
      },
    ]),
  ],
})
export class WalletTopUpPageModule {}
