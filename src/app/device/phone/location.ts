import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { firstValueFrom, from, timeout, TimeoutError } from 'rxjs';
import { DeviceLocation, type Position, PositionError, type StreetAddress } from '../location';

@Injectable()
export class PhoneLocation extends DeviceLocation {
  async position(): Promise<Position> {
    const { Geolocation } = await import('@capacitor/geolocation');
    try {
      // iPhones find each position anew, whatever age is allowed, and take ten seconds for an exact one. Android phones
      // take five when the location has just been switched on.
      const isIPhone = Capacitor.getPlatform() === 'ios';
      const longestMs = isIPhone ? 30_000 : 15_000;
      const options = { enableHighAccuracy: true, maximumAge: 60_000, timeout: longestMs };
      const answer = from(Geolocation.getCurrentPosition(options));
      // When "Allow Once" has run out in the background, an iPhone neither asks the user again nor answers.
      const position = isIPhone ? answer.pipe(timeout(longestMs + 15_000)) : answer;
      const { latitude, longitude } = (await firstValueFrom(position)).coords;
      return { latitude, longitude };
    } catch (error) {
      throw new PositionError(wasRefused(error) ? 'refused' : 'unavailable');
    }
  }

  async addressAt({ latitude, longitude }: Position): Promise<StreetAddress | undefined> {
    const { NativeGeocoder } = await import('@capgo/nativegeocoder');
    const options = { latitude, longitude, useLocale: true, maxResults: 5 };
    return (await NativeGeocoder.reverseGeocode(options)).addresses[0];
  }
}

/** Denied, restricted or never asked for, in the plug-in's codes and in that of an ordinary browser. */
function wasRefused(error: unknown): boolean {
  if (error instanceof TimeoutError) return true;
  const { code } = error as { code?: string | number };
  return code === 'OS-PLUG-GLOC-0003' || code === 'OS-PLUG-GLOC-0008' || code === 1;
}
