import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { LoginContactInfoPage } from './contact-info.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: LoginContactInfoPage }])] })
export class LoginContactInfoPageModule {}
