/*
 * Routes the empty path to the payments history and loads the module of a payment's details only
 * when that path is visited.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { PaymentsPage } from './payments.page';

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: PaymentsPage },
      {
        path: 'payment-details',
        loadChildren: () =>
          import('./payment-details/payment-details.module').then(m => m.PaymentDetailsPageModule),
      },
    ]),
  ],
})
export class PaymentsPageModule {}
