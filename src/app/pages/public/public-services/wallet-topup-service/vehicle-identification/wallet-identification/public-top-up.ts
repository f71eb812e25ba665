import { Directive, inject } from '@angular/core';
import { Steps } from '@app/enum/steps.enum';
import type { Wallet } from '@app/models/wallet.model';
import { TopUpPage } from '@app/pages/top-up-page';
import type { PaymentOutcome } from '@app/services/core/payment-runner.service';
import { PublicService } from '@app/services/public.service';
import { nameByLanguage } from '@app/utilities/name-by-language';

/** All that is told of a wallet to somebody who isn't signed in. */
export type PublicWallet = Pick<Wallet, 'token' | 'arabicName' | 'englishName'>;

/** Pays for a wallet that may be anybody's. */
@Directive()
export abstract class PublicTopUp extends TopUpPage {
  private readonly publicService = inject(PublicService);

  nameOf({ arabicName, englishName }: PublicWallet): string {
    return nameByLanguage(this.currentLanguage, arabicName, englishName);
  }

  protected payFor(walletToken: string, amount: number, reCaptchaToken?: string): void {
    const redirectSubURL = this.returnAddress;
    // Nobody who isn't signed in can look whether it went through.
    const purchase = {
      things: [`wallet ${walletToken}`],
      isRepeatable: true,
      unconfirmed: this.authentication.isAuthenticated() ? undefined : 'publicServices.unconfirmed',
    };
    this.payByCard(
      purchase,
      this.publicService.topUp({ amount, walletToken, redirectSubURL, reCaptchaToken }),
    );
  }

  protected override keep({ how, reference, result }: PaymentOutcome): void {
    if (how !== 'unknown') {
      this.stepper.set(Steps.TransactionNumber, reference);
      this.stepper.set(Steps.TXNReferanceNumber, how === 'paid' ? result?.txnRef : undefined);
    }
  }
}
