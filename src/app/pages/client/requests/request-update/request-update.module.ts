import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { RequestUpdatePage } from './request-update.page';

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: RequestUpdatePage },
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
export class RequestUpdatePageModule {}
