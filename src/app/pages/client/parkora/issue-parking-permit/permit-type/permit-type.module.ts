import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { PermitTypePage } from './permit-type.page';

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: PermitTypePage },
      {
        path: 'property-type',
        loadChildren: () =>
          import('../property-type/property-type.module').then(m => m.PropertyTypePageModule),
      },
    ]),
  ],
})
export class PermitTypePageModule {}
