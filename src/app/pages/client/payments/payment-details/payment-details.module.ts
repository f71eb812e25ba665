import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { PaymentDetailsPage } from './payment-details.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: PaymentDetailsPage }])] })
export class PaymentDetailsPageModule {}
