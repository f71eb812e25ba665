import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { RequestDetailsPage } from './request-details.page';

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: RequestDetailsPage },
      {
        path: 'request-update',
        loadChildren: () =>
          import('../request-update/request-update.module').then(m => m.RequestUpdatePageModule),
      },
      {
        path: 'request-officer-notes/:ticketId',
        loadChildren: () =>
          import('../request-officer-notes/request-officer-notes.module').then(
            m => m.RequestOfficerNotesPageModule,
          ),
      },
    ]),
  ],
})
export class RequestDetailsPageModule {}
