import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { features } from '../../features';
import { TicketsPage } from './tickets.page';

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: TicketsPage },
      { path: 'pay-ticket-details', loadChildren: features.payTicketDetails },
    ]),
  ],
})
export class TicketsPageModule {}
