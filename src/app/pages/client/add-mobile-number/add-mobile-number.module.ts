import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { AddMobileNumberPage } from './add-mobile-number.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: AddMobileNumberPage }])] })
export class AddMobileNumberPageModule {}
