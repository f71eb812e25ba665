import { inject, Injectable } from '@angular/core';
import type { ActivatedRoute, Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { Steps } from '@app/enum/steps.enum';
import type { WalletActionsOptions } from '@app/models/wallet/wallet-actions-options';
import type { Wallet } from '@app/models/wallet.model';
import { BackEndCalls } from '@app/services/calls/back-end-calls';
import { WalletService } from '../wallet.service';
import { MessagesService } from './messages.service';
import { OverlayService } from './overlay.service';
import { StepperService } from './stepper.service';

/** The sheet with what can be done with a wallet, the same wherever a wallet shows. */
@Injectable({ providedIn: 'root' })
export class WalletActionsService {
  private readonly overlays = inject(OverlayService);
  private readonly translate = inject(TranslateService);
  private readonly stepper = inject(StepperService);
  private readonly wallets = inject(WalletService);
  private readonly messages = inject(MessagesService);
  /** By the code of a wallet: true while it is being enabled or disabled. */
  private readonly switching: Record<string, boolean> = {};
  private readonly calls = new BackEndCalls(this.switching);

  /** The pages open below `baseURL`, relative to the host's route. */
  async show(
    router: Router,
    route: ActivatedRoute,
    wallet: Wallet,
    baseURL?: string,
    walletActionsOptions?: WalletActionsOptions,
  ): Promise<void> {
    const open = (key: Steps, ...path: string[]): void => {
      this.stepper.set(key, wallet);
      void router.navigate([...(baseURL ? [baseURL] : []), ...path], { relativeTo: route });
    };
    const action = (text: string, icon: string, carryOut: () => void) => ({
      text: this.translate.instant(text) as string,
      icon,
      data: carryOut,
    });
    const isSwitching = !!this.switching[wallet.code];
    const enable = (text: string, icon: string) => ({
      ...action(text, isSwitching ? 'sync-outline' : icon, () => this.enableWallet(wallet)),
      disabled: isSwitching,
      cssClass: isSwitching ? 'busy' : undefined,
    });
    const buttons = wallet.isActive
      ? [
          action('wallets.topUp', 'cash-outline', () => open(Steps.TopupWallet, 'top-up')),
          action('wallets.rename', 'create-outline', () => open(Steps.EditWallet, 'manage', wallet.code)),
        ]
      : [enable('wallets.enable', 'checkmark-circle-outline')];
    if (wallet.isActive && !wallet.defaultAccount) {
      buttons.push(enable('wallets.disable', 'close-circle-outline'));
    }
    if (wallet.isActive && (walletActionsOptions?.assignToVehicle ?? true)) {
      buttons.push(
        action('wallets.assign', 'link-outline', () =>
          open(Steps.AssignToVehicles, 'assign-to-vehicles', wallet.code),
        ),
      );
    }
    const carryOut = await this.overlays.openSheet<() => void>({ header: wallet.name, buttons });
    carryOut?.();
  }

  /** Enables a disabled wallet and disables an active one. */
  enableWallet(wallet: Wallet): void {
    const isActive = !wallet.isActive;
    this.calls.send(wallet.code, this.wallets.change(wallet, { isActive }), {
      done: () => {
        wallet.isActive = isActive;
        void this.messages.showSuccessToast(
          isActive ? 'wallets.enableWalletsMessage' : 'wallets.disableWalletsMessage',
        );
      },
    });
  }
}
