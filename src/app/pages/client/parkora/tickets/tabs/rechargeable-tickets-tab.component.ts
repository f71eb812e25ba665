import { Component, inject, Input } from '@angular/core';
import type { PDMFilter, PurchaseTicketHistory } from '@app/models/parking-ticket.model';
import type { WalletCard } from '@app/models/wallet-card.model';
import { ListPage } from '@app/pages/list-page';
import { ParkoraService } from '@app/services/parkora.service';
import type { Reply } from '@app/services/service-base';
import { SharedModule } from '@app/shared.module';
import { nameByLanguage } from '@app/utilities/name-by-language';
import { sameId } from '@app/utilities/replies';

/** What the parking cards have paid for at the machines. The page around the tab starts its loads. */
@Component({
  selector: 'app-rechargeable-tickets-tab',
  templateUrl: './rechargeable-tickets-tab.component.html',
  styleUrl: './tab.scss',
  imports: [SharedModule],
})
export class RechargeableTicketsTabComponent extends ListPage<
  PurchaseTicketHistory,
  PDMFilter,
  PurchaseTicketHistory[]
> {
  private readonly parkora = inject(ParkoraService);

  @Input({ required: true }) wallets: WalletCard[] = [];
  override readonly isWholeList = true;

  override getAll(): Reply<PurchaseTicketHistory[]> {
    const { cardNumbers = [], ...dates } = this.activeFilter.searchFilters;
    return this.parkora.getVirtualPermitPdmTransactions({ cardNumbers, ...dates });
  }

  cardName({ cardNumber }: PurchaseTicketHistory): string | undefined {
    const card = this.wallets.find(listed => sameId(listed.cardNumber, cardNumber));
    return card && nameByLanguage(this.currentLanguage, card.arabicCardName, card.englishCardName);
  }
}
