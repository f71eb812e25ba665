import { booleanAttribute, Component, EventEmitter, inject, Input, Output } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { WalletCard } from '@app/models/wallet-card.model';
import { SharedModule } from '@app/shared.module';
import { nameByLanguage } from '@app/utilities/name-by-language';

/** Draws a rechargeable parking card; a card that is switched off is grey. */
@Component({
  selector: 'app-parking-card',
  templateUrl: './parking-card.component.html',
  styleUrl: './parking-card.component.scss',
  imports: [SharedModule],
})
export class ParkingCardComponent {
  private readonly translate = inject(TranslateService);

  @Input({ required: true }) card!: WalletCard;
  /** All that the card's owner may want to know, and a button that emits `actionsAsked`. */
  @Input({ transform: booleanAttribute }) showsDetails = false;
  @Output() readonly actionsAsked = new EventEmitter<void>();

  get name(): string {
    return this.byLanguage(this.card.arabicCardName, this.card.englishCardName);
  }

  get walletName(): string {
    return this.byLanguage(this.card.arabicWalletName, this.card.englishWalletName);
  }

  private byLanguage(arabicName: string, englishName: string): string {
    return nameByLanguage(this.translate.getCurrentLang() ?? '', arabicName, englishName);
  }
}
