import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { ContactInfoPage } from './contact-info.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: ContactInfoPage }])] })
export class ContactInfoPageModule {}
