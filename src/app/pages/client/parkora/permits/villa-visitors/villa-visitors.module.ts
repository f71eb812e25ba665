import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { VillaVisitorsPage } from './villa-visitors.page';

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: VillaVisitorsPage },
      {
        path: 'manage-villa-visitors/:permitNumber/add',
        loadChildren: () =>
          import('./manage-villa-visitors/manage-villa-visitors.module').then(
            m => m.ManageVillaVisitorsPageModule,
          ),
      },
    ]),
  ],
})
export class VillaVisitorsPageModule {}
