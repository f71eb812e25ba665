import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { PublicWalletTopupStatusPage } from './public-wallet-topup-status.page';

@NgModule({
  imports: [
    RouterModule.forChild([{ path: '', component: PublicWalletTopupStatusPage, data: { isResult: true } }]),
  ],
})
export class PublicWalletTopupStatusPageModule {}
