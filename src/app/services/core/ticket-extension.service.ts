import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { catchError, defer, EMPTY, map, type Observable, of, Subject, switchMap } from 'rxjs';
import { Steps } from '@app/enum/steps.enum';
import type { Id } from '@app/models/id.model';
import type {
  PurchaseTicketDto,
  PurchaseTicketHistory,
  PurchaseTicketReply,
} from '@app/models/parking-ticket.model';
import type { ReplyEnvelope } from '@app/models/reply-envelope.model';
import { ParkoraService } from '@app/services/parkora.service';
import type { Reply } from '@app/services/service-base';
import { lastMonth, readDate } from '@app/utilities/dates';
import { orFound } from '@app/utilities/lost-answers';
import { firstError, succeeded } from '@app/utilities/replies';
import { AuthenticationService } from './authentication.service';
import { MessagesService } from './messages.service';
import { StepperService } from './stepper.service';

export interface TicketToExtend {
  ticket: PurchaseTicketHistory;
  vehicleId: Id;
  containerIds: string[];
  /** Asked before the question and before each sending: false ends it all. */
  mayStillSend?(): boolean;
}

type Ticket = PurchaseTicketHistory | null | undefined;

/** What is bought, and what is known of the parking time before. */
interface Purchase {
  order: PurchaseTicketDto;
  containerIds: string[];
  mayStillSend(): boolean;
  /** A later end means that it was bought. */
  endBefore: number;
}

/**
 * Buys parking, and another hour for a running ticket. Each of these calls belongs into the `send` of its caller. When
 * the answer gets lost, the vehicle's tickets tell whether it was bought; as long as they can't be read, the next
 * purchase for the same vehicle and zone begins with them.
 */
@Injectable({ providedIn: 'root' })
export class TicketExtensionService {
  private readonly parkora = inject(ParkoraService);
  private readonly messages = inject(MessagesService);
  private readonly stepper = inject(StepperService);
  private readonly translate = inject(TranslateService);
  /** Its price has left the vehicle's wallet. */
  readonly extended = new Subject<void>();
  /** The former end of the parking times of which nobody knows yet whether they have grown. */
  private readonly unsettled = new Map<string, number>();

  constructor() {
    inject(AuthenticationService).signedOut.subscribe(() => this.unsettled.clear());
  }

  /** Asks, then buys one hour. Ends without a reply after a No. */
  extend({ ticket, vehicleId, containerIds, mayStillSend = () => true }: TicketToExtend): Reply<Ticket> {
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
    const purchase: Purchase = { order, containerIds, mayStillSend, endBefore: endOf(ticket) };
    return this.settled(purchase, () =>
      mayStillSend()
        ? this.messages.afterYes('payTicket.renewTicketTitle', question, () => this.buy(purchase))
        : EMPTY,
    );
  }

  purchase(order: PurchaseTicketDto, containerIds: string[]): Reply<Ticket> {
    const purchase: Purchase = { order, containerIds, mayStillSend: () => true, endBefore: Date.now() };
    return this.settled({ ...purchase, endBefore: 0 }, () => this.buy(purchase));
  }

  showExtended(ticket?: Ticket): void {
    this.stepper.set(Steps.DashboardState, { requiresRefresh: true });
    this.stepper.askAgain(Steps.DashboardState);
    this.extended.next();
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

  /** An earlier purchase whose answer was lost comes first: if it was made after all, nothing more is bought. */
  private settled(purchase: Purchase, next: () => Reply<Ticket>): Reply<Ticket> {
    return defer(() => {
      const endBefore = this.unsettled.get(keyOf(purchase));
      if (endBefore === undefined) {
        return next();
      }
      // What the user has seen by now, or what has run out, is no news.
      const known = Math.max(endBefore, purchase.endBefore, Date.now());
      return this.lastTicket(purchase).pipe(
        switchMap(ticket => (endOf(ticket) > known ? of(succeeded<Ticket>(ticket)) : next())),
      );
    });
  }

  private buy(purchase: Purchase): Reply<Ticket> {
    return this.lastTicket(purchase).pipe(
      map(endOf),
      catchError(() => of(purchase.endBefore)),
      switchMap(endBefore => this.order({ ...purchase, endBefore })),
    );
  }

  /** While parking is free, the back end asks first whether a ticket is wanted all the same, perhaps several times. */
  private order(purchase: Purchase): Reply<Ticket> {
    const { order, containerIds, mayStillSend } = purchase;
    return defer(() =>
      mayStillSend() ? this.parkora.purchaseVirtualPermit(order, containerIds) : EMPTY,
    ).pipe(
      orFound(() => this.bought(purchase)),
      switchMap(reply => {
        const { data } = reply;
        if (!reply.isSuccess || !data?.isFreeParking) {
          return of(reply as ReplyEnvelope<Ticket>);
        }
        const { confirmationMessage, initiateResponse } = data;
        return this.messages.afterYes('payTicket.confirmation', confirmationMessage, () =>
          this.order({ ...purchase, order: { ...order, isConfirmed: true, initiateResponse } }),
        );
      }),
    );
  }

  private bought(purchase: Purchase): Observable<PurchaseTicketReply | undefined> {
    this.unsettled.set(keyOf(purchase), purchase.endBefore);
    return this.lastTicket(purchase).pipe(
      map(ticket => (endOf(ticket) > purchase.endBefore ? (ticket as PurchaseTicketReply) : undefined)),
    );
  }

  /** Of the vehicle's tickets for the same zone the one that ends last: the back end's "last ticket" may be another zone's. */
  private lastTicket(purchase: Purchase): Observable<PurchaseTicketHistory | undefined> {
    const { vehicleId, parkingZoneType } = purchase.order;
    return this.parkora
      .getVirtualPermitTransactions({ vehicleId, ...lastMonth() }, purchase.containerIds)
      .pipe(
        map(reply => {
          if (!reply.isSuccess) {
            throw new Error(firstError(reply) ?? 'The tickets of the vehicle could not be read.');
          }
          this.unsettled.delete(keyOf(purchase));
          return (reply.data ?? [])
            .filter(ticket => ticket.parkingZoneType?.code === parkingZoneType)
            .sort((one, other) => endOf(other) - endOf(one))
            .at(0);
        }),
      );
  }

  private showResult(title: string, message: Parameters<MessagesService['showAgreeConfirmAlert']>[1]): void {
    void this.messages.showAgreeConfirmAlert(title, message, 'general.ok');
  }
}

function keyOf({ order }: Purchase): string {
  return `${order.vehicleId} ${order.parkingZoneType}`;
}

function endOf(ticket?: Ticket): number {
  return readDate(ticket?.expiryTime)?.getTime() ?? 0;
}

/** "3/14/2024, 4:05:09 PM": the clock in Dubai, in the same form for every language. */
function receiptTime(time?: string): string {
  const text = readDate(time)?.toLocaleString('en-US', { timeZone: 'Asia/Dubai' }) ?? '';
  return text.replace(/\s/g, ' ');
}
