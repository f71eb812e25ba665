import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { reviewRoute } from '../../review-permit-details/review-route';
import { PermitDetailsPage } from './permit-details.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: PermitDetailsPage }, reviewRoute])] })
export class PermitDetailsPageModule {}
