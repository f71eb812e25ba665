import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { ValidEidGuard } from '@app/guards/valid-eid.guard';
import { features } from './features';
import { LayoutPage } from './layout/layout.page';

@NgModule({
  imports: [
    RouterModule.forChild([
      {
        path: '',
        component: LayoutPage,
        children: [
          { path: '', pathMatch: 'full', redirectTo: 'home' },
          { path: 'home', loadChildren: features.home },
          { path: 'transactions', loadChildren: features.transactions },
          { path: 'fines', loadChildren: features.fines },
          { path: 'walletsUnpaid', loadChildren: features.totalUnpaidTransactions },
          { path: 'notifications', loadChildren: features.notifications },
          { path: 'add-traffic-number', loadChildren: features.addTrafficNumber },
          { path: 'submit-request', loadChildren: features.submitRequest },
          { path: 'payments', loadChildren: features.payments },
          { path: 'settings', loadChildren: features.settings },
          { path: 'wallets', loadChildren: features.wallets },
          { path: 'profile', loadChildren: features.profile },
          { path: 'vehicles', loadChildren: features.vehicles },
          { path: 'requests', loadChildren: features.requests },
          { path: 'rules-regulations', loadChildren: features.rulesRegulations },
          { path: 'faq', loadChildren: features.faq },
          { path: 'help-center', loadChildren: features.helpCenter },
          { path: 'help-videos', loadChildren: features.helpVideos },
          { path: 'all-vehicles-registeration', loadChildren: features.registerAllVehicles },
          { path: 'all-permits', canActivate: [ValidEidGuard], loadChildren: features.permits },
          {
            path: 'issue-parking-permit',
            canActivate: [ValidEidGuard],
            loadChildren: features.issueParkingPermit,
          },
          {
            path: 'issue-limited-term-permit',
            canActivate: [ValidEidGuard],
            loadChildren: features.issueLimitedTermPermit,
          },
          { path: 'wallet-card', loadChildren: features.walletCard },
          { path: 'pay-ticket-details', loadChildren: features.payTicketDetails },
          { path: 'publicServices', loadChildren: features.publicServices },
          { path: 'tickets', loadChildren: features.tickets },
          { path: 'roadService', loadChildren: features.roadServicePatrol },
          { path: 'vehicleObstruction', loadChildren: features.vehicleObstructionReport },
        ],
      },
    ]),
  ],
})
export class ClientModule {}
