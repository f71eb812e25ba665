import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { defer, EMPTY, firstValueFrom, of, throwError } from 'rxjs';
import type { PurchaseTicketDto, PurchaseTicketHistory } from '@app/models/parking-ticket.model';
import { ParkoraService } from '@app/services/parkora.service';
import { succeeded } from '@app/utilities/replies';
import { AuthenticationService } from './authentication.service';
import { MessagesService } from './messages.service';
import { TicketExtensionService } from './ticket-extension.service';

const hour = 3_600_000;
const lost = () => throwError(() => new HttpErrorResponse({ status: 502 }));

describe('buying parking when answers get lost', () => {
  let tickets: PurchaseTicketHistory[];
  let service: TicketExtensionService;
  let orders: number;
  /** What happens to the next calls; without an entry they are answered. */
  let purchases: ('answered' | 'lost after' | 'lost before')[];
  let reads: ('answered' | 'lost')[];

  const ticket = (zone: string, endsIn: number) =>
    ({
      ticketNo: zone,
      expiryTime: new Date(Date.now() + endsIn * hour).toISOString(),
      parkingZoneType: { code: zone, name: zone },
    }) as PurchaseTicketHistory;

  const purchaseVirtualPermit = ({ parkingZoneType, parkingPeriod }: PurchaseTicketDto) =>
    defer(() => {
      orders++;
      const how = purchases.shift() ?? 'answered';
      if (how === 'lost before') {
        return lost();
      }
      const running = tickets.find(({ parkingZoneType: { code } }) => code === parkingZoneType);
      const start = running?.expiryTime ? Date.parse(running.expiryTime) : Date.now();
      const bought = ticket(parkingZoneType, (start - Date.now()) / hour + parkingPeriod);
      tickets = [...tickets.filter(other => other !== running), bought];
      return how === 'answered' ? of(succeeded(bought)) : lost();
    });

  beforeEach(() => {
    // Two run at once for the same vehicle; the Premium one ends later.
    tickets = [ticket('STANDARD', 1), ticket('PREMIUM', 3)];
    orders = 0;
    purchases = [];
    reads = [];
    const getVirtualPermitTransactions = () =>
      defer(() => (reads.shift() === 'lost' ? lost() : of(succeeded(tickets))));
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        { provide: AuthenticationService, useValue: { signedOut: EMPTY } },
        {
          provide: MessagesService,
          useValue: { afterYes: (_title: string, _question: string, call: () => unknown) => call() },
        },
        { provide: ParkoraService, useValue: { purchaseVirtualPermit, getVirtualPermitTransactions } },
      ],
    });
    service = TestBed.inject(TicketExtensionService);
  });

  const end = (zone: string) =>
    Math.round(
      (Date.parse(tickets.find(({ ticketNo }) => ticketNo === zone)?.expiryTime ?? '') - Date.now()) / hour,
    );
  /** Gives the zone of the ticket that it reports as bought, or "failed". */
  const outcome = (call: ReturnType<TicketExtensionService['purchase']>) =>
    firstValueFrom(call).then(
      ({ data }) => data?.ticketNo,
      () => 'failed',
    );
  const extend = () => outcome(service.extend({ ticket: tickets[0], vehicleId: 1, containerIds: [] }));
  const buy = (parkingZoneType: string) =>
    outcome(service.purchase({ parkingPeriod: 1, parkingZoneType, sectorCode: '', vehicleId: 1 }, []));

  it.each([
    ['made all the same', 'lost after', 'STANDARD', 2],
    ['not made', 'lost before', 'failed', 1],
  ] as const)('an extension that was %s is reported as such', async (_, how, told, endsIn) => {
    purchases = [how];
    expect(await extend()).toBe(told);
    expect([end('STANDARD'), end('PREMIUM')]).toEqual([endsIn, 3]);
  });

  it.each([
    ['beside a running one', [] as const],
    ['without a look at the tickets before', ['lost'] as const],
  ])('a new ticket is found, %s', async (_, failingReads) => {
    tickets = [ticket('PREMIUM', 3)];
    reads = [...failingReads];
    purchases = ['lost after'];
    expect(await buy('STANDARD')).toBe('STANDARD');
    expect(end('STANDARD')).toBe(1);
  });

  it('buys nothing more until it is known whether the last purchase was made', async () => {
    purchases = ['lost after'];
    reads = ['answered', 'lost', 'lost'];
    expect([await buy('STANDARD'), await buy('STANDARD')]).toEqual(['failed', 'failed']);
    // Another zone has nothing to do with it.
    expect(await buy('PREMIUM')).toBe('PREMIUM');
    expect([await buy('STANDARD'), orders]).toEqual(['STANDARD', 2]);
    expect([await buy('STANDARD'), orders, end('STANDARD')]).toEqual(['STANDARD', 3, 3]);
  });
});
