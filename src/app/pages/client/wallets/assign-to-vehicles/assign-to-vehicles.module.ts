import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { AssignToVehiclesPage } from './assign-to-vehicles.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: AssignToVehiclesPage }])] })
export class AssignToVehiclesPageModule {}
