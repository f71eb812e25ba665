import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { features } from '../features';
import { HelpCenterPage } from './help-center.page';

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: HelpCenterPage },
      { path: 'map', loadChildren: () => import('./map/map.module').then(m => m.MapPageModule) },
      { path: 'submit-request/:key', loadChildren: features.submitRequest },
      { path: 'submit-complaint-request/:key', loadChildren: features.submitComplaintRequest },
    ]),
  ],
})
export class HelpCenterPageModule {}
