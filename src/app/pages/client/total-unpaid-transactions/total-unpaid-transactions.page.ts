import { Component, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { MakeLogoComponent } from '@app/components/make-logo/make-logo.component';
import { Steps } from '@app/enum/steps.enum';
import type { ReplyEnvelope } from '@app/models/reply-envelope.model';
import type { WalletUnpaidDetails } from '@app/models/transaction.model';
import type { Wallet } from '@app/models/wallet.model';
import { ListPage } from '@app/pages/list-page';
import { StepperService } from '@app/services/core/stepper.service';
import type { Reply } from '@app/services/service-base';
import { TransactionService } from '@app/services/transaction.service';
import { WalletService } from '@app/services/wallet.service';
import { SharedModule } from '@app/shared.module';
import { isDisabled } from '@app/utilities/wallets';

/** The wallets that owe for crossings, the largest debt first. */
@Component({
  selector: 'app-total-unpaid-transactions',
  templateUrl: './total-unpaid-transactions.page.html',
  styleUrl: './total-unpaid-transactions.page.scss',
  imports: [MakeLogoComponent, SharedModule],
})
export class TotalUnpaidTransactionsPage extends ListPage<
  WalletUnpaidDetails,
  object,
  WalletUnpaidDetails[]
> {
  private readonly transactionService = inject(TransactionService);
  private readonly walletService = inject(WalletService);
  private readonly stepper = inject(StepperService);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);

  override readonly isWholeList = true;
  override customBackUrl = 'client/home';
  readonly hideMenuButton = this.router.url.includes('home');
  readonly isDisabled = isDisabled;
  wallets?: Wallet[];
  /** Whether each may be paid for is known, or can't be had. */
  areWalletsRead = false;

  override ionViewWillEnter(): void {
    this.load(
      'wallets',
      () => this.walletService.getAll(),
      wallets => (this.wallets = wallets),
      { isFailureShown: () => true, ended: how => (this.areWalletsRead ||= how !== 'dropped') },
    );
    super.ionViewWillEnter();
  }

  override getAll(): Reply<WalletUnpaidDetails[]> {
    return this.transactionService.walletsUnpaidDetails();
  }

  override getItemsFromResult(reply: ReplyEnvelope<WalletUnpaidDetails[]>): WalletUnpaidDetails[] {
    return super.getItemsFromResult(reply).sort((one, other) => other.unpaidBalance - one.unpaidBalance);
  }

  topUpWallet({ code, unpaidBalance }: WalletUnpaidDetails): void {
    if (code) {
      this.stepper.set(Steps.WalletsUnpaidTransactions, {
        showUnPaidTransactions: true,
        totalUnPaidTransactions: unpaidBalance,
      });
      void this.router.navigate(['wallets', code, 'top-up'], { relativeTo: this.route });
    }
  }
}
