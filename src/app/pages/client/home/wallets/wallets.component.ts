import { Component, EventEmitter, Input, Output } from '@angular/core';
import type { Wallet } from '@app/models/wallet.model';
import { SharedModule } from '@app/shared.module';

/** The first active wallets, and what all of them hold together. */
@Component({
  selector: 'app-home-wallets',
  templateUrl: './wallets.component.html',
  styleUrl: './wallets.component.scss',
  imports: [SharedModule],
})
export class WalletsComponent {
  @Input() wallets?: Wallet[];
  /** Null when the back end refuses to tell. */
  @Input() balance?: number | null;
  @Input() failed = false;
  @Output() readonly topUp = new EventEmitter<Wallet>();
  @Output() readonly actions = new EventEmitter<Wallet>();
}
