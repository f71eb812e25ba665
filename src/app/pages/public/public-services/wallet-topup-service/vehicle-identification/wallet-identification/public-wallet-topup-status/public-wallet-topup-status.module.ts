import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { PublicWalletTopupStatusPage } from './public-wallet-topup-status.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: PublicWalletTopupStatusPage }])] })
export class PublicWalletTopupStatusPageModule {}
