import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { features } from '../../../../features';
import { PropertyTypePage } from './property-type.page';

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: PropertyTypePage },
      {
        path: 'permit-amendment',
        loadChildren: () =>
          import('./permit-amendment/permit-amendment.module').then(m => m.PermitAmendmentPageModule),
      },
      { path: 'parkora-payment-status', data: { isResult: true }, loadChildren: features.permitResult },
    ]),
  ],
})
export class PropertyTypePageModule {}
