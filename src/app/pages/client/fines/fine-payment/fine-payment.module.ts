/*
 * Mounts the payment of one fine, with its result and the two checkouts below it.
 */
import { NgModule } from '@angular/core';
import { type LoadChildren, RouterModule } from '@angular/router';
import { checkoutRoutes } from '../../features';
import { FinePaymentPage } from './fine-payment.page';

/**
 * One loader for all three `status` addresses, so the same result page follows each way to pay.
 */
const result: LoadChildren = () =>
  import('../fine-payment-status/fine-payment-status.module').then(m => m.FinePaymentStatusPageModule);

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: FinePaymentPage },
      { path: 'status', data: { isResult: true }, loadChildren: result },
      ...checkoutRoutes(result),
    ]),
  ],
})
export class FinePaymentPageModule {}
