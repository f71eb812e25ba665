import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { CreditCardPaymentPage } from './credit-card-payment.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: CreditCardPaymentPage }])] })
export class CreditCardPaymentPageModule {}
