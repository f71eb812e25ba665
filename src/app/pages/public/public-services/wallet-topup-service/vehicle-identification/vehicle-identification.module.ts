import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { VehicleIdentificationPage } from './vehicle-identification.page';

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: VehicleIdentificationPage },
      {
        path: 'wallet-identification',
        loadChildren: () =>
          import('./wallet-identification/wallet-identification.module').then(
            m => m.WalletIdentificationPageModule,
          ),
      },
    ]),
  ],
})
export class VehicleIdentificationPageModule {}
