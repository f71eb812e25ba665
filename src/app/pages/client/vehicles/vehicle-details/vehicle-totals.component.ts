import { Component, Input } from '@angular/core';
import type { VehicleDetails } from '@app/models/vehicle.model';
import { SharedModule } from '@app/shared.module';

interface Totals {
  title: string;
  icon: string;
  total: Amount;
  last: Amount;
  paid: Amount;
  unpaid: Amount;
}
interface Amount {
  label: string;
  icon: string;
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
      icon: 'transactionsTitleIcon',
      total: {
        label: 'vehicles.totalTransactions',
        icon: 'transactionsTotalIcon',
        value: details?.totalTransactions,
      },
      last: {
        label: 'vehicles.lastTransaction',
        icon: 'transactionsLastIcon',
        value: details && (details.lastPaidTransaction?.fees ?? 0),
      },
      paid: {
        label: 'vehicles.totalPaidTransactions',
        icon: 'transactionPaidIcon',
        value: details?.totalPaidTransactions,
      },
      unpaid: {
        label: 'vehicles.totalUnPaidTransactions',
        icon: 'transactionUnpaidIcon',
        value: details?.totalUnpaidTransactions,
      },
    },
    {
      title: 'vehicles.fines',
      icon: 'finesTitleIcon',
      total: { label: 'vehicles.totalFines', icon: 'finesTotalIcon', value: details?.totalFine },
      last: {
        label: 'vehicles.lastFine',
        icon: 'finesLatestIcon',
        value: details && (details.lastPaidFine?.amount ?? 0),
      },
      paid: {
        label: 'vehicles.totalPaidFines',
        icon: 'transactionPaidIcon',
        value: details?.totalPaidFines,
      },
      unpaid: {
        label: 'vehicles.totalUnPaidFines',
        icon: 'transactionUnpaidIcon',
        value: details?.totalUnPaidFines,
      },
    },
  ];
}
