import { Component } from '@angular/core';
import { FormControl, Validators } from '@angular/forms';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { Steps } from '@app/enum/steps.enum';
import type { WalletCard } from '@app/models/wallet-card.model';
import { SharedModule } from '@app/shared.module';
import { CardFormPage } from '../card-form-page';
import { ParkingCardComponent } from '../parking-card/parking-card.component';

/** Gives a parking card another name, in both languages the same. */
@Component({
  selector: 'app-change-card-name',
  templateUrl: './change-card-name.page.html',
  imports: [ParkingCardComponent, SharedModule, StepFrameComponent],
})
export class ChangeCardNamePage extends CardFormPage {
  readonly card = this.needs<WalletCard>(Steps.WalletCard, 'client/wallet-card');

  readonly cardName = new FormControl('', { nonNullable: true, validators: Validators.required });

  changeCardName(): void {
    const { card } = this;
    if (!card || this.cardName.invalid) {
      return;
    }
    const name = this.cardName.value;
    const change = { cardId: card.id, englishCardName: name, arabicCardName: name };
    this.submit(
      {
        title: 'walletCard.changeCardName',
        question: 'walletCard.changeCardNameMessage',
        cardNumber: card.cardNumber,
        call: () => this.cards.changeCardName(change, ['change-card-name-id']),
        isMade: ({ englishCardName, arabicCardName }) => englishCardName === name && arabicCardName === name,
      },
      'walletCard.changeCardNameSuccess',
    );
  }
}
