import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { DeviceLocation, type Position, PositionError, type StreetAddress } from '../location';

@Injectable()
export class PhoneLocation extends DeviceLocation {
  async position(): Promise<Position> {
    const { Geolocation } = await import('@capacitor/geolocation');
    try {
      // iPhones find each position anew, whatever age is allowed, and take ten seconds for an exact one. Android phones
      // take five when the location has just been switched on.
      const timeout = Capacitor.getPlatform() === 'ios' ? 30_000 : 15_000;
      const options = { enableHighAccuracy: true, maximumAge: 60_000, timeout };
      const { latitude, longitude } = (await Geolocation.getCurrentPosition(options)).coords;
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

/** Denied or restricted, in the plug-in's codes and in that of an ordinary browser. */
function wasRefused(error: unknown): boolean {
  const { code } = error as { code?: string | number };
  return code === 'OS-PLUG-GLOC-0003' || code === 'OS-PLUG-GLOC-0008' || code === 1;
}
