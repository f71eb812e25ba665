import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { AssignWalletPage } from './assign-wallet.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: AssignWalletPage }])] })
export class AssignWalletPageModule {}
