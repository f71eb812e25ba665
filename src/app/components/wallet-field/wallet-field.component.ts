import { booleanAttribute, Component, Input } from '@angular/core';
import { type ControlValueAccessor, NG_VALUE_ACCESSOR } from '@angular/forms';
import type { Wallet } from '@app/models/wallet.model';
import type { ListState } from '@app/services/calls/outcome';
import { SharedModule } from '@app/shared.module';
import { activeWallets } from '@app/utilities/wallets';

/** A form field that chooses one of the active wallets. Its value is the wallet's token. */
@Component({
  selector: 'app-wallet-field',
  templateUrl: './wallet-field.component.html',
  // No more room while the wallets are read.
  styles: 'div { min-block-size: 0 }',
  imports: [SharedModule],
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: WalletFieldComponent, multi: true }],
})
export class WalletFieldComponent implements ControlValueAccessor {
  options: Wallet[] = [];
  /** All wallets; the field leaves out those that are disabled. */
  @Input({ required: true }) set wallets(wallets: Wallet[] | undefined) {
    this.options = activeWallets(wallets ?? []);
  }
  /** How far the host's wallets are; without any, the field tells why. */
  @Input({ required: true }) state!: ListState;
  /** A translation key: what it tells when there are none. */
  @Input() none = 'wallets.noActiveWallet';
  @Input() label = 'wallets.wallet';
  @Input({ transform: booleanAttribute }) showsBalance = true;
  @Input({ transform: booleanAttribute }) disabled = false;

  token: string | null = null;
  change: (token: string) => void = () => undefined;
  touch: () => void = () => undefined;

  writeValue(token?: string | null): void {
    this.token = token ?? null;
  }

  registerOnChange(change: (token: string) => void): void {
    this.change = change;
  }

  registerOnTouched(touch: () => void): void {
    this.touch = touch;
  }

  setDisabledState(isDisabled: boolean): void {
    this.disabled = isDisabled;
  }
}
