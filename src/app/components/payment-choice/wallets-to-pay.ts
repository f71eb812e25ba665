import { inject } from '@angular/core';
import type { Wallet } from '@app/models/wallet.model';
import { BackEndCalls } from '@app/services/calls/back-end-calls';
import { WalletService } from '@app/services/wallet.service';

/** The wallets of a page that asks how to pay. */
export class WalletsToPay {
  private readonly walletService = inject(WalletService);
  private readonly calls = new BackEndCalls(this);

  /** None before they have been read, and when that has failed: then nobody knows that they hold too little. */
  list?: Wallet[];
  isBeingRead = false;

  /** At each entry: one may have been topped up meanwhile. */
  read(): void {
    // Read anew by itself, it holds nobody up.
    let isAwaited = true;
    this.calls.load(
      'wallets',
      () => {
        this.isBeingRead = isAwaited;
        return this.walletService.getAll();
      },
      wallets => (this.list = wallets),
      {
        ended: how => {
          this.isBeingRead = isAwaited = false;
          this.list = how === 'done' || how === 'kept' ? this.list : undefined;
        },
      },
    );
  }
}
