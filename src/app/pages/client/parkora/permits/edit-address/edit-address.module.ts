/*
 * Puts the choice of the kind of home at the empty path and loads the property step lazily below
 * it.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { features } from '../../../features';
import { EditAddressPage } from './edit-address.page';

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: EditAddressPage },
      { path: 'property-type', loadChildren: features.permitProperty },
    ]),
  ],
})
export class EditAddressPageModule {}
