import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { VehicleRegistrationStatusPage } from './vehicle-registration-status.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: VehicleRegistrationStatusPage }])] })
export class VehicleRegistrationStatusPageModule {}
