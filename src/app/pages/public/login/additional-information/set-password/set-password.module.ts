import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { LoginSetPasswordPage } from './set-password.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: LoginSetPasswordPage }])] })
export class LoginSetPasswordPageModule {}
