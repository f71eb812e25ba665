import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { SecondaryAuthenticationPage } from './secondary-authentication.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: SecondaryAuthenticationPage }])] })
export class SecondaryAuthenticationPageModule {}
