import { Directive, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import type { Wallet } from '@app/models/wallet.model';
import { BaseComponent } from '@app/pages/base.component';
import { type ListState, stateAfter } from '@app/services/calls/outcome';
import { MessagesService } from '@app/services/core/messages.service';
import { WalletCardService } from '@app/services/wallet-card.service';
import { WalletService } from '@app/services/wallet.service';
import { goBack } from '@app/utilities/go-back';
import { type CardChange, CardChangesService } from './card-changes.service';

/** A form about one parking card: it asks, sends, and goes one step back. */
@Directive()
export abstract class CardFormPage extends BaseComponent {
  protected readonly cards = inject(WalletCardService);
  private readonly changes = inject(CardChangesService);
  private readonly messages = inject(MessagesService);
  private readonly navigation = inject(NavController);

  isRequestSent = false;

  protected submit(change: CardChange, success: string): void {
    this.send('isRequestSent', this.changes.afterYes(change), {
      done: () => void this.messages.showSuccessToast(success),
      steer: () => void goBack(this.navigation),
    });
  }
}

/** One that links the card to a wallet. */
@Directive()
export abstract class CardWalletFormPage extends CardFormPage {
  private readonly walletService = inject(WalletService);

  wallets?: Wallet[];
  state: ListState = 'none';

  override ionViewWillEnter(): void {
    this.getWallets();
    super.ionViewWillEnter();
  }

  protected useWallets(wallets: Wallet[]): void {
    this.wallets = wallets;
  }

  private getWallets(): void {
    this.load(
      'wallets',
      () => {
        this.state = 'loading';
        return this.walletService.getAll();
      },
      wallets => this.useWallets(wallets),
      { isFailureShown: () => !this.wallets, ended: how => (this.state = stateAfter(how)) },
    );
  }
}
