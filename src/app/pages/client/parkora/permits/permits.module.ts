import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { features } from '../../features';
import { PermitsPage } from './permits.page';

/** The permits, and all that is done with one. What stands here opens at every mount of the module. */
@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: PermitsPage },
      {
        path: 'permit-details',
        loadChildren: () =>
          import('./permit-details/permit-details.module').then(m => m.PermitDetailsPageModule),
      },
      {
        path: 'edit-vehicle',
        loadChildren: () => import('./edit-vehicle/edit-vehicle.module').then(m => m.EditVehiclePageModule),
      },
      {
        path: 'edit-address',
        loadChildren: () => import('./edit-address/edit-address.module').then(m => m.EditAddressPageModule),
      },
      {
        path: 'upload-files',
        loadChildren: () => import('./upload-files/upload-files.module').then(m => m.UploadFilesPageModule),
      },
      {
        path: 'villa-visitors',
        loadChildren: () =>
          import('./villa-visitors/villa-visitors.module').then(m => m.VillaVisitorsPageModule),
      },
      { path: 'renew-permit/permit-number/:permitNumber', loadChildren: features.renewPermit },
      { path: 'issue-parking-permit', loadChildren: features.issueParkingPermit },
      { path: 'issue-limited-term-permit', loadChildren: features.issueLimitedTermPermit },
    ]),
  ],
})
export class PermitsPageModule {}
