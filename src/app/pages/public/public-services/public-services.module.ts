import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { PublicServicesPage } from './public-services.page';

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: PublicServicesPage },
      {
        path: 'wallet-topup-service',
        loadChildren: () =>
          import('./wallet-topup-service/wallet-topup-service.module').then(
            m => m.WalletTopupServicePageModule,
          ),
      },
    ]),
  ],
})
export class PublicServicesPageModule {}
