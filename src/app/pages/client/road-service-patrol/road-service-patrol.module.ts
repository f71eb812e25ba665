import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { RoadServicePatrolPage } from './road-service-patrol.page';

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: RoadServicePatrolPage },
      {
        path: 'map',
        loadChildren: () => import('./google-maps/google-maps.module').then(m => m.GoogleMapsModule),
      },
    ]),
  ],
})
export class RoadServicePatrolPageModule {}
