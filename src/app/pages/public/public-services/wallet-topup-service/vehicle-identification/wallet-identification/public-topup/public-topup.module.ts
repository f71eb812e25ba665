import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { PublicTopupPage } from './public-topup.page';

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: PublicTopupPage },
      {
        path: 'status/:paymentResult',
        loadChildren: () =>
          import('../public-wallet-topup-status/public-wallet-topup-status.module').then(
            m => m.PublicWalletTopupStatusPageModule,
          ),
      },
    ]),
  ],
})
export class PublicTopupPageModule {}
