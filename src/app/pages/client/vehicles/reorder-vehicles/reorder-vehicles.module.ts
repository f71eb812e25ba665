import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { features } from '../../features';
import { ReorderVehiclesPage } from './reorder-vehicles.page';
import { ReorderVehiclesSelectListPage } from './select/select-list.page';

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: ReorderVehiclesPage },
      { path: 'select', component: ReorderVehiclesSelectListPage },
      { path: 'rules-regulations', loadChildren: features.rulesRegulations },
    ]),
  ],
})
export class ReorderVehiclesPageModule {}
