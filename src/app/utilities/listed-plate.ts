import { map, type Observable } from 'rxjs';
import type { ReplyEnvelope } from '@app/models/reply-envelope.model';
import type { FilterOnly } from '@app/models/search-criteria.model';
import type { PlateFields, PlateFilter, VehiclePlate } from '@app/models/vehicle.model';
import { findPlate } from './vehicles';

/** One plate of the back end's lists, if it is there. Without its number they may come without it. */
export function listedPlate(
  search: (filter: FilterOnly<PlateFilter>) => Observable<ReplyEnvelope<VehiclePlate[]>>,
  plate: Partial<PlateFields>,
): Observable<VehiclePlate | undefined> {
  const { plateNumber, platePrefix } = plate;
  return search({ searchFilters: { plateNumber, platePrefix, isExactSearchEnabled: false } }).pipe(
    map(({ isSuccess, data }) => (isSuccess ? findPlate(data, plate) : undefined)),
  );
}
