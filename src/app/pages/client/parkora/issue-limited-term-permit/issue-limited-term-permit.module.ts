import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { features } from '../../features';
import { IssueLimitedTermPermitPage } from './issue-limited-term-permit.page';

/** The wizard for a permit in all sectors. */
@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: IssueLimitedTermPermitPage },
      { path: 'permit-details', loadChildren: features.limitedTermPermitDetails },
      { path: 'add-other-vehicles', loadChildren: features.addOtherVehicles },
    ]),
  ],
})
export class IssueLimitedTermPermitPageModule {}
