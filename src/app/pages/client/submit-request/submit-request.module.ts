import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { SubmitRequestPage } from './submit-request.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: SubmitRequestPage }])] })
export class SubmitRequestPageModule {}
