import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { defer, EMPTY, map, type Observable, of, switchMap } from 'rxjs';
import { Steps } from '@app/enum/steps.enum';
import type { Id } from '@app/models/id.model';
import type { PurchaseTicketDto, PurchaseTicketHistory } from '@app/models/parking-ticket.model';
import type { ReplyEnvelope } from '@app/models/reply-envelope.model';
import { ParkoraService } from '@app/services/parkora.service';
import type { Reply } from '@app/services/service-base';
import { readDate } from '@app/utilities/dates';
import { firstError } from '@app/utilities/replies';
import { AuthenticationService } from './authentication.service';
import { MessagesService } from './messages.service';
import { StepperService } from './stepper.service';

export interface TicketToExtend {
  ticket: PurchaseTicketHistory;
  vehicleId: Id;
  containerIds: string[];
  /** Asked before the question and before each sending: false ends it all. */
  mayStillSend?(): boolean;
  /** Shows the ticket as it was read after a purchase without an answer. */
  show(ticket?: PurchaseTicketHistory | null): void;
}

/** Buys parking, and another hour for a running ticket. Each of these calls belongs into the `send` of its caller. */
@Injectable({ providedIn: 'root' })
export class TicketExtensionService {
  private readonly parkora = inject(ParkoraService);
  private readonly messages = inject(MessagesService);
  private readonly stepper = inject(StepperService);
  private readonly translate = inject(TranslateService);
  /** The vehicles for which nobody knows yet whether an hour was bought. */
  private readonly unsettled = new Set<string>();

  constructor() {
    inject(AuthenticationService).signedOut.subscribe(() => this.unsettled.clear());
  }

  /** Asks, then buys one hour. Ends without a reply after a No. */
  extend(extension: TicketToExtend): Reply<PurchaseTicketHistory | null | undefined> {
    const { ticket, vehicleId, containerIds, mayStillSend } = extension;
    // The longer placeholder first: it holds the shorter one.
    const question = this.translate
      .instant('payTicket.renewTicketMessage')
      .replace('###', '1')
      .replace('##', () => ticket.parkingZoneType?.name ?? '');
    const hour: PurchaseTicketDto = {
      parkingPeriod: 1,
      parkingZoneType: ticket.parkingZoneType?.code ?? '',
      sectorCode: '',
      vehicleId,
    };
    const ask = () =>
      (mayStillSend?.() ?? true)
        ? this.messages.afterYes('payTicket.renewTicketTitle', question, () =>
            this.purchase(hour, containerIds, mayStillSend),
          )
        : EMPTY;
    return defer(() =>
      this.unsettled.has(String(vehicleId))
        ? this.findOut(extension).pipe(switchMap(isExtended => (isExtended ? EMPTY : ask())))
        : ask(),
    );
  }

  /** While parking is free, the back end asks first whether a ticket is wanted all the same, perhaps several times. */
  purchase(
    ticket: PurchaseTicketDto,
    containerIds: string[],
    mayStillSend = () => true,
  ): Reply<PurchaseTicketHistory | null | undefined> {
    return defer(() =>
      mayStillSend() ? this.parkora.purchaseVirtualPermit(ticket, containerIds) : EMPTY,
    ).pipe(
      switchMap(reply => {
        const { data } = reply;
        if (!reply.isSuccess || !data?.isFreeParking) {
          return of(reply as ReplyEnvelope<PurchaseTicketHistory>);
        }
        const { confirmationMessage, initiateResponse } = data;
        return this.messages.afterYes('payTicket.confirmation', confirmationMessage, () =>
          this.purchase({ ...ticket, isConfirmed: true, initiateResponse }, containerIds, mayStillSend),
        );
      }),
    );
  }

  showExtended(ticket?: PurchaseTicketHistory | null): void {
    this.stepper.set(Steps.DashboardState, { requiresRefresh: true });
    if (!ticket) {
      this.showResult('payTicket.renewTicketTitle', 'payTicket.renewTicketSuccess');
      return;
    }
    const text = (key: string): string => this.translate.instant(key);
    this.showResult('payTicket.renewTicketSuccess', [
      { label: `${text('payTicket.ticketNo')}:`, value: ticket.ticketNo ?? '' },
      { label: `${text('payTicket.startDate')}:`, value: receiptTime(ticket.startTime) },
      { label: `${text('payTicket.endDate')}:`, value: receiptTime(ticket.expiryTime) },
      {
        label: `${text('payTicket.fees')}:`,
        value: `${ticket.chargeableAmount ?? ''} ${text('general.aed')}`,
      },
    ]);
  }

  showRefused(reply: ReplyEnvelope): void {
    this.showResult('payTicket.renewTicketTitle', firstError(reply) ?? 'errors.somethingWorng');
  }

  /**
   * After a purchase without an answer: reads the last ticket, and tells if it has grown after all. As long as it can't
   * be read, `extend` begins with this.
   */
  findOut({ ticket, vehicleId, containerIds, show }: TicketToExtend): Observable<boolean> {
    this.unsettled.add(String(vehicleId));
    return this.parkora.getLastParkoraTransaction(vehicleId, containerIds).pipe(
      map(({ isSuccess, data }) => {
        this.unsettled.delete(String(vehicleId));
        const isExtended = isSuccess && endOf(data) > endOf(ticket);
        if (isExtended) {
          this.showExtended(data);
        }
        show(data);
        return isExtended;
      }),
    );
  }

  private showResult(title: string, message: Parameters<MessagesService['showAgreeConfirmAlert']>[1]): void {
    void this.messages.showAgreeConfirmAlert(title, message, 'general.ok');
  }
}

function endOf(ticket?: PurchaseTicketHistory | null): number {
  return readDate(ticket?.expiryTime)?.getTime() ?? 0;
}

/** "3/14/2024, 4:05:09 PM": the clock in Dubai, in the same form for every language. */
function receiptTime(time?: string): string {
  const text = readDate(time)?.toLocaleString('en-US', { timeZone: 'Asia/Dubai' }) ?? '';
  return text.replace(/\s/g, ' ');
}
