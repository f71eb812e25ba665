import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { ChangeCardWalletPage } from './change-card-wallet.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: ChangeCardWalletPage }])] })
export class ChangeCardWalletPageModule {}
