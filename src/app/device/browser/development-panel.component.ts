import { Component, inject } from '@angular/core';
import { type Arrival, DevelopmentDevice, type DeviceSettings } from './development-device';

type Setting = keyof DeviceSettings;

@Component({
  selector: 'app-development-panel',
  templateUrl: './development-panel.component.html',
  styleUrl: './development-panel.component.scss',
})
export class DevelopmentPanel {
  readonly device = inject(DevelopmentDevice);
  isOpen = false;

  readonly choices: { name: Setting; label: string; values: string[] }[] = [
    { name: 'kind', label: 'Phone', values: ['desktop', 'android', 'ios'] },
    { name: 'network', label: 'Network', values: ['on', 'off'] },
    { name: 'biometrics', label: 'Finger or face', values: ['pass', 'fail', 'none'] },
    { name: 'browser', label: 'Web window', values: ['opens', 'fails'] },
    { name: 'otherApps', label: 'Other apps', values: ['installed', 'missing'] },
    { name: 'picks', label: 'Picked files', values: ['file', 'refused', 'empty', 'no type'] },
    { name: 'location', label: 'Location', values: ['found', 'refused', 'unavailable'] },
    { name: 'address', label: 'Address', values: ['found', 'unknown', 'late'] },
    { name: 'push', label: 'Notifications', values: ['allowed', 'refused'] },
  ];
  readonly notificationTypes = [
    'RemainingBalance',
    'InsufficientBalance',
    'UnregisteredVehicle',
    'Transaction',
    'Fine',
    'RequestStatus',
  ];
  readonly arrivals: Arrival[] = ['in front', 'tapped', 'opens the app'];

  choose(name: Setting, value: string): void {
    this.device.set({ [name]: value });
  }

  openLink(url: string, startsApp: boolean): void {
    if (startsApp) this.device.launchByLink(url);
    else this.device.openLink(url);
  }
}
