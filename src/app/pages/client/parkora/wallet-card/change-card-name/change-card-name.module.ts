import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { ChangeCardNamePage } from './change-card-name.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: ChangeCardNamePage }])] })
export class ChangeCardNamePageModule {}
