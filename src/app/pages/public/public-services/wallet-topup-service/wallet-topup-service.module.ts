import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { WalletTopupServicePage } from './wallet-topup-service.page';

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: WalletTopupServicePage },
      {
        path: 'vehicle-identification',
        loadChildren: () =>
          import('./vehicle-identification/vehicle-identification.module').then(
            m => m.VehicleIdentificationPageModule,
          ),
      },
    ]),
  ],
})
export class WalletTopupServicePageModule {}
