import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { UnderMaintenancePage } from './under-maintenance.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: UnderMaintenancePage }])] })
export class UnderMaintenancePageModule {}
