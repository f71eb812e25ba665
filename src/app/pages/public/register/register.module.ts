import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { notAvailable } from '../not-available/not-available.page';

@NgModule({ imports: [RouterModule.forChild(notAvailable('register.register'))] })
export class RegisterPageModule {}
