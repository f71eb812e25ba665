import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { catchError, EMPTY, filter, map, of, switchMap, throwError } from 'rxjs';
import type { Id } from '@app/models/id.model';
import type { Change } from '@app/models/change.model';
import type { PurchaseTicketDto, PurchaseTicketHistory } from '@app/models/parking-ticket.model';
import type { ReplyEnvelope } from '@app/models/reply-envelope.model';
import { isAnswerLost } from '@app/services/calls/lost-answers';
import { markTold } from '@app/services/calls/told-failures';
import { ParkoraService } from '@app/services/parkora.service';
import type { Reply } from '@app/services/service-base';
import { readDate, yesterdayAndToday } from '@app/utilities/dates';
import { firstError } from '@app/utilities/replies';
import { AuthenticationService } from './authentication.service';
import { MessagesService } from './messages.service';
import { OnceService } from './once.service';

export interface TicketToExtend {
  ticket: PurchaseTicketHistory;
  vehicleId: Id;
  containerIds: string[];
  /** The ticket has run out by now, unless it has grown elsewhere: the user has been told, and nothing is bought. */
  expired(): void;
}

type Ticket = PurchaseTicketHistory | null | undefined;

const hourMs = 3_600_000;

/**
 * Buys parking, and another hour for a running ticket. Each of these calls belongs into the `send` of its caller. A
 * purchase without an answer is found by the time that a ticket has gained.
 */
@Injectable({ providedIn: 'root' })
export class TicketExtensionService {
  private readonly parkora = inject(ParkoraService);
  private readonly once = inject(OnceService);
  private readonly authentication = inject(AuthenticationService);
  private readonly messages = inject(MessagesService);
  private readonly translate = inject(TranslateService);

  /** Asks, then buys one hour. Ends without a reply after a No, or when the ticket runs out before the last Yes. */
  extend({ ticket, vehicleId, containerIds, expired }: TicketToExtend): Reply<Ticket> {
    // The longer placeholder first: it holds the shorter one.
    const question = this.translate
      .instant('payTicket.renewTicketMessage')
      .replace('###', '1')
      .replace('##', () => ticket.parkingZoneType?.name ?? '');
    const order: PurchaseTicketDto = {
      parkingPeriod: 1,
      parkingZoneType: ticket.parkingZoneType?.code ?? '',
      sectorCode: '',
      vehicleId,
    };
    const isRunning = (): boolean => {
      if (timeOf(ticket.expiryTime) > Date.now()) {
        return true;
      }
      void this.messages.showErrorToast('tickets.expiredTicketRenew');
      expired();
      return false;
    };
    const buy = () => this.order(order, containerIds, isRunning);
    return this.bought(order, containerIds, follow =>
      isRunning() ? this.messages.afterYes('payTicket.renewTicketTitle', question, () => follow(buy)) : EMPTY,
    );
  }

  purchase(order: PurchaseTicketDto, containerIds: string[]): Reply<Ticket> {
    return this.bought(order, containerIds, follow => follow(() => this.order(order, containerIds)));
  }

  showExtended(ticket?: Ticket): void {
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

  private bought(
    { vehicleId, parkingZoneType, parkingPeriod }: PurchaseTicketDto,
    containerIds: string[],
    buy: (follow: (call: () => Reply<Ticket>) => Reply<Ticket>) => Reply<Ticket>,
  ): Reply<Ticket> {
    const tickets = () =>
      this.parkora.getVirtualPermitTransactions({ vehicleId, ...yesterdayAndToday() }, containerIds).pipe(
        map(({ isSuccess, data }) => {
          if (!isSuccess) {
            throw new Error('Nobody knows of the tickets that there are.');
          }
          return data.filter(({ parkingZoneType: zone }) => zone?.code === parkingZoneType);
        }),
      );
    const change: Change<Ticket, Record<string, string | undefined>> = {
      things: [`parking of vehicle ${vehicleId}`],
      choice: { parkingZoneType, parkingPeriod },
      isRepeatable: true,
      before: () =>
        tickets().pipe(
          map(all => Object.fromEntries(all.map(({ ticketNo, expiryTime }) => [ticketNo, expiryTime]))),
        ),
      find: before =>
        tickets().pipe(
          map(all =>
            all.find(({ ticketNo = '', startTime, expiryTime }) => {
              const gainedMs = timeOf(expiryTime) - timeOf(before[ticketNo] ?? startTime);
              return Math.round(gainedMs / hourMs) === parkingPeriod;
            }),
          ),
        ),
    };
    return this.once
      .unlessMade(change, () => buy(call => this.once.follow(change, call)))
      .pipe(
        catchError((failure: object) => {
          if (isAnswerLost(failure)) {
            this.once.tellUnconfirmed();
            markTold(failure);
          }
          return throwError(() => failure);
        }),
      );
  }

  /**
   * While parking is free, the back end asks first whether a ticket is wanted all the same, perhaps several times. Each
   * sending waits for a Yes, so `mayStillSend` is asked anew.
   */
  private order(
    order: PurchaseTicketDto,
    containerIds: string[],
    mayStillSend = (): boolean => true,
  ): Reply<Ticket> {
    if (!mayStillSend()) {
      return EMPTY;
    }
    const { signOuts } = this.authentication;
    return this.parkora.purchaseVirtualPermit(order, containerIds).pipe(
      // The next user isn't asked.
      filter(() => signOuts === this.authentication.signOuts),
      switchMap(reply => {
        const { data } = reply;
        if (!reply.isSuccess || !data?.isFreeParking) {
          return of(reply as ReplyEnvelope<Ticket>);
        }
        const { confirmationMessage, initiateResponse } = data;
        return this.messages.afterYes('payTicket.confirmation', confirmationMessage, () =>
          this.order({ ...order, isConfirmed: true, initiateResponse }, containerIds, mayStillSend),
        );
      }),
    );
  }

  private showResult(title: string, message: Parameters<MessagesService['showAgreeConfirmAlert']>[1]): void {
    void this.messages.showAgreeConfirmAlert(title, message, 'general.ok');
  }
}

function timeOf(time?: string): number {
  return readDate(time)?.getTime() ?? NaN;
}

/** "3/14/2024, 4:05:09 PM": the clock in Dubai, in the same form for every language. */
function receiptTime(time?: string): string {
  const text = readDate(time)?.toLocaleString('en-US', { timeZone: 'Asia/Dubai' }) ?? '';
  return text.replace(/\s/g, ' ');
}
