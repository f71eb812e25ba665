import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { checkoutRoutes } from '../../features';
import { MultiFinesPaymentPage } from './multi-fines-payment.page';

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: MultiFinesPaymentPage },
      ...checkoutRoutes(() =>
        import('../multi-fines-payment-status/multi-fines-payment-status.module').then(
          m => m.MultiFinesPaymentStatusPageModule,
        ),
      ),
    ]),
  ],
})
export class MultiFinesPaymentPageModule {}
