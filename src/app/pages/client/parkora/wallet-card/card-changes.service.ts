import { inject, Injectable } from '@angular/core';
import { map } from 'rxjs';
import type { WalletCard } from '@app/models/wallet-card.model';
import { orFound } from '@app/services/calls/lost-answers';
import { MessagesService } from '@app/services/core/messages.service';
import type { Reply } from '@app/services/service-base';
import { WalletCardService } from '@app/services/wallet-card.service';

export interface CardChange {
  title: string;
  question: string;
  cardNumber: string;
  call(): Reply;
  /** Whether the card shows the change, as it is read when the answer got lost. */
  isMade(card: WalletCard): boolean;
}

/** Asks, then changes a parking card. A call for `send`. */
@Injectable({ providedIn: 'root' })
export class CardChangesService {
  private readonly cards = inject(WalletCardService);
  private readonly messages = inject(MessagesService);

  afterYes({ title, question, cardNumber, call, isMade }: CardChange): Reply {
    return this.messages.afterYes(title, question, () =>
      call().pipe(
        orFound<unknown>(() =>
          this.cards.findByNumber(cardNumber).pipe(map(card => (card && isMade(card) ? card : undefined))),
        ),
      ),
    );
  }
}
