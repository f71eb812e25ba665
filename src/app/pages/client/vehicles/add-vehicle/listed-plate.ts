import { map, type Observable } from 'rxjs';
import type { OtherVehicle } from '@app/models/other-vehicle.model';
import type { VehiclePlate } from '@app/models/vehicle.model';
import type { Reply } from '@app/services/service-base';
import { isSamePlate } from '@app/utilities/vehicles';

/** The added vehicle among all plates, for `orFound`: none means that it wasn't added. */
export function listedPlate(plates: Reply<VehiclePlate[]>, added: OtherVehicle): Observable<unknown> {
  return plates.pipe(map(({ data }) => data?.find(plate => isSamePlate(plate, added))));
}
