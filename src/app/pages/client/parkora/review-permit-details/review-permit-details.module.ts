import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { features } from '../../features';
import { ReviewPermitDetailsPage } from './review-permit-details.page';

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: ReviewPermitDetailsPage },
      { path: 'parkora-payment-status', data: { isResult: true }, loadChildren: features.permitResult },
    ]),
  ],
})
export class ReviewPermitDetailsPageModule {}
