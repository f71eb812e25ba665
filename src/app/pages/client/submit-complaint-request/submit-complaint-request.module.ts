/*
 * Route module that puts the complaint form at its empty child path.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { SubmitComplaintRequestComponent } from './submit-complaint-request.component';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: SubmitComplaintRequestComponent }])] })
export class SubmitComplaintRequestModule {}
