import { Component } from '@angular/core';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { WalletFieldComponent } from '@app/components/wallet-field/wallet-field.component';
import { Steps } from '@app/enum/steps.enum';
import type { WalletCard } from '@app/models/wallet-card.model';
import type { Wallet } from '@app/models/wallet.model';
import { SharedModule } from '@app/shared.module';
import { activeWallets } from '@app/utilities/wallets';
import { CardWalletFormPage } from '../card-form-page';
import { ParkingCardComponent } from '../parking-card/parking-card.component';

/** Links a parking card to another wallet. */
@Component({
  selector: 'app-change-card-wallet',
  templateUrl: './change-card-wallet.page.html',
  imports: [ParkingCardComponent, SharedModule, StepFrameComponent, WalletFieldComponent],
})
export class ChangeCardWalletPage extends CardWalletFormPage {
  readonly card = this.needs<WalletCard>(Steps.WalletCard, 'client/wallet-card');

  walletToken?: string;

  changeCardWallet(): void {
    const { card, walletToken } = this;
    if (!card || !walletToken) {
      return;
    }
    this.submit(
      {
        title: 'walletCard.changeCardWallet',
        question: 'walletCard.changeCardWalletMessage',
        cardNumber: card.cardNumber,
        call: () => this.cards.changeCardWallet({ cardId: card.id, walletToken }, ['change-card-wallet-id']),
        isMade: card => card.walletToken === walletToken,
      },
      'walletCard.changeCardWalletSuccess',
    );
  }

  /** All but the card's present one. */
  protected override useWallets(wallets: Wallet[]): void {
    const others = wallets.filter(({ token }) => token !== this.card?.walletToken);
    super.useWallets(others);
    // It may have been disabled since it was chosen.
    this.walletToken = activeWallets(others).find(({ token }) => token === this.walletToken)?.token;
  }
}
