/*
 * Makes toll passages dated back from now at a fixed step, shared out in turn over the vehicles
 * and gates. Both exported builders go through the same helper, and the unpaid one then overrides
 * the paid state.
 */
import { gates } from '../gates';
import type { Passage, StoredVehicle } from '../state';
import type { World } from '../world';
import { daysFromNow } from './dates';

const fee = 4;

/** Passages of 14 months, paid by each vehicle's wallet; the last gate is never used. */
export function paidPassages(world: World, vehicles: StoredVehicle[]): Passage[] {
  const own = vehicles.filter(vehicle => vehicle.isOwn && vehicle.fyndoWalletToken && vehicle.isRegistered);
  // The passages lie 5 days apart, the oldest 415.4 days back. Length 0 without vehicles keeps
  // index % 0 from picking an undefined vehicle.
  return Array.from({ length: own.length ? 84 : 0 }, (_, index) =>
    passage(world, own[index % own.length], -0.4 - index * 5, index),
  );
}

/** Recent passages that a wallet could not pay. */
export const unpaidPassages = (world: World, vehicles: StoredVehicle[], count: number): Passage[] =>
  Array.from({ length: vehicles.length ? count : 0 }, (_, index) => ({
    ...passage(world, vehicles[index % vehicles.length], -0.6 - index * 1.5, index),
    isPaid: false,
    isExempted: false,
  }));

const passage = (world: World, vehicle: StoredVehicle, days: number, index: number): Passage => ({
  id: world.nextId(),
  vehicleId: vehicle.id,
  gateCode: gates[index % (gates.length - 1)].code,
  transactionDate: daysFromNow(days),
  fees: vehicle.isExempted ? 0 : fee,
  isPaid: true,
  isExempted: Boolean(vehicle.isExempted),
  walletToken: vehicle.fyndoWalletToken,
});
