import { Component, EventEmitter, Input, Output } from '@angular/core';
import { FormControl } from '@angular/forms';
import { SharedModule } from '@app/shared.module';
import { typedAmount } from '@app/utilities/amounts';

const texts = {
  wallets: { amount: 'wallets.amount', quickPicks: 'wallets.chooseAmount' },
  publicServices: { amount: 'publicServices.amount', quickPicks: 'publicServices.chooseAmount' },
};

/** The amount of a top-up and the button that pays it. It gives out amounts within the limits only. */
@Component({
  selector: 'app-amount-entry',
  templateUrl: './amount-entry.component.html',
  styleUrl: './amount-entry.component.scss',
  imports: [SharedModule],
})
export class AmountEntryComponent {
  @Input() group: keyof typeof texts = 'wallets';
  /** A payment is under way. */
  @Input() busy = false;
  /** Something other than the amount is missing. */
  @Input() blocked = false;
  @Output() readonly pay = new EventEmitter<number>();

  readonly minAmount = 50;
  readonly maxAmount = 10_000;
  readonly quickPicks = [50, 100, 150, 200];
  readonly typed = new FormControl('', {
    nonNullable: true,
    validators: ({ value }) => (this.payable(value) ? null : { outside: true }),
  });

  get texts(): (typeof texts)['wallets'] {
    return texts[this.group];
  }

  get amount(): number | undefined {
    return this.payable(this.typed.value);
  }

  selectAmount(amount: number): void {
    this.typed.setValue(String(amount));
  }

  submit(): void {
    if (this.amount && !this.busy && !this.blocked) {
      this.pay.emit(this.amount);
    }
  }

  clear(): void {
    this.typed.reset();
  }

  private payable(typed: string): number | undefined {
    const amount = typedAmount(typed);
    return amount && amount >= this.minAmount && amount <= this.maxAmount ? amount : undefined;
  }
}
