import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { RequestOfficerNotesPage } from './request-officer-notes.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: RequestOfficerNotesPage }])] })
export class RequestOfficerNotesPageModule {}
