/*
 * Routes the empty path to the profile page and the four paths below it to loaders from the
 * features table, which bring in their code only when visited.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { features } from '../features';
import { ProfilePage } from './profile.page';

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: ProfilePage },
      { path: 'change-password', loadChildren: features.changePassword },
      { path: 'add-mobile-number', loadChildren: features.addMobileNumber },
      { path: 'traffic-number', loadChildren: features.addTrafficNumber },
      { path: 'close-account', loadChildren: features.closeAccount },
    ]),
  ],
})
export class ProfilePageModule {}
