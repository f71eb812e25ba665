import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { ParkoraPaymentStatusPage } from './parkora-payment-status.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: ParkoraPaymentStatusPage }])] })
export class ParkoraPaymentStatusPageModule {}
