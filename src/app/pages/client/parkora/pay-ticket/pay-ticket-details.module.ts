/*
 * Routes the payment page at the empty path, with the receipt and the form for external vehicles
 * loaded lazily below it, which is why the page opens both relative to its own route.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { features } from '../../features';
import { PayTicketDetailsComponent } from './pay-ticket-details.component';

/** Mounted below every page from which parking is paid for. */
@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: PayTicketDetailsComponent },
      {
        path: 'pay-ticket-status',
        data: { isResult: true },
        loadChildren: () =>
          import('./pay-ticket-status/pay-ticket-status.module').then(m => m.PayTicketStatusPageModule),
      },
      { path: 'add-external-vehicles', loadChildren: features.addExternalVehicle },
    ]),
  ],
})
export class PayTicketDetailsModule {}
