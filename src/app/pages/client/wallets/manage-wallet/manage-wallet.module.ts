import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { ManageWalletPage } from './manage-wallet.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: ManageWalletPage }])] })
export class ManageWalletPageModule {}
