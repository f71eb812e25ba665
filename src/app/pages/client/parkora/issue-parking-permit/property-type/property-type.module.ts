import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { PropertyTypePage } from './property-type.page';

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: PropertyTypePage },
      {
        path: 'permit-details',
        loadChildren: () =>
          import('../permit-details/permit-details.module').then(m => m.PermitDetailsPageModule),
      },
    ]),
  ],
})
export class PropertyTypePageModule {}
