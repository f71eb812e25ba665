import { Component, inject } from '@angular/core';
import { tap } from 'rxjs';
import { environment } from '@environments/environment';
import type { Fine } from '@app/models/fine.model';
import type { Wallet } from '@app/models/wallet.model';
import { BaseComponent } from '@app/pages/base.component';
import { AuthenticationService } from '@app/services/core/authentication.service';
import { CacheService } from '@app/services/core/cache.service';
import { type PaymentOutcome, PaymentRunner } from '@app/services/core/payment-runner.service';
import { PaymentService } from '@app/services/payment.service';
import { WalletService } from '@app/services/wallet.service';
import { SharedModule } from '@app/shared.module';
import { amountDue } from '@app/utilities/amounts';
import { nameByLanguage } from '@app/utilities/name-by-language';

/** Tries a card payment from end to end, until the top-up page stands. */
@Component({
  selector: 'app-payment',
  templateUrl: './payment.page.html',
  imports: [SharedModule],
})
export class PaymentPage extends BaseComponent {
  private readonly walletService = inject(WalletService);
  private readonly paymentService = inject(PaymentService);
  private readonly cache = inject(CacheService);
  private readonly runner = inject(PaymentRunner);
  private readonly authentication = inject(AuthenticationService);

  wallets?: Wallet[];
  fines: Fine[] = [];
  amount?: number = 100;
  outcome?: PaymentOutcome;
  paying = false;
  readonly amountDue = amountDue;

  override ionViewWillEnter(): void {
    this.showAccount();
    super.ionViewWillEnter();
  }

  nameOf(wallet: Wallet): string {
    return nameByLanguage(this.currentLanguage, wallet.arabicName, wallet.englishName);
  }

  topUp({ token }: Wallet): void {
    const checkout = this.paymentService.topUp({ walletToken: token, amount: this.amount ?? 0 });
    const payment = this.runner.payByCard(checkout, environment.walletTopUpsuccesUrl, {
      isShown: () => this.isShown,
      settled: outcome => (this.outcome = outcome),
      steer: ({ how }) => {
        this.amount = how === 'paid' ? undefined : this.amount;
        this.showAccount();
      },
      recheck: () => this.walletService.getAll().pipe(tap(({ data }) => (this.wallets = data))),
    });
    this.send('paying', payment);
  }

  logout(): void {
    this.authentication.logout();
    location.assign('/');
  }

  private showAccount(): void {
    this.load('wallets', this.walletService.getAll(), wallets => (this.wallets = wallets));
    void this.cache.getUnpaidFines(true).then(fines => (this.fines = fines));
  }
}
