import { Component, Input } from '@angular/core';
import type { VehicleDetails } from '@app/models/vehicle.model';
import { SharedModule } from '@app/shared.module';

interface Totals {
  title: string;
  total: Amount;
  last: Amount;
  paid: Amount;
  unpaid: Amount;
}
interface Amount {
  label: string;
  value?: number;
}

/** What a vehicle's tolls and fines come to. Before anybody knows, there is a dash in place of each amount. */
@Component({
  selector: 'app-vehicle-totals',
  templateUrl: './vehicle-totals.component.html',
  styleUrl: './vehicle-totals.component.scss',
  imports: [SharedModule],
})
export class VehicleTotalsComponent {
  blocks = blocksOf();

  @Input() set details(details: VehicleDetails | undefined) {
    this.blocks = blocksOf(details);
  }
}

function blocksOf(details?: VehicleDetails): Totals[] {
  return [
    {
      title: 'vehicles.transactions',
      total: { label: 'vehicles.totalTransactions', value: details?.totalTransactions },
      last: {
        label: 'vehicles.lastTransaction',
        value: details && (details.lastPaidTransaction?.fees ?? 0),
      },
      paid: { label: 'vehicles.totalPaidTransactions', value: details?.totalPaidTransactions },
      unpaid: { label: 'vehicles.totalUnPaidTransactions', value: details?.totalUnpaidTransactions },
    },
    {
      title: 'vehicles.fines',
      total: { label: 'vehicles.totalFines', value: details?.totalFine },
      last: { label: 'vehicles.lastFine', value: details && (details.lastPaidFine?.amount ?? 0) },
      paid: { label: 'vehicles.totalPaidFines', value: details?.totalPaidFines },
      unpaid: { label: 'vehicles.totalUnPaidFines', value: details?.totalUnPaidFines },
    },
  ];
}
