import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { features } from '../../../features';
import { EditVehiclePage } from './edit-vehicle.page';

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: EditVehiclePage },
      { path: 'add-other-vehicles', loadChildren: features.addOtherVehicles },
      { path: 'parkora-payment-status', data: { isResult: true }, loadChildren: features.permitResult },
    ]),
  ],
})
export class EditVehiclePageModule {}
