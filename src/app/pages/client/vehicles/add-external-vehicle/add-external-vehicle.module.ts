import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { AddExternalVehicleComponent } from './add-external-vehicle.component';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: AddExternalVehicleComponent }])] })
export class AddExternalVehicleModule {}
