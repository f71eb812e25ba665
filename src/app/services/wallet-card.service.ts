import { Injectable } from '@angular/core';
import { map, type Observable } from 'rxjs';
import type { Paged } from '@app/models/reply-envelope.model';
import { SearchCriteria } from '@app/models/search-criteria.model';
import type {
  AddWalletCardDto,
  ChangeCardNameDto,
  ChangeCardWalletDto,
  WalletCard,
  WalletCardFilter,
} from '@app/models/wallet-card.model';
import { changes, shows } from '@app/services/calls/news';
import { asPage, ServiceBase, type Reply } from './service-base';

/** Rechargeable parking cards. */
@Injectable({ providedIn: 'root' })
export class WalletCardService extends ServiceBase {
  searchWalletCards(
    searchCriteria: SearchCriteria<WalletCardFilter>,
    containerIds?: string[],
  ): Reply<Paged<WalletCard>> {
    return shows(['cards'], asPage(this.post('wallet-card', searchCriteria, containerIds)));
  }

  findByNumber(cardNumber: string): Observable<WalletCard | undefined> {
    return this.searchWalletCards(new SearchCriteria({ cardNumber })).pipe(
      map(({ data }) => data?.items.find(card => card.cardNumber === cardNumber)),
    );
  }

  create(card: AddWalletCardDto, containerIds?: string[]): Reply {
    return changes(['cards'], this.post('wallet-card/add', card, containerIds));
  }

  /** Takes the listed card with `isActive` set to the new state. */
  changeActivation(card: WalletCard, containerIds?: string[]): Reply {
    return changes(['cards'], this.post('wallet-card/change-activation', card, containerIds));
  }

  changeCardWallet(change: ChangeCardWalletDto, containerIds?: string[]): Reply {
    return changes(['cards'], this.post('wallet-card/change-wallet-card', change, containerIds));
  }

  changeCardName(change: ChangeCardNameDto, containerIds?: string[]): Reply {
    return changes(['cards'], this.post('wallet-card/change-card-name', change, containerIds));
  }
}
