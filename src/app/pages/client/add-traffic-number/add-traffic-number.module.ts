import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { AddTrafficNumberPage } from './add-traffic-number.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: AddTrafficNumberPage }])] })
export class AddTrafficNumberPageModule {}
