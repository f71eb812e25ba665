import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { features } from '../../../../../features';
import { PermitAmendmentPage } from './permit-amendment.page';

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: PermitAmendmentPage },
      { path: 'parkora-payment-status', data: { isResult: true }, loadChildren: features.permitResult },
    ]),
  ],
})
export class PermitAmendmentPageModule {}
