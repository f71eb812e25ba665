/*
 * Asks the phone whether another app is there, and opens this app's page in the system's settings;
 * in a browser the answer is no and nothing opens.
 */
import { Injectable } from '@angular/core';
import { AppLauncher } from '@capacitor/app-launcher';
import { InstalledApps, SystemSettings } from '../system';
import { isPhone } from './plug-in';

@Injectable()
export class PhoneInstalledApps extends InstalledApps {
  async isInstalled(app: string): Promise<boolean> {
    if (!isPhone) return false;
    try {
      // A query that fails counts as "not installed", so callers need no error handling.
      return (await AppLauncher.canOpenUrl({ url: app })).value;
    } catch {
      return false;
    }
  }
}

@Injectable()
export class PhoneSystemSettings extends SystemSettings {
  async openAppPage(): Promise<void> {
    if (!isPhone) return;
    const { AndroidSettings, IOSSettings, NativeSettings } = await import('capacitor-native-settings');
    // The plug-in takes the option that belongs to the system it runs on.
    await NativeSettings.open({
      optionAndroid: AndroidSettings.ApplicationDetails,
      optionIOS: IOSSettings.App,
    });
  }
}
