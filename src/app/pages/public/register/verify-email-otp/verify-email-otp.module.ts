import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { VerifyEmailOtpPage } from './verify-email-otp.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: VerifyEmailOtpPage }])] })
export class VerifyEmailOtpPageModule {}
