import { Component, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { DateFieldComponent } from '@app/components/date-field/date-field.component';
import { GuidanceComponent } from '@app/components/guidance/guidance.component';
import { ContentType } from '@app/enum/content.enum';
import { Steps } from '@app/enum/steps.enum';
import type { Paged, ReplyEnvelope } from '@app/models/reply-envelope.model';
import type { WalletCard, WalletCardFilter } from '@app/models/wallet-card.model';
import type { Wallet } from '@app/models/wallet.model';
import { ListPage } from '@app/pages/list-page';
import { MessagesService } from '@app/services/core/messages.service';
import { OverlayService, type SheetAction } from '@app/services/core/overlay.service';
import { StepperService } from '@app/services/core/stepper.service';
import type { Reply } from '@app/services/service-base';
import { WalletCardService } from '@app/services/wallet-card.service';
import { WalletService } from '@app/services/wallet.service';
import { SharedModule } from '@app/shared.module';
import { lastMonth } from '@app/utilities/dates';
import { sameId } from '@app/utilities/replies';
import { CardChangesService } from './card-changes.service';
import { withDisplayFields } from './card-display';
import { ParkingCardComponent } from './parking-card/parking-card.component';

type CardAction = 'switch' | 'change-card-wallet' | 'change-card-name';

/** The rechargeable cards that pay at the parking machines. */
@Component({
  selector: 'app-wallet-card',
  templateUrl: './wallet-card.page.html',
  imports: [DateFieldComponent, GuidanceComponent, ParkingCardComponent, SharedModule],
})
export class WalletCardPage extends ListPage<WalletCard, WalletCardFilter> {
  private readonly cards = inject(WalletCardService);
  private readonly changes = inject(CardChangesService);
  private readonly walletService = inject(WalletService);
  private readonly overlays = inject(OverlayService);
  private readonly messages = inject(MessagesService);
  private readonly stepper = inject(StepperService);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);

  override customBackUrl = 'client/home';
  readonly guidanceCode = ContentType.RechargeableCards;
  readonly cardsStatus = [
    { text: 'general.all', value: null },
    { text: 'walletCard.active', value: true },
    { text: 'walletCard.inActive', value: false },
  ];
  /** Disabled ones, too: a card may be linked to one. */
  wallets: Wallet[] = [];
  isSwitching = false;

  override ngOnInit(): void {
    this.proposeDates();
    super.ngOnInit();
  }

  override ionViewWillEnter(): void {
    this.load('wallets', this.walletService.getAll(), wallets => (this.wallets = wallets));
    super.ionViewWillEnter();
  }

  override getAll(): Reply<Paged<WalletCard>> {
    return this.cards.searchWalletCards(this.activeFilter);
  }

  override getItemsFromResult(reply: ReplyEnvelope<Paged<WalletCard>>): WalletCard[] {
    return super.getItemsFromResult(reply).map(withDisplayFields);
  }

  override clearFilters(): void {
    super.clearFilters();
    this.proposeDates();
  }

  addNewCard(): void {
    this.open('add-wallet-card');
  }

  async selectAction(card: WalletCard): Promise<void> {
    const actions: SheetAction<CardAction>[] = [
      {
        action: 'switch',
        text: card.isActive ? 'walletCard.deactivate' : 'walletCard.activate',
        icon: card.isActive ? 'lock-closed-outline' : 'lock-open-outline',
      },
      { action: 'change-card-wallet', text: 'walletCard.changeCardWallet', icon: 'wallet-outline' },
      { action: 'change-card-name', text: 'walletCard.changeCardName', icon: 'create-outline' },
    ];
    // The marks around the number keep the order of its groups in Arabic.
    const action = await this.overlays.openActions(`\u2066${card.cardNumberWithSpace}\u2069`, actions);
    if (action === 'switch') {
      this.changeActivation(card);
    } else if (action) {
      this.stepper.set(Steps.WalletCard, card);
      this.open(action);
    }
  }

  private changeActivation(card: WalletCard): void {
    const isActive = !card.isActive;
    const [title, question, success] = isActive
      ? ['walletCard.activate', 'walletCard.activateCardMessage', 'walletCard.activateSuccessMessage']
      : ['walletCard.deactivate', 'walletCard.deactivateCardMessage', 'walletCard.deactivateSuccessMessage'];
    const call = this.changes.afterYes({
      title,
      question,
      cardNumber: card.cardNumber,
      call: () => this.cards.changeActivation({ ...card, isActive }, [`parking-card-${card.id}`]),
      isMade: changed => changed.isActive === isActive,
    });
    this.send('isSwitching', call, {
      done: () => {
        this.entities = this.entities?.map(other =>
          sameId(other.id, card.id) ? { ...other, isActive } : other,
        );
        void this.messages.showSuccessToast(success);
      },
    });
  }

  /** In the panel only: the list shows all cards until the user searches. */
  private proposeDates(): void {
    Object.assign(this.filter.searchFilters, lastMonth());
  }

  private open(page: string): void {
    void this.router.navigate([page], { relativeTo: this.route });
  }
}
