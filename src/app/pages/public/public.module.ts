import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { features } from '../client/features';
import { LoginPageModule } from './login/login.module';
import { RegisterLayoutPage } from './register-layout/register-layout.page';

const signIn = () => LoginPageModule;

const routes: Routes = [
  {
    path: '',
    component: RegisterLayoutPage,
    children: [
      { path: '', pathMatch: 'full', redirectTo: 'login' },
      { path: 'login/code/:code', loadChildren: signIn },
      { path: 'login', loadChildren: signIn },
      {
        path: 'register',
        loadChildren: () => import('./register/register.module').then(m => m.RegisterPageModule),
      },
      {
        path: 'forget-password',
        loadChildren: () =>
          import('./forget-password/forget-password.module').then(m => m.ForgetPasswordPageModule),
      },
      { path: 'faq', loadChildren: features.faq },
      { path: 'help-videos', loadChildren: features.helpVideos },
      { path: 'rules-regulations', loadChildren: features.rulesRegulations },
    ],
  },
  // Beside the shell: the public services are shown without its tour.
  {
    path: 'public-services',
    loadChildren: features.publicServices,
  },
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class PublicModule {}
