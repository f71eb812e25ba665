import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { ManageVillaVisitorsPage } from './manage-villa-visitors.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: ManageVillaVisitorsPage }])] })
export class ManageVillaVisitorsPageModule {}
