import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { PermitDetailsPage } from './permit-details.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: PermitDetailsPage }])] })
export class PermitDetailsPageModule {}
