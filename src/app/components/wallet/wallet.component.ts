import { booleanAttribute, Component, inject, Input } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import type { Wallet } from '@app/models/wallet.model';
import { WalletActionsService } from '@app/services/core/wallet-actions.service';
import { SharedModule } from '@app/shared.module';
import { sameId } from '@app/utilities/replies';

/** A toll wallet. The pages of its actions open below the page that shows it. */
@Component({
  selector: 'app-wallet',
  templateUrl: './wallet.component.html',
  styleUrl: './wallet.component.scss',
  imports: [SharedModule],
})
export class WalletComponent {
  private readonly walletActions = inject(WalletActionsService);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);

  @Input() wallet?: Wallet;
  @Input() loading = false;
  @Input({ alias: 'show-actions', transform: booleanAttribute }) showActionButton = false;

  constructor() {
    // The same wallet may show on several pages at once, each with a record of its own.
    this.walletActions.status.pipe(takeUntilDestroyed()).subscribe(({ code, status }) => {
      if (this.wallet && sameId(this.wallet.code, code)) {
        this.wallet.isActive = status;
      }
    });
  }

  openActions(wallet: Wallet): void {
    void this.walletActions.show(this.router, this.route, wallet);
  }
}
