import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { ValidEidGuard } from '@app/guards/valid-eid.guard';
import { features } from '../features';
import { VehiclesPage } from './vehicles.page';

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: VehiclesPage },
      { path: 'request', loadChildren: features.submitRequest },
      { path: 'assign-wallet/:vehicleId', loadChildren: features.assignWallet },
      { path: 'wallets/top-up', loadChildren: features.topUpWallet },
      { path: 'reorder/:sourcePage', loadChildren: features.reorderVehicles },
      { path: 'license-information/:vehicleId', loadChildren: features.licenseInformation },
      { path: 'traffic-number', loadChildren: features.addTrafficNumber },
      { path: 'all-vehicles-registeration', loadChildren: features.registerAllVehicles },
      {
        path: 'issue-parking-permit',
        canActivate: [ValidEidGuard],
        loadChildren: features.issueParkingPermit,
      },
      {
        path: 'issue-limited-term-permit',
        canActivate: [ValidEidGuard],
        loadChildren: features.issueLimitedTermPermit,
      },
      { path: 'add-other-vehicles/contact-info', loadChildren: features.otherVehicleContactInfo },
      { path: 'pay-ticket-details', loadChildren: features.payTicketDetails },

      { path: ':vehicleId/details', loadChildren: features.vehicleDetails },
      { path: ':vehicleId/register', loadChildren: features.registerVehicle },
      { path: ':vehicleId/transactions', loadChildren: features.transactions },
      { path: ':vehicleId/payments', loadChildren: features.payments },
      {
        path: ':vehicleId/issue-parking-permit',
        canActivate: [ValidEidGuard],
        loadChildren: features.issueParkingPermit,
      },
      {
        path: ':vehicleId/issue-limited-term-permit',
        canActivate: [ValidEidGuard],
        loadChildren: features.issueLimitedTermPermit,
      },
      { path: ':vehicleId/all-permits', canActivate: [ValidEidGuard], loadChildren: features.permits },
      { path: ':vehicleId/pay-ticket-details', loadChildren: features.payTicketDetails },
    ]),
  ],
})
export class VehiclesPageModule {}
