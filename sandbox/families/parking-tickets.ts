/*
 * Sells parking tickets against a toll wallet and lists those bought here and those paid by card.
 * A purchase is priced first, may then be answered with one or more free-parking questions, and
 * only after that charges the wallet and extends or creates a ticket. The pending question is kept
 * on the account between requests and has to come back unchanged. Tickets are stored with bare
 * codes and ids; names and vehicle data are added each time one is returned.
 */
import { ParkingTypesEnum } from '@app/enum/parking-types.enum';
import { Lookups } from '@app/enum/lookups.enum';
import type { FreeParkingQuestion, PurchaseTicketHistory } from '@app/models/parking-ticket.model';
import { randomUUID } from 'node:crypto';
import { isDeepStrictEqual } from 'node:util';
import { z } from 'zod';
import type { Family } from '../api';
import { byId, id } from '../find';
import { tables, lookup } from '../lookups';
import { defaultWallet, payByWallet, round } from '../money';
import { time, within } from '../paging';
import { sectors } from '../sectors';
import { Refusal } from '../refusal';
import { ticketNumber } from '../seeds/parking';
import type { Account, StoredTicket, StoredVehicle } from '../state';
import { text, type Language } from '../texts';

const purchase = z.object({
  parkingPeriod: z.number().int().positive(),
  parkingZoneType: z.string(),
  sectorCode: z.literal(''),
  vehicleId: id,
  isConfirmed: z.literal(true).optional(),
  initiateResponse: z.unknown().optional(),
});

const hour = 60 * 60 * 1000;
const longestWindow = 48 * hour;

/** Tickets bought in the app, paid by a toll wallet, and those that parking cards paid for at the machines. */
export const parkingTickets: Family = api => {
  api.post('parkora/purchase-virtual-permit', purchase, ({ world, account, body, language, say }) => {
    // Vehicle and price are settled before any question is asked, so a period without a tariff is
    // refused at once and leaves a pending answer as it was.
    const vehicle = byId(account.vehicles, body.vehicleId);
    const amount = priceOf(body.parkingZoneType, body.parkingPeriod);
    // The app must echo the stored question in full, count included. A changed one is refused
    // before the wallet is touched.
    if (body.isConfirmed && !isDeepStrictEqual(body.initiateResponse, account.freeParkingAnswer)) {
      world.problem('parkora/purchase-virtual-permit', '"initiateResponse" came back changed', account);
      throw new Refusal(text('Please try again.', 'يرجى المحاولة مرة أخرى.'), 'CONFIRMATION_UNKNOWN');
    }
    // An unconfirmed request starts counting from 0 again. With two questions configured, the
    // first request gets question 1, its confirmation carries asked = 1 and gets question 2, and
    // the next confirmation carries 2, which is no longer below the limit, so the purchase goes
    // on.
    const asked = body.isConfirmed ? (account.freeParkingAnswer?.asked ?? 0) : 0;
    if (asked < account.switches.freeParkingQuestions) {
      account.freeParkingAnswer = { reference: randomUUID(), asked: asked + 1 };
      return {
        isFreeParking: true,
        confirmationMessage: say(
          text(
            '<b>Parking is free of charge now.</b> Buy a ticket for the hours after 22:00 & tomorrow?',
            '<b>المواقف مجانية الآن.</b> هل تريد شراء تذكرة للساعات بعد 22:00 & غداً؟',
          ),
        ),
        initiateResponse: account.freeParkingAnswer,
      } satisfies FreeParkingQuestion;
    }
    // An answer counts for one purchase. It is cleared before the payment, so if that throws, the
    // questions start over with the next attempt.
    account.freeParkingAnswer = undefined;
    // The payment comes before any change to the tickets; if it throws, none is added or extended.
    payByWallet(world, account, walletFor(account, vehicle), {
      type: 'PARKING_TICKET',
      amount,
      service: 'PARKORA',
    });
    const ticket = extendOrAdd(account, vehicle, body.parkingZoneType, () => ticketNumber(world));
    // A new ticket comes back with its expiry set to now, so one sum serves both cases. Three
    // hours bought at 10:00 last until 13:00; two more bought at 12:00 move that to 15:00, not
    // 14:00.
    ticket.expiryTime = new Date(Date.parse(ticket.expiryTime) + body.parkingPeriod * hour).toISOString();
    // The amount adds up over extensions: 6 for three standard hours plus 4 for two more gives 10.
    ticket.chargeableAmount = round(ticket.chargeableAmount + amount);
    return ticketRecord(account, ticket, language);
  });

  api.post('parkora/get-last-parkora-transaction', ({ account, query, language }) => {
    const { id } = byId(account.vehicles, query('VehicleId'));
    // New tickets go to the front of the list, so the first match is the one begun last; extending
    // a ticket doesn't move it.
    const ticket = account.tickets.find(({ vehicleId }) => vehicleId === id);
    return ticket && ticketRecord(account, ticket, language);
  });

  // These two take the filter itself as their body.

  api.post(
    'parkora/get-virtual-permit-transactions',
    z.object({
      vehicleId: id.nullish(),
      ticketNumber: z.string().optional(),
      dateFrom: z.iso.datetime(),
      dateTo: z.iso.datetime(),
    }),
    ({ account, body, language }) => {
      // Only the width of the window is limited, not how far back it lies. Exactly 48 hours still
      // pass.
      if (Date.parse(body.dateTo) - Date.parse(body.dateFrom) > longestWindow) {
        throw new Refusal(
          text('Tickets can be had for 48 hours only.', 'التذاكر متاحة لآخر 48 ساعة فقط.'),
          'WINDOW_TOO_LONG',
        );
      }
      // Ids are compared as strings because the body may carry a number or a string.
      const found = account.tickets.filter(
        ({ vehicleId, ticketNo, startTime }) =>
          (!body.vehicleId || String(body.vehicleId) === String(vehicleId)) &&
          (!body.ticketNumber || ticketNo.includes(body.ticketNumber)) &&
          within(startTime, body.dateFrom, body.dateTo),
      );
      // A list without entries doesn't come at all.
      return found.length ? found.map(ticket => ticketRecord(account, ticket, language)) : undefined;
    },
  );

  api.post(
    'parkora/get-virtual-permit-pdm-transactions',
    z.object({
      cardNumbers: z.array(z.string()),
      dateFrom: time.optional(),
      dateTo: time.optional(),
    }),
    ({ account, body }) =>
      account.cardTickets.filter(
        ({ cardNumber, createdOn }) =>
          (body.cardNumbers.length === 0 || body.cardNumbers.includes(cardNumber)) &&
          within(createdOn, body.dateFrom, body.dateTo),
      ),
  );

  // One path, two answers.
  api.get('parkora/get-sectors', () => sectors);
  api.post('parkora/get-sectors', z.object({}), () =>
    sectors.map((sectorCode, index) => ({ id: index + 1, sectorCode })),
  );
};

