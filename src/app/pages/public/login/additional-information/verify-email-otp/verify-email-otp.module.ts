import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { LoginVerifyEmailOtpPage } from './verify-email-otp.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: LoginVerifyEmailOtpPage }])] })
export class VerifyEmailOtpPageModule {}
