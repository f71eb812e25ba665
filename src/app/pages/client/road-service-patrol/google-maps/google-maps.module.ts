import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { GoogleMapsPage } from './google-maps.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: GoogleMapsPage }])] })
export class GoogleMapsModule {}
