import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { TrafficLicenseInformationPage } from './license-information.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: TrafficLicenseInformationPage }])] })
export class TrafficLicenseInformationPageModule {}
