import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { LoginOtpVerificationPage } from './otp-verification.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: LoginOtpVerificationPage }])] })
export class LoginOtpVerificationPageModule {}
