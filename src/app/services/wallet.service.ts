import { inject, Injectable } from '@angular/core';
import { map, of, switchMap } from 'rxjs';
import type { InterceptorEnums } from '@app/enum/interceptor.enum';
import type { SearchCriteria } from '@app/models/search-criteria.model';
import type {
  AssignWallet,
  LastWalletCharge,
  NewWallet,
  Wallet,
  WalletChargeFilter,
} from '@app/models/wallet.model';
import { beforeSending, orFound } from '@app/services/calls/lost-answers';
import { changes, shows } from '@app/services/calls/news';
import { sameId } from '@app/utilities/replies';
import { AuthenticationService } from './core/authentication.service';
import { asList, ServiceBase, type Reply } from './service-base';

@Injectable({ providedIn: 'root' })
export class WalletService extends ServiceBase {
  private readonly authentication = inject(AuthenticationService);

  /** Disabled wallets included. */
  getAll(containerIds?: string[], flags?: InterceptorEnums[]): Reply<Wallet[]> {
    return shows(['wallets'], asList(this.get('wallets', containerIds, flags)));
  }

  getLastCharge(searchCriteria: SearchCriteria<WalletChargeFilter>): Reply<LastWalletCharge | null> {
    return this.post('wallet-last-charge', searchCriteria);
  }

  create(wallet: NewWallet, containerIds?: string[]): Reply {
    return changes(['wallets'], this.post('wallets-add', wallet, containerIds));
  }

  /** Takes the whole record. `change` makes sure that it is an up-to-date one. */
  edit(wallet: Wallet, containerIds?: string[]): Reply {
    return changes(['wallets', 'vehicles'], this.post('wallets-edit', wallet, containerIds));
  }

  /** Gives a wallet another name or `isActive`. What another page or phone has changed meanwhile stays. */
  change({ code }: Wallet, change: Partial<Wallet>): Reply {
    const isMeant = (wallet: Wallet) => sameId(wallet.code, code);
    const parts = Object.keys(change) as (keyof Wallet)[];
    const isMade = (wallet: Wallet) => parts.every(part => wallet[part] === change[part]);
    return this.getAll().pipe(
      beforeSending(this.authentication.signedOut),
      switchMap((reply): Reply => {
        const wallet = reply.isSuccess && reply.data.find(isMeant);
        return wallet ? this.edit({ ...wallet, ...change }) : of({ ...reply, isSuccess: false });
      }),
      orFound<unknown>(() =>
        this.getAll().pipe(map(({ data }) => data.find(wallet => isMeant(wallet) && isMade(wallet)))),
      ),
    );
  }

  assignToVehicle(assignment: AssignWallet, containerIds?: string[]): Reply {
    return changes(['vehicles'], this.post('vehicles-wallet-change', assignment, containerIds));
  }
}
