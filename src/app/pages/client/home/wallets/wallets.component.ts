import { Component, EventEmitter, Input, Output } from '@angular/core';
import { BasicsModule } from '@app/basics.module';
import type { Wallet } from '@app/models/wallet.model';

/** The first active wallets, and what all of them hold together. */
@Component({
  selector: 'app-home-wallets',
  templateUrl: './wallets.component.html',
  styleUrl: './wallets.component.scss',
  imports: [BasicsModule],
})
export class WalletsComponent {
  @Input() wallets?: Wallet[];
  /** Null when the back end refuses to tell. */
  @Input() balance?: number | null;
  @Input() failed = false;
  @Output() readonly topUp = new EventEmitter<Wallet>();
  @Output() readonly actions = new EventEmitter<Wallet>();
}
