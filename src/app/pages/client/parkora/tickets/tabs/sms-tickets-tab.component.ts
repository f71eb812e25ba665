import { Component, inject } from '@angular/core';
import type { PurchaseTicketHistory, TicketFilter } from '@app/models/parking-ticket.model';
import type { ReplyEnvelope } from '@app/models/reply-envelope.model';
import type { VehiclePlate } from '@app/models/vehicle.model';
import { ListPage } from '@app/pages/list-page';
import { MessagesService } from '@app/services/core/messages.service';
import { TicketExtensionService } from '@app/services/core/ticket-extension.service';
import { ParkoraService } from '@app/services/parkora.service';
import type { Reply } from '@app/services/service-base';
import { SharedModule } from '@app/shared.module';
import { readDate } from '@app/utilities/dates';
import { isSamePlate, vehicleName } from '@app/utilities/vehicles';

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
  private readonly messages = inject(MessagesService);

  override readonly isWholeList = true;
  /** Chosen in the filter panel. */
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
    return (this.plateToFind ? ticketsOf(this.plateToFind, tickets) : tickets).map(ticket => ({
      ...ticket,
      isExpired: now > (readDate(ticket.expiryTime) ?? now),
    }));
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
      mayStillSend: () => this.isRunning(ticket),
    });
    this.send('isRenewRequestSent', call, {
      done: extended => this.extensions.showExtended(extended),
      refused: reply => this.extensions.showRefused(reply),
    });
  }

  /** The list may have been open for long. */
  private isRunning({ expiryTime }: PurchaseTicketHistory): boolean {
    const end = readDate(expiryTime);
    if (end && end > new Date()) {
      return true;
    }
    void this.messages.showErrorToast('tickets.expiredTicketRenew');
    this.onLoad();
    return false;
  }
}

/**
 * An ended ticket names little more than the plate's number. Its kind may be worded differently there: it decides only
 * where a car and a motorcycle share a number.
 */
function ticketsOf(plate: VehiclePlate, tickets: PurchaseTicketHistory[]): PurchaseTicketHistory[] {
  const isAlike = ({ vehicleInfo }: PurchaseTicketHistory, plateKindName?: string) =>
    isSamePlate(plate, {
      plateNumber: vehicleInfo.plateNumber,
      platePrefix: vehicleInfo.platePrefix,
      lookupPlateSourceCode: vehicleInfo.plateSource?.code ?? plate.lookupPlateSourceCode,
      plateKindName,
    });
  const exact = tickets.filter(ticket => isAlike(ticket, ticket.vehicleInfo.plateKind?.name));
  return exact.length ? exact : tickets.filter(ticket => isAlike(ticket));
}
