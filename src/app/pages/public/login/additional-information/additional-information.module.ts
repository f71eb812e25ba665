import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { LoginAdditionalInformatinPage } from './additional-information.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: LoginAdditionalInformatinPage }])] })
export class LoginAdditionalInformatinPageModule {}
