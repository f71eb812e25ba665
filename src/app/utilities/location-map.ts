import type { DeviceLocation, StreetAddress } from '@app/device/location';
import type { LocationMap } from '@app/models/gate.model';

/** The query that hands a place over to another page. */
export function locationQuery(place: LocationMap): { location: string } {
  return { location: JSON.stringify(place) };
}

/** Anybody can write an address: what is no place on earth counts as none. */
export function readLocation(query: string | null): LocationMap | undefined {
  try {
    const { lat, long, title } = JSON.parse(query ?? '') as LocationMap;
    const isPlace = isWithin(lat, 90) && isWithin(long, 180) && typeof title === 'string';
    return isPlace ? { lat, long, title } : undefined;
  } catch {
    return undefined;
  }
}

/** Gives the place its address, if there is one. A place that has been moved is another record, with its own. */
export async function findTitle(place: LocationMap, device: DeviceLocation): Promise<void> {
  const position = { latitude: place.lat, longitude: place.long };
  place.title = addressText(await device.addressAt(position).catch(() => undefined)) || place.title;
}

/** "7 Sheikh Zayed Road, Dubai, Dubai, United Arab Emirates"; nothing when no part is known. */
export function addressText(address?: StreetAddress): string {
  const { subThoroughfare, thoroughfare, locality, administrativeArea, countryName } = address ?? {};
  const parts = [subThoroughfare, thoroughfare, locality, administrativeArea, countryName];
  const [house, ...others] = parts.map(part => part ?? '');
  return parts.some(part => part) ? `${house} ${others.join(', ')}` : '';
}

/** The place as it is shown and sent. On an open road there is no address. */
export function placeText({ lat, long, title }: LocationMap): string {
  return title || `${lat.toFixed(5)}, ${long.toFixed(5)}`;
}

function isWithin(degrees: unknown, limit: number): boolean {
  return Number.isFinite(degrees) && Math.abs(degrees as number) <= limit;
}
