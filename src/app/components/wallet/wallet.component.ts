import { booleanAttribute, Component, inject, Input } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import type { Wallet } from '@app/models/wallet.model';
import { WalletActionsService } from '@app/services/core/wallet-actions.service';
import { SharedModule } from '@app/shared.module';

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

  openActions(wallet: Wallet): void {
    void this.walletActions.show(this.router, this.route, wallet);
  }
}