/** What the app shows on its tiles is only a forecast; this is the price. */
function priceOf(zone: string, hours: number): number {
  // Standard costs 2 an hour up to seven hours (14) or 15 for a full day; premium costs 3 an hour
  // up to four (12). Anything between, such as eight standard hours, has no price and is refused.
  // The schema has already ruled out zero, negative and broken hours.
  if (zone === ParkingTypesEnum.Standard && hours === 24) return 15;
  if (zone === ParkingTypesEnum.Standard && hours <= 7) return hours * 2;
  if (zone === ParkingTypesEnum.Premium && hours <= 4) return hours * 3;
  throw new Refusal(
    text('There is no ticket for this zone and period.', 'لا توجد تذكرة لهذه المنطقة والمدة.'),
    'NO_TARIFF',
  );
}

/** Other people's vehicles without a wallet park on the customer's default one. */
function walletFor(account: Account, vehicle: StoredVehicle): string | null {
  // The customer's own vehicle never falls back to the default wallet; without an assigned one it
  // is refused.
  const token = vehicle.fyndoWalletToken ?? (vehicle.isOwn ? null : defaultWallet(account)?.token);
  if (token) return token;
  throw new Refusal(
    text('No wallet is assigned to this vehicle.', 'لا توجد محفظة مرتبطة بهذه المركبة.'),
    'NO_WALLET',
  );
}

/** A running ticket for the same zone grows; otherwise a new one begins now. */
function extendOrAdd(
  account: Account,
  vehicle: StoredVehicle,
  zone: string,
  newNumber: () => string,
): StoredTicket {
  // Both sides are ISO strings in UTC with the same layout, so comparing them as text also
  // compares the times. A ticket that ends at this very moment no longer counts as running.
  const now = new Date().toISOString();
  const running = account.tickets.find(
    ticket => ticket.vehicleId === vehicle.id && ticket.zone === zone && ticket.expiryTime > now,
  );
  if (running) return running;
  // The number comes from a callback, so none is drawn when a running ticket is extended. Expiry
  // equals start and the amount is 0 because the purchase route adds the hours and the price.
  const ticket = {
    ticketNo: newNumber(),
    vehicleId: vehicle.id,
    zone,
    startTime: now,
    expiryTime: now,
    chargeableAmount: 0,
  };
  account.tickets.unshift(ticket);
  return ticket;
}

function ticketRecord(account: Account, ticket: StoredTicket, language: Language): PurchaseTicketHistory {
  const { vehicleId, zone, ...others } = ticket;
  // Former vehicles are searched too, so a ticket keeps its plate number after the vehicle has
  // left the account.
  const vehicle = [...account.vehicles, ...account.formerVehicles].find(({ id }) => id === vehicleId);
  // A code that is absent or not in the table gives null, which is how the plate details of an
  // ended ticket turn out empty.
  const named = (table: keyof typeof tables, code: string | undefined) => {
    const item = tables[table].find(other => other.code === code);
    return item ? lookup(item, language) : null;
  };
  // What has ended names nothing of the plate but its number and prefix.
  const isRunning = Date.parse(ticket.expiryTime) > Date.now();
  const plate = isRunning ? vehicle : undefined;
  return {
    ...others,
    parkingZoneType: named(Lookups.ParkingTypes, zone) ?? {},
    vehicleInfo: {
      id: vehicleId,
      plateNumber: vehicle?.plateNumber,
      platePrefix: vehicle?.platePrefix,
      plateSource: named(Lookups.VehiclePlateSource, plate?.lookupPlateSourceCode),
      plateKind: named(Lookups.VehiclePlateKind, plate?.lookupPlateKindCode),
      plateColor: null,
    },
  };
}
