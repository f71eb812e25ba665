import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { defer, lastValueFrom, NEVER, of, throwError } from 'rxjs';
import type { PurchaseTicketDto, PurchaseTicketHistory } from '@app/models/parking-ticket.model';
import { ParkoraService } from '@app/services/parkora.service';
import { succeeded } from '@app/utilities/replies';
import { AuthenticationService } from './authentication.service';
import { MessagesService } from './messages.service';
import { TicketExtensionService } from './ticket-extension.service';

const hour = 3_600_000;
const lost = () => throwError(() => new HttpErrorResponse({ status: 500 }));

describe('buying parking when answers get lost', () => {
  let tickets: PurchaseTicketHistory[];
  let service: TicketExtensionService;
  let orders: number;
  /** What happens to the next calls; without an entry they are answered. */
  let purchases: ('answered' | 'lost after' | 'lost before')[];
  let reads: ('answered' | 'lost' | 'refused')[];
  let heard: string[];
  let wantsAgain: boolean;
  /** The back end asks once whether parking is wanted although it is free. */
  let isFree: boolean;
  /** Happens while the next questions are open. */
  let meanwhile: (() => void)[];

  const ticket = (zone: string, endsIn: number) =>
    ({
      ticketNo: zone,
      startTime: new Date(Date.now()).toISOString(),
      expiryTime: new Date(Date.now() + endsIn * hour).toISOString(),
      parkingZoneType: { code: zone, name: zone },
    }) as PurchaseTicketHistory;

  const purchaseVirtualPermit = ({ parkingZoneType, parkingPeriod }: PurchaseTicketDto) =>
    defer(() => {
      orders++;
      if (isFree) {
        isFree = false;
        return of(succeeded({ isFreeParking: true }));
      }
      const how = purchases.shift() ?? 'answered';
      if (how === 'lost before') {
        return lost();
      }
      const running = tickets.find(other => other.parkingZoneType?.code === parkingZoneType);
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
    heard = [];
    wantsAgain = false;
    isFree = false;
    meanwhile = [];
    localStorage.clear();
    const getVirtualPermitTransactions = () =>
      defer(() => {
        const how = reads.shift() ?? 'answered';
        const reply = { isSuccess: how === 'answered', data: how === 'answered' ? tickets : null };
        return how === 'lost' ? lost() : of(reply);
      });
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        {
          provide: AuthenticationService,
          useValue: { signedOut: NEVER, signOuts: 0, getUsername: () => 'a' },
        },
        {
          provide: MessagesService,
          useValue: {
            afterYes: (_title: string, _question: string, call: () => unknown) => {
              meanwhile.shift()?.();
              return call();
            },
            showErrorToast: (text: string) => heard.push(text),
            confirmRepeat: async (_title: string, question: string) => (heard.push(question), wantsAgain),
            showAlert: (title: string) => heard.push(title),
          },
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
  /** Gives the zone of the ticket that it reports as bought, "nothing" after a No, or "failed". */
  const outcome = (call: ReturnType<TicketExtensionService['purchase']>) =>
    lastValueFrom(call, { defaultValue: succeeded({ ticketNo: 'nothing' } as PurchaseTicketHistory) }).then(
      ({ data }) => data?.ticketNo,
      () => 'failed',
    );
  const expired = () => heard.push('read anew');
  const extend = () =>
    outcome(service.extend({ ticket: tickets[0], vehicleId: 1, containerIds: [], expired }));
  const buy = (parkingZoneType: string, parkingPeriod = 1) =>
    outcome(service.purchase({ parkingPeriod, parkingZoneType, sectorCode: '', vehicleId: 1 }, []));

  it.each([
    ['made all the same', 'lost after', 'STANDARD', 2],
    ['not made', 'lost before', 'failed', 1],
  ] as const)('an extension that was %s is reported as such', async (_, how, told, endsIn) => {
    purchases = [how];
    expect(await extend()).toBe(told);
    expect([end('STANDARD'), end('PREMIUM')]).toEqual([endsIn, 3]);
  });

  it.each([
    ['before it is tapped', 0, 0],
    ['while the question is open', 1, 0],
    ['while the back end asks about free parking', 2, 1],
  ])('a ticket that runs out %s is not extended', async (_, questions, sent) => {
    const [ended] = tickets;
    const runOut = () => (ended.expiryTime = new Date().toISOString());
    isFree = true;
    meanwhile = [...Array(Math.max(0, questions - 1)).fill(() => undefined), runOut];
    if (!questions) {
      runOut();
    }
    expect(await extend()).toBe('nothing');
    expect([orders, heard]).toEqual([sent, ['tickets.expiredTicketRenew', 'read anew']]);
  });

  it('a new ticket is found beside a running one', async () => {
    tickets = [ticket('PREMIUM', 3)];
    purchases = ['lost after'];
    expect([await buy('STANDARD', 2), end('STANDARD')]).toEqual(['STANDARD', 2]);
  });

  it('the first ticket of all is found', async () => {
    tickets = [];
    purchases = ['lost after'];
    expect([await buy('STANDARD', 2), heard]).toEqual(['STANDARD', []]);
  });

  it.each(['lost', 'refused'] as const)("doesn't take a running ticket for a new one: %s", async how => {
    purchases = ['lost before'];
    reads = [how];
    expect([await buy('STANDARD'), heard]).toEqual(['failed', ['payments.unconfirmedTitle']]);
  });

  it('asks before more is bought after a purchase that nobody knows of', async () => {
    purchases = ['lost after'];
    reads = ['answered', 'lost'];
    expect([await buy('STANDARD', 1), heard]).toEqual(['failed', ['payments.unconfirmedTitle']]);
    // Found by now, it answers for an equal order alone.
    expect([await buy('STANDARD', 4), heard[1], orders]).toEqual(['nothing', 'payments.hasBeenPaid', 1]);
    expect([await buy('STANDARD', 4), heard.length, end('STANDARD')]).toEqual(['STANDARD', 2, 6]);
  });
});
