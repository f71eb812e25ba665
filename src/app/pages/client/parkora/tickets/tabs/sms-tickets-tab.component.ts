import { Component, inject } from '@angular/core';
import { of } from 'rxjs';
import type { PurchaseTicketHistory, TicketFilter } from '@app/models/parking-ticket.model';
import type { ReplyEnvelope } from '@app/models/reply-envelope.model';
import { ListPage } from '@app/pages/list-page';
import { MessagesService } from '@app/services/core/messages.service';
import { TicketExtensionService } from '@app/services/core/ticket-extension.service';
import { ParkoraService } from '@app/services/parkora.service';
import type { Reply } from '@app/services/service-base';
import { SharedModule } from '@app/shared.module';
import { readDate } from '@app/utilities/dates';
import { succeeded } from '@app/utilities/replies';
import { vehicleName } from '@app/utilities/vehicles';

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
  /** Other people's plates may have no id to search by; there are no tickets for them. */
  isPlateUnknown = false;
  /** From the tap to the end of the purchase, for all tickets: one is extended at a time. */
  isRenewRequestSent = false;

  override getAll(): Reply<PurchaseTicketHistory[]> {
    return this.isPlateUnknown
      ? of(succeeded([]))
      : this.parkora.getVirtualPermitTransactions(this.activeFilter.searchFilters);
  }

  override getItemsFromResult(reply: ReplyEnvelope<PurchaseTicketHistory[]>): PurchaseTicketHistory[] {
    const now = new Date();
    return super
      .getItemsFromResult(reply)
      .map(ticket => ({ ...ticket, isExpired: now > (readDate(ticket.expiryTime) ?? now) }));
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
