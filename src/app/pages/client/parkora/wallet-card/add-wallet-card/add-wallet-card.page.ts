import { Component, inject } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import { MaskitoDirective } from '@maskito/angular';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { WalletFieldComponent } from '@app/components/wallet-field/wallet-field.component';
import type { AddWalletCardDto } from '@app/models/wallet-card.model';
import type { Wallet } from '@app/models/wallet.model';
import { SharedModule } from '@app/shared.module';
import { digitMask, innerInput } from '@app/utilities/digit-mask';
import { activeWallets } from '@app/utilities/wallets';
import { CardWalletFormPage } from '../card-form-page';

const numberFormat = '0000-0000-0000-0000';
const codeFormat = '000';
const yearsAhead = 20;

/** Adds a rechargeable parking card. An address may name the wallet to link. */
@Component({
  selector: 'app-add-wallet-card',
  templateUrl: './add-wallet-card.page.html',
  styleUrl: './add-wallet-card.page.scss',
  imports: [MaskitoDirective, SharedModule, StepFrameComponent, WalletFieldComponent],
})
export class AddWalletCardPage extends CardWalletFormPage {
  private proposedToken = inject(ActivatedRoute).snapshot.paramMap.get('token');

  readonly numberFormat = numberFormat;
  readonly numberMask = digitMask(numberFormat);
  readonly codeMask = digitMask(codeFormat);
  readonly innerInput = innerInput;
  readonly months = Array.from({ length: 12 }, (_, index) => index + 1);
  readonly years = Array.from({ length: yearsAhead + 1 }, (_, index) => new Date().getFullYear() + index);
  readonly cardFormGroup = new FormGroup({
    cardNumber: digits(numberFormat),
    month: new FormControl<number | null>(null, Validators.required),
    year: new FormControl<number | null>(null, Validators.required),
    cvc: digits(codeFormat),
    token: new FormControl<string | null>(null, Validators.required),
    cardName: new FormControl('', { nonNullable: true, validators: Validators.required }),
  });

  addNewCard(): void {
    const card = this.card;
    if (card) {
      this.submit(
        {
          title: 'walletCard.addWalletCardTitle',
          question: 'walletCard.addWalletCardMessage',
          cardNumber: card.cardNumber,
          call: () => this.cards.create(card, ['add-parkora-card-id']),
          isMade: () => true,
        },
        'walletCard.addWalletCardSuccess',
      );
    }
  }

  protected override useWallets(wallets: Wallet[]): void {
    super.useWallets(wallets);
    const { token } = this.cardFormGroup.controls;
    const chosen = token.value ?? this.proposedToken;
    const isOffered = activeWallets(wallets).some(wallet => wallet.token === chosen);
    // Nobody links a card to a wallet that the field doesn't show.
    token.setValue(isOffered ? chosen : null);
    this.proposedToken = null;
  }

  private get card(): AddWalletCardDto | undefined {
    const { cardNumber, month, year, cvc, token, cardName } = this.cardFormGroup.getRawValue();
    if (this.cardFormGroup.invalid || !month || !year || !token) {
      return undefined;
    }
    return {
      cardNumberMask: cardNumber,
      cardNumber: cardNumber.replaceAll('-', ''),
      month,
      year,
      expiryDate: new Date(year, month - 1).toISOString(),
      cvc,
      token,
      englishCardName: cardName,
      arabicCardName: cardName,
    };
  }
}

function digits({ length }: string): FormControl<string> {
  const validators = [Validators.required, Validators.minLength(length), Validators.maxLength(length)];
  return new FormControl('', { nonNullable: true, validators });
}
