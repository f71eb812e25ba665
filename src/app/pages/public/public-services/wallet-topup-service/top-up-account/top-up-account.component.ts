import { booleanAttribute, Component, Input } from '@angular/core';
import type { PublicWalletTopupVM } from '@app/models/public-wallet-topup.model';
import { SharedModule } from '@app/shared.module';
import { accountTypes } from '../account-types';

/** Whose wallet gets the money, as far as that is known to somebody who isn't signed in. */
@Component({
  selector: 'app-top-up-account',
  templateUrl: './top-up-account.component.html',
  styles: ':host { display: block; margin-block-end: 16px; }',
  imports: [SharedModule],
})
export class TopUpAccountComponent {
  @Input({ required: true }) account!: PublicWalletTopupVM;
  @Input({ transform: booleanAttribute }) withVehicle = false;

  readonly accountTypes = accountTypes;

  get plate(): string | undefined {
    const { plateSourceName, plateColor, plateNumber } = this.account;
    return plateNumber && [plateSourceName, plateColor, plateNumber].filter(Boolean).join(' ');
  }
}
