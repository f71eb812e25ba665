import { booleanAttribute, Component, EventEmitter, Input, Output } from '@angular/core';
import type { PermitCharge, PermitChargeVM } from '@app/models/permit.model';
import type { ListState } from '@app/services/calls/outcome';
import { SharedModule } from '@app/shared.module';

/** Chooses how long a permit is valid, from a table of fees: `<app-permit-period [table]="fees" [(months)]="months" />` */
@Component({
  selector: 'app-permit-period',
  templateUrl: './permit-period.component.html',
  imports: [SharedModule],
})
export class PermitPeriodComponent {
  @Input({ required: true }) table?: PermitChargeVM;
  /** Shows in place of the field while there is no table. */
  @Input() state: ListState = 'loaded';
  @Input() months?: number;
  @Input({ transform: booleanAttribute }) disabled = false;
  @Output() readonly monthsChange = new EventEmitter<number>();
}

/** The entry of the table for that period; none when it isn't offered, or no longer. */
export function chargeFor(table?: PermitChargeVM, months?: number): PermitCharge | undefined {
  return table?.permitCharges.find(({ duration }) => duration === months);
}
