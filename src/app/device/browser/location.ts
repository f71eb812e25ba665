import { Injectable, inject } from '@angular/core';
import { DeviceLocation, type Position, PositionError, type StreetAddress } from '../location';
import { DevelopmentDevice } from './development-device';

@Injectable()
export class BrowserLocation extends DeviceLocation {
  private readonly device = inject(DevelopmentDevice);

  async position(): Promise<Position> {
    const { location } = this.device.settings;
    if (location !== 'found') throw new PositionError(location);
    return { latitude: 25.2048, longitude: 55.2708 };
  }

  async addressAt({ latitude, longitude }: Position): Promise<StreetAddress | undefined> {
    const { address } = this.device.settings;
    if (address === 'unknown') return undefined;
    if (address === 'late') await new Promise(resolve => setTimeout(resolve, 5000));
    return {
      subThoroughfare: `${Math.round((latitude + longitude) * 1000) % 100}`,
      thoroughfare: 'Sheikh Zayed Road',
      locality: 'Dubai',
      administrativeArea: 'Dubai',
      countryName: 'United Arab Emirates',
    };
  }
}
