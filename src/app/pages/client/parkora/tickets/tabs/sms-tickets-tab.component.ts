import { Component, inject, Input } from '@angular/core';
import type { PurchaseTicketHistory, TicketFilter } from '@app/models/parking-ticket.model';
import type { ReplyEnvelope } from '@app/models/reply-envelope.model';
import type { VehiclePlate } from '@app/models/vehicle.model';
import { ListPage } from '@app/pages/list-page';
import { TicketExtensionService } from '@app/services/core/ticket-extension.service';
import { ParkoraService } from '@app/services/parkora.service';
import type { Reply } from '@app/services/service-base';
import { SharedModule } from '@app/shared.module';
import { readDate } from '@app/utilities/dates';
import { findPlate, isSamePlate, vehicleName } from '@app/utilities/vehicles';

/** Tickets bought in the app or by SMS. A running one can be extended. The page around the tab starts its loads. */
@Component({
  selector: 'app-sms-tickets-tab',
  templateUrl: './sms-tickets-tab.component.html',
  styleUrl: './tab.scss',
  imports: [SharedModule],
})
export class SmsTicketsTabComponent extends ListPage<
  PurchaseTicketHistory,
  TicketFilter,
  PurchaseTicketHistory[]
> {
  private readonly parkora = inject(ParkoraService);
  private readonly extensions = inject(TicketExtensionService);

  override readonly isWholeList = true;
  /** Those that the filter panel offers. */
  @Input() plates?: VehiclePlate[];
  /** Chosen there. */
  plate?: VehiclePlate;
  /** From the tap to the end of the purchase, for all tickets: one is extended at a time. */
  isRenewRequestSent = false;
  /** Other people's plates may have no id to search by: their tickets are found among all. */
  private plateToFind?: VehiclePlate;

  override get isFiltered(): boolean {
    return !!this.plateToFind || super.isFiltered;
  }

  override getAll(): Reply<PurchaseTicketHistory[]> {
    const { ticketNumber, ...filters } = this.activeFilter.searchFilters;
    return this.parkora.getVirtualPermitTransactions({ ...filters, ticketNumber: ticketNumber || undefined });
  }

  override search(): void {
    this.plateToFind = this.plate?.id ? undefined : this.plate;
    super.search();
  }

  override getItemsFromResult(reply: ReplyEnvelope<PurchaseTicketHistory[]>): PurchaseTicketHistory[] {
    const now = new Date();
    const tickets = super.getItemsFromResult(reply);
    const { plateToFind: plate } = this;
    return (plate ? tickets.filter(ticket => this.isFor(plate, ticket)) : tickets).map(ticket => ({
      ...ticket,
      isExpired: now > (readDate(ticket.expiryTime) ?? now),
    }));
  }

  /** An ended ticket names little more than the plate's number, and each may word the kind of a vehicle differently. */
  private isFor(plate: VehiclePlate, { vehicleInfo }: PurchaseTicketHistory): boolean {
    const { plateSource, plateKind, ...others } = vehicleInfo;
    const named = {
      ...others,
      lookupPlateSourceCode: plateSource?.code ?? plate.lookupPlateSourceCode,
      plateKindName: plateKind?.name ?? plate.plateKindName,
    };
    const listed = findPlate(this.plates ?? [plate], named);
    return isSamePlate(plate, listed ?? named);
  }

  vehicleName({ vehicleInfo }: PurchaseTicketHistory): string {
    return vehicleName({ ...vehicleInfo, plateSourceName: vehicleInfo.plateSource?.name });
  }

  renewTicket(ticket: PurchaseTicketHistory): void {
    const { id: vehicleId } = ticket.vehicleInfo;
    if (vehicleId === undefined) {
      return;
    }
    const call = this.extensions.extend({
      ticket,
      vehicleId,
      containerIds: [`ticket-${ticket.ticketNo}`],
      expired: () => this.onLoad(),
    });
    this.send('isRenewRequestSent', call, {
      done: extended => this.extensions.showExtended(extended),
      refused: reply => this.extensions.showRefused(reply),
    });
  }
}
