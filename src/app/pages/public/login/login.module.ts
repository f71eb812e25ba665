import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { LoginPage } from './login.page';

const routes: Routes = [
  { path: '', component: LoginPage },
  { path: 'code', redirectTo: '' },
];

/** Mounted with and without a provider's code in the address: what follows the sign-in stays below either. */
@NgModule({ imports: [RouterModule.forChild(routes)] })
export class LoginPageModule {}
