import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { checkoutRoutes, features } from '../../features';
import { VehiclesListPage } from './vehicles-list.page';

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: VehiclesListPage },
      { path: 'vehicles/license-information/:vehicleId', loadChildren: features.licenseInformation },
      { path: 'vehicles/:vehicleId/register', loadChildren: features.registerVehicle },
      { path: 'traffic-number', loadChildren: features.addTrafficNumber },
      { path: ':vehicleId/transactions', loadChildren: features.transactions },
      { path: ':vehicleId/payments', loadChildren: features.payments },
      { path: ':vehicleId/details', loadChildren: features.vehicleDetails },
      ...checkoutRoutes(() =>
        import('./vehicles-list-status/vehicles-list-status.module').then(
          m => m.VehiclesListStatusPageModule,
        ),
      ),
    ]),
  ],
})
export class VehiclesListPageModule {}
