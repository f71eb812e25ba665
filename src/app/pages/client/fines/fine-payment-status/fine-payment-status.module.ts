/*
 * Opens the result of paying one fine at whatever address the module is mounted.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { FinePaymentStatusPage } from './fine-payment-status.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: FinePaymentStatusPage }])] })
export class FinePaymentStatusPageModule {}
