import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { NotAvailablePage } from './not-available.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '**', component: NotAvailablePage }])] })
export class NotAvailablePageModule {}
