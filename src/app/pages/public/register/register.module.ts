import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { RegisterPage } from './register.page';

const routes: Routes = [
  { path: '', component: RegisterPage },
  {
    path: 'verify-email-otp',
    loadChildren: () =>
      import('./verify-email-otp/verify-email-otp.module').then(m => m.VerifyEmailOtpPageModule),
  },
  {
    path: 'verify-email-otp/traffic-profile',
    loadChildren: () =>
      import('./traffic-profile/traffic-profile.module').then(m => m.TrafficProfilePageModule),
  },
  {
    path: 'verify-email-otp/traffic-profile/contact-info',
    loadChildren: () => import('./contact-info/contact-info.module').then(m => m.ContactInfoPageModule),
  },
  {
    path: 'verify-email-otp/traffic-profile/contact-info/otp-verification',
    loadChildren: () =>
      import('./otp-verification/otp-verification.module').then(m => m.OtpVerificationPageModule),
  },
  {
    path: 'verify-email-otp/traffic-profile/contact-info/otp-verification/profile',
    loadChildren: () => import('./profile/profile.module').then(m => m.ProfilePageModule),
  },
  {
    path: 'verify-email-otp/traffic-profile/contact-info/otp-verification/profile/vehicleRegisteration',
    loadChildren: () =>
      import('./complete-registeration/complete-registeration.module').then(
        m => m.CompleteRegisterationPageModule,
      ),
  },
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class RegisterPageModule {}
