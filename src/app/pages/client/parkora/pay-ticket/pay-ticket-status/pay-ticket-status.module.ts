/*
 * Makes the receipt the page at the empty path of its lazily loaded route.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { PayTicketStatusPage } from './pay-ticket-status.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: PayTicketStatusPage }])] })
export class PayTicketStatusPageModule {}
