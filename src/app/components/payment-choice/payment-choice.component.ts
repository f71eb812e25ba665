import { booleanAttribute, Component, EventEmitter, Input, Output } from '@angular/core';
import type { Wallet } from '@app/models/wallet.model';
import { SharedModule } from '@app/shared.module';
import { hasWalletFor } from '@app/utilities/wallets';

/** The foot of a page that asks how to pay: `<ion-footer class="action-bar"><app-payment-choice … /></ion-footer>`. */
@Component({
  selector: 'app-payment-choice',
  templateUrl: './payment-choice.component.html',
  styleUrl: './payment-choice.component.scss',
  imports: [SharedModule],
})
export class PaymentChoiceComponent {
  @Input({ required: true }) amount!: number;
  /** Without them nobody knows that they hold too little, and the checkout looks for itself. */
  @Input() wallets?: Wallet[];
  /** Tells that no wallet holds the amount. */
  @Input() warning = 'fines.cantPayByWallet';
  @Input({ transform: booleanAttribute }) isByCardOnly = false;
  @Input() disabled = false;
  /** The card payments of some pages run on the spot. */
  @Input() busy = false;
  @Output() readonly byWallet = new EventEmitter<void>();
  @Output() readonly byCard = new EventEmitter<void>();

  get canPayByWallet(): boolean {
    return !this.isByCardOnly && (!this.wallets || hasWalletFor(this.amount, this.wallets));
  }
}
