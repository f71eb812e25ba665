/*
 * Mounts the fines screen and, below it, the details of one fine, the payment of several and a
 * complaint. Parking fines go to the same modules as toll fines, at addresses of their own.
 */
import { NgModule } from '@angular/core';
import { type LoadChildren, RouterModule } from '@angular/router';
import { features } from '../features';
import { FinesPage } from './fines.page';

/**
 * Serves three addresses. The one ending in `notification` keeps the details page from taking over
 * a description that a list left in the stepper.
 */
const details: LoadChildren = () =>
  import('./fine-details/fine-details.module').then(m => m.FineDetailsPageModule);
const severalFines: LoadChildren = () =>
  import('./multi-fines-payment/multi-fines-payment.module').then(m => m.MultiFinesPaymentPageModule);

/** Fines and all that is done with them. The pages tell a parking fine by "parkra" in their address. */
@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: FinesPage },
      { path: 'fine/:fineId/notification', loadChildren: details },
      { path: 'fine/:fineId', loadChildren: details },
      { path: 'parkra/fine/:fineId', loadChildren: details },
      { path: 'multi-fines-payment', loadChildren: severalFines },
      { path: 'parkra/multi-fines-payment', loadChildren: severalFines },
      { path: 'complain', loadChildren: features.submitRequest },
    ]),
  ],
})
export class FinesPageModule {}
