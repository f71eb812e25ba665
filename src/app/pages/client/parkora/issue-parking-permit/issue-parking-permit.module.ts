import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { features } from '../../features';
import { IssueParkingPermitPage } from './issue-parking-permit.page';

/** The wizard for a residential permit; each step lies below the one before. */
@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: IssueParkingPermitPage },
      { path: 'permit-type', loadChildren: features.permitType },
      { path: 'add-other-vehicles', loadChildren: features.addOtherVehicles },
    ]),
  ],
})
export class IssueParkingPermitPageModule {}
