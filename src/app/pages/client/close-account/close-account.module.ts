import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { CloseAccountPage } from './close-account.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: CloseAccountPage }])] })
export class CloseAccountPageModule {}
