import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { CompleteRegisterationPage } from './complete-registeration.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: CompleteRegisterationPage }])] })
export class CompleteRegisterationPageModule {}
