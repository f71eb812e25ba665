import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { features } from '../../features';
import { RenewPermitPage } from './renew-permit.page';

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: RenewPermitPage },
      { path: 'property-type', loadChildren: features.permitProperty },
      { path: 'parkora-payment-status', data: { isResult: true }, loadChildren: features.permitResult },
    ]),
  ],
})
export class RenewPermitPageModule {}
