import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { features } from '../../features';
import { AddOtherVehiclesPage } from './add-other-vehicles.page';

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: AddOtherVehiclesPage },
      { path: 'contact-info', loadChildren: features.otherVehicleContactInfo },
    ]),
  ],
})
export class AddOtherVehiclesPageModule {}
