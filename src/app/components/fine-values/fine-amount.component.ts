import { booleanAttribute, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Fine } from '@app/models/fine.model';
import { amountDue } from '@app/utilities/amounts';
import { amountBeforeDiscount } from '@app/utilities/fines';

/** What a fine costs, after the struck price that a discount has lowered. */
@Component({
  selector: 'app-fine-amount',
  template: `
    @if (before) {
      <s class="text-small text-muted">{{ before }} {{ 'general.aed' | translate }}</s>
    }
    <span class="amount">
      {{ due }} <small>{{ 'general.aed' | translate }}</small>
    </span>
  `,
  // Each keeps its own order beside the other.
  styles: 's, .amount { unicode-bidi: isolate; }',
  imports: [TranslatePipe],
})
export class FineAmountComponent {
  @Input({ required: true }) fine!: Fine;
  @Input({ transform: booleanAttribute }) withoutDiscount = false;

  get due(): number {
    return amountDue(this.fine);
  }

  get before(): number | undefined {
    return this.withoutDiscount ? undefined : amountBeforeDiscount(this.fine);
  }
}
