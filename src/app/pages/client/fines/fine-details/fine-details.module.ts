/*
 * Mounts the details of a fine at the empty path, with its payment and a complaint below. The
 * routes that load modules have no component, so `fineId` from the address above reaches the
 * payment page.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { features } from '../../features';
import { FineDetailsPage } from './fine-details.page';

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: FineDetailsPage },
      {
        path: 'payment',
        loadChildren: () => import('../fine-payment/fine-payment.module').then(m => m.FinePaymentPageModule),
      },
      { path: 'complain', loadChildren: features.submitRequest },
    ]),
  ],
})
export class FineDetailsPageModule {}
