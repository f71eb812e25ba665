import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { VehiclesListStatusPage } from './vehicles-list-status.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: VehiclesListStatusPage }])] })
export class VehiclesListStatusPageModule {}
