import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { AddWalletCardPage } from './add-wallet-card.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: AddWalletCardPage }])] })
export class AddWalletCardPageModule {}
