import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { VehicleObstructionReportPage } from './vehicle-obstruction-report.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: VehicleObstructionReportPage }])] })
export class VechicleObstructionReportPageModule {}
