import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { TrafficProfilePage } from './traffic-profile.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: TrafficProfilePage }])] })
export class TrafficProfilePageModule {}
