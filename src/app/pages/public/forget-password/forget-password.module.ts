import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { ForgetPasswordPage } from './forget-password.page';

const routes: Routes = [
  { path: '', component: ForgetPasswordPage },
  {
    path: 'forget-password-status',
    loadChildren: () =>
      import('./forget-password-status/forget-password-status.module').then(
        m => m.ForgetPasswordSuccessPageModule,
      ),
  },
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class ForgetPasswordPageModule {}
