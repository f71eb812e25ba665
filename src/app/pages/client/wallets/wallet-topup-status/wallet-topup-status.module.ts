import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { WalletTopupStatusPage } from './wallet-topup-status.page';

@NgModule({
  imports: [
    RouterModule.forChild([{ path: '', component: WalletTopupStatusPage, data: { isResult: true } }]),
  ],
})
export class WalletTopupStatusPageModule {}
