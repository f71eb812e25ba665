import { Component, inject } from '@angular/core';
import { tap } from 'rxjs';
import { AmountEntryComponent } from '@app/components/amount-entry/amount-entry.component';
import { WalletComponent } from '@app/components/wallet/wallet.component';
import { Steps } from '@app/enum/steps.enum';
import type { Wallet } from '@app/models/wallet.model';
import { TopUpPage } from '@app/pages/top-up-page';
import type { PaymentOutcome } from '@app/services/core/payment-runner.service';
import { PaymentService } from '@app/services/payment.service';
import { PurchasesService } from '@app/services/purchases.service';
import type { Reply } from '@app/services/service-base';
import { WalletService } from '@app/services/wallet.service';
import { SharedModule } from '@app/shared.module';
import { sameId } from '@app/utilities/replies';

/** What a page that leads here because of unpaid crossings tells of them. */
interface UnpaidTransactions {
  showUnPaidTransactions: boolean;
  totalUnPaidTransactions: number;
}

/** Tops up one of the user's wallets by card. */
@Component({
  selector: 'app-wallet-top-up',
  templateUrl: './wallet-top-up.page.html',
  styleUrl: './wallet-top-up.page.scss',
  imports: [AmountEntryComponent, SharedModule, WalletComponent],
})
export class WalletTopUpPage extends TopUpPage {
  private readonly walletService = inject(WalletService);
  private readonly paymentService = inject(PaymentService);
  private readonly purchases = inject(PurchasesService);

  readonly isFromTransaction = this.router.url.includes('transactions');
  // What is handed over is taken at once: at the next entry it may belong to another wallet.
  readonly unpaid = this.stepper.get<UnpaidTransactions>(Steps.WalletsUnpaidTransactions);
  private readonly routeCode = this.route.snapshot.paramMap.get('code');
  wallet = this.routeCode ? undefined : this.stepper.get<Wallet>(Steps.TopupWallet);
  // Known also after a list that lacked the wallet.
  private readonly code = this.routeCode ?? this.wallet?.code;
  isReadingWallet = false;
  private wasEntered = false;

  override ngOnInit(): void {
    this.stepper.set(Steps.WalletsUnpaidTransactions);
    super.ngOnInit();
  }

  topUp(amount: number): void {
    if (this.wallet?.token) {
      const request = { amount, walletToken: this.wallet.token };
      this.payByCard(this.purchases.topUp(request), this.paymentService.topUp(request));
    } else if (this.code) {
      this.findWallet(() => this.topUp(amount));
    } else {
      this.tellNotFound();
    }
  }

  protected override keep({ how, reference }: PaymentOutcome): void {
    this.stepper.set(Steps.TransactionNumber, how === 'paid' ? reference : undefined);
    if (how === 'unknown') {
      this.showBalance();
    }
  }

  /** A wallet that was handed over is only a beginning: a payment may have ended elsewhere, or a moment ago. */
  override ionViewWillEnter(): void {
    if (this.code) {
      this.showBalance();
    }
    this.wasEntered = true;
    super.ionViewWillEnter();
  }

  private showBalance(): void {
    this.load(
      'wallets',
      () => {
        this.isReadingWallet = !this.wallet;
        return this.readWallets();
      },
      () => this.wallet ?? this.tellNotFound(),
      {
        // Whoever has just opened the page sees the wallet, and waits for nothing.
        isUnasked: !this.wasEntered && !!this.wallet,
        ended: () => (this.isReadingWallet = false),
      },
    );
  }

  /** The user waits for it, so that a failure is told. */
  private findWallet(found: () => void): void {
    this.send('isReadingWallet', this.readWallets(), {
      // No `steer`: the next entry must not begin a payment by itself.
      done: () => this.whenShown(() => (this.wallet?.token ? found() : this.tellNotFound())),
    });
  }

  private readWallets(): Reply<Wallet[]> {
    return this.walletService.getAll().pipe(
      tap(reply => {
        if (reply.isSuccess) {
          this.wallet = reply.data.find(({ code }) => sameId(code, this.code));
        }
      }),
    );
  }

  private tellNotFound(): void {
    void this.messages.showErrorToast('errors.walletNotFound');
  }
}
