import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { MultiFinesPaymentStatusPage } from './multi-fines-payment-status.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: MultiFinesPaymentStatusPage }])] })
export class MultiFinesPaymentStatusPageModule {}
