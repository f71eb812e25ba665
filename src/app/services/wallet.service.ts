import { Injectable } from '@angular/core';
import type { InterceptorEnums } from '@app/enum/interceptor.enum';
import type { SearchCriteria } from '@app/models/search-criteria.model';
import type {
  AssignWallet,
  LastWalletCharge,
  NewWallet,
  Wallet,
  WalletChargeFilter,
} from '@app/models/wallet.model';
import { changes, shows } from '@app/utilities/news';
import { ServiceBase, type Reply } from './service-base';

@Injectable({ providedIn: 'root' })
export class WalletService extends ServiceBase {
  /** Disabled wallets included. */
  getAll(containerIds?: string[], flags?: InterceptorEnums[]): Reply<Wallet[]> {
    return shows(['wallets'], this.get('wallets', containerIds, flags));
  }

  getLastCharge(searchCriteria: SearchCriteria<WalletChargeFilter>): Reply<LastWalletCharge | null> {
    return this.post('wallet-last-charge', searchCriteria);
  }

  create(wallet: NewWallet, containerIds?: string[]): Reply {
    return changes(['wallets'], this.post('wallets-add', wallet, containerIds));
  }

  /** Takes the listed wallet with one thing changed: a name, or `isActive`. */
  edit(wallet: Wallet, containerIds?: string[]): Reply {
    return changes(['wallets', 'vehicles'], this.post('wallets-edit', wallet, containerIds));
  }

  assignToVehicle(assignment: AssignWallet, containerIds?: string[]): Reply {
    return changes(['vehicles'], this.post('vehicles-wallet-change', assignment, containerIds));
  }
}
