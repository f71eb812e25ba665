import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { LoginPage } from './login.page';

const routes: Routes = [
  { path: '', component: LoginPage },
  { path: 'code', redirectTo: '' },
  {
    path: 'secondary-authentication',
    loadChildren: () =>
      import('./secondary-authentication/secondary-authentication.module').then(
        m => m.SecondaryAuthenticationPageModule,
      ),
  },
  {
    path: 'additional-information',
    loadChildren: () =>
      import('./additional-information/additional-information.module').then(
        m => m.LoginAdditionalInformatinPageModule,
      ),
  },
  {
    path: 'additional-information/verify-email-otp',
    loadChildren: () =>
      import('./additional-information/verify-email-otp/verify-email-otp.module').then(
        m => m.VerifyEmailOtpPageModule,
      ),
  },
  {
    path: 'additional-information/verify-email-otp/contact-info',
    loadChildren: () =>
      import('./additional-information/contact-info/contact-info.module').then(
        m => m.LoginContactInfoPageModule,
      ),
  },
  {
    path: 'additional-information/verify-email-otp/contact-info/otp-verification',
    loadChildren: () =>
      import('./additional-information/otp-verification/otp-verification.module').then(
        m => m.LoginOtpVerificationPageModule,
      ),
  },
  {
    path: 'additional-information/verify-email-otp/contact-info/otp-verification/set-password',
    loadChildren: () =>
      import('./additional-information/set-password/set-password.module').then(
        m => m.LoginSetPasswordPageModule,
      ),
  },
  {
    path: 'additional-information/verify-email-otp/contact-info/otp-verification/set-password/vehicleRegisteration',
    loadChildren: () =>
      import('../register/complete-registeration/complete-registeration.module').then(
        m => m.CompleteRegisterationPageModule,
      ),
  },
];

/** Mounted with and without a provider's code in the address: what follows the sign-in stays below either. */
@NgModule({ imports: [RouterModule.forChild(routes)] })
export class LoginPageModule {}
