import type { Fine } from '@app/models/fine.model';
import type { Id } from '@app/models/id.model';

// A file of their own: the first load needs nothing else about fines and vehicles.

/** How the names of all things of a kind begin. */
export const fineThings = 'fine ';
export const parkingFineThings = 'parking fine ';
export const vehicleThings = 'vehicle ';

/** What a payment for the fine is for. */
export function fineThing({ id, pvtNum }: Pick<Fine, 'id' | 'pvtNum'>): string {
  return pvtNum ? `${parkingFineThings}${pvtNum}` : `${fineThings}${id}`;
}

/** What a payment for the registration of the vehicle is for. */
export function vehicleThing(id: Id): string {
  return `${vehicleThings}${id}`;
}
