import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { checkoutRoutes } from '../features';
import { VehicleRegistrationDetailsPage } from './vehicle-registration-details/vehicle-registration-details.page';

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: VehicleRegistrationDetailsPage },
      ...checkoutRoutes(() =>
        import('./vehicle-registration-status/vehicle-registration-status.module').then(
          m => m.VehicleRegistrationStatusPageModule,
        ),
      ),
    ]),
  ],
})
export class VehicleRegisterPageModule {}
