import type { Vehicle } from '@app/models/vehicle.model';
import { sameId } from '@app/utilities/replies';

/** Only the first two places can be chosen. */
export type Place = 1 | 2;
export type Slots = Partial<Record<Place, OrderedVehicle>>;

/** A vehicle, or a plate of the list to choose from: each names its kind in its own way. */
export type OrderedVehicle = Vehicle & { plateKindName?: string };

/** What the page and its picker hand to each other. */
export interface SelectedOrder {
  order: Place;
  vehicle?: OrderedVehicle;
}

/** A picked vehicle leaves the other place if it stood there. */
export function withPick(slots: Slots, { order, vehicle }: SelectedOrder): Slots {
  if (!vehicle) {
    return slots;
  }
  const other = order === 1 ? 2 : 1;
  return {
    [order]: vehicle,
    [other]: sameId(slots[other]?.id, vehicle.id) ? undefined : slots[other],
  };
}

export function presentOrder(vehicles: Vehicle[]): Slots {
  const at = (place: Place): Vehicle | undefined =>
    vehicles.find(({ currentOrder }) => currentOrder === place);
  return { 1: at(1), 2: at(2) };
}

/** The whole records, with what changes. */
export function newOrder(slots: Slots, now = new Date()): Vehicle[] {
  return ([1, 2] as const).flatMap(place => {
    const vehicle = slots[place];
    return vehicle
      ? {
          ...vehicle,
          previousOrder: vehicle.currentOrder,
          currentOrder: place,
          orderEffectiveDate: now.toISOString(),
        }
      : [];
  });
}
