import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { ForgetPasswordSuccessPage } from './forget-password-status.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: ForgetPasswordSuccessPage }])] })
export class ForgetPasswordSuccessPageModule {}
