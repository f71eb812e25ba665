import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { features } from '../../features';
import { VehicleDetailsPage } from './vehicle-details.page';

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: VehicleDetailsPage },
      { path: 'register', loadChildren: features.registerVehicle },
      { path: 'request', loadChildren: features.submitRequest },
      { path: 'assign-wallet', loadChildren: features.assignWallet },
      { path: 'transactions', loadChildren: features.transactions },
      { path: 'payments', loadChildren: features.payments },
      { path: 'manage/:code', loadChildren: features.manageWallet },
      { path: 'manage', loadChildren: features.manageWallet },
      { path: 'assign-to-vehicles/:code', loadChildren: features.assignToVehicles },
      { path: 'top-up', loadChildren: features.topUpWallet },
      { path: 'license-information', loadChildren: features.licenseInformation },
      { path: 'issue-parking-permit/permit-type', loadChildren: features.permitType },
      { path: ':vehicleId/issue-parking-permit', loadChildren: features.issueParkingPermit },
      { path: 'issue-limited-term-permit/permit-details', loadChildren: features.limitedTermPermitDetails },
      { path: 'all-permits', loadChildren: features.permits },
      { path: 'pay-ticket-details', loadChildren: features.payTicketDetails },
      { path: ':token/add-wallet-card', loadChildren: features.addWalletCard },
    ]),
  ],
})
export class VehicleDetailsPageModule {}
