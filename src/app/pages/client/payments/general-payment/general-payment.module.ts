import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { GeneralPaymentPage } from './general-payment.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: GeneralPaymentPage }])] })
export class GeneralPaymentPageModule {}
