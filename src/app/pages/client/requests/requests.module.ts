import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { features } from '../features';
import { RequestsPage } from './requests.page';

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: RequestsPage },
      { path: 'submit-request', loadChildren: features.submitRequest },
      { path: 'submit-complaint-request', loadChildren: features.submitComplaintRequest },
      {
        path: 'request-details',
        loadChildren: () =>
          import('./request-details/request-details.module').then(m => m.RequestDetailsPageModule),
      },
      {
        path: 'request-update',
        loadChildren: () =>
          import('./request-update/request-update.module').then(m => m.RequestUpdatePageModule),
      },
    ]),
  ],
})
export class RequestsPageModule {}
