import { ParkingTypesEnum } from '@app/enum/parking-types.enum';
import type { CardTicket, StoredCard, StoredTicket, StoredVehicle, StoredWallet } from '../state';
import type { World } from '../world';
import { daysFromNow, minutesFromNow } from './dates';

/** Digits alone: the search takes nothing else. */
export const ticketNumber = (world: World): string => `20${String(world.nextId()).padStart(8, '0')}`;

export function tickets(world: World, vehicles: StoredVehicle[]): StoredTicket[] {
  const { Standard, Premium } = ParkingTypesEnum;
  const day = 24 * 60;
  const rows: [vehicle: number, zone: string, startedMinutesAgo: number, hours: number][] = [
    // Ends in 31 minutes, in 2 minutes, ended a minute ago, yesterday's, and one that is too old for the list.
    [0, Standard, 29, 1],
    [1, Premium, 58, 1],
    [2, Standard, 121, 2],
    [3, Premium, day, 3],
    [0, Standard, 6 * day, 24],
    // Ends in 45 minutes. Somebody else's vehicle, and last: journeys read the first ticket.
    [vehicles.findIndex(({ isOtherVehicle }) => isOtherVehicle), Standard, 15, 1],
  ];
  return rows.map(([vehicle, zone, startedMinutesAgo, hours]) => ({
    ticketNo: ticketNumber(world),
    vehicleId: vehicles[vehicle].id,
    zone,
    startTime: minutesFromNow(-startedMinutesAgo),
    expiryTime: minutesFromNow(-startedMinutesAgo + hours * 60),
    chargeableAmount: hours === 24 ? 15 : hours * (zone === Premium ? 3 : 2),
  }));
}

const cardNames = [
  ['Blue card', 'البطاقة الزرقاء'],
  ['Family', 'العائلة'],
  ['Office parking near the harbour', 'مواقف المكتب قرب الميناء'],
  ['Guests', ''],
];

/** One more than fits on a page. The second one is switched off. */
export const cards = (world: World, wallets: StoredWallet[]): StoredCard[] =>
  Array.from({ length: 11 }, (_, index) => {
    const id = world.nextId();
    const [englishCardName, arabicCardName] = cardNames[index % cardNames.length];
    return {
      id,
      cardNumber: `9784${String(id).padStart(12, '0')}`,
      englishCardName,
      arabicCardName,
      walletToken: wallets[index % 3].token,
      isActive: index !== 1,
      creationDate: daysFromNow(-3 - index * 20),
      expiryDate: daysFromNow(900 - index * 20),
    };
  });

/** What the first cards paid for at the machines. */
export const cardTickets = (paidBy: StoredCard[]): CardTicket[] =>
  [0, 1, 0, 2, 0].map((card, index) => ({
    cardNumber: paidBy[card].cardNumber,
    amount: 2 + index * 2,
    createdOn: daysFromNow(-0.2 - index * 8),
  }));
