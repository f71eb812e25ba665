import type { EnvironmentProviders, Provider } from '@angular/core';
import { AppInfo } from '../app-info';
import { AppStore } from '../app-store';
import { Attribution, NoAttribution } from '../attribution';
import { Biometrics } from '../biometrics';
import { Clipboard } from '../clipboard';
import { CredentialStore } from '../credential-store';
import { DeepLinks } from '../deep-links';
import { FileOpener } from '../file-opener';
import { Dialler, MapLauncher, MessageComposer } from '../hand-off';
import { InAppBrowser, SystemBrowser } from '../in-app-browser';
import { DeviceLocation } from '../location';
import { Camera, DocumentPicker } from '../media';
import { NetworkState } from '../network-state';
import { PhoneAppInfo } from './app-info';
import { PhoneAppStore } from './app-store';
import { PhoneBiometrics } from './biometrics';
import { PhoneClipboard } from './clipboard';
import { PhoneCredentialStore } from './credential-store';
import { PhoneDeepLinks } from './deep-links';
import { PhoneFileOpener } from './file-opener';
import { PhoneDialler, PhoneMapLauncher, PhoneMessageComposer } from './hand-off';
import { PhoneInAppBrowser, PhoneSystemBrowser } from './in-app-browser';
import { PhoneLocation } from './location';
import { PhoneCamera, PhoneDocumentPicker } from './media';
import { PhoneNetworkState } from './network-state';
import { PhonePlatform } from './platform';
import { PhonePushNotifications } from './push-notifications';
import {
  PhoneKeyboard,
  PhoneNavigationBar,
  PhoneScreenOrientation,
  PhoneSplashScreen,
  PhoneTextSize,
} from './screen';
import { PhoneInstalledApps, PhoneSystemSettings } from './system';
import { OverlayWaitDialog } from './wait-dialog';
import { DevicePlatform } from '../platform';
import { PushNotifications } from '../push-notifications';
import { Keyboard, NavigationBar, ScreenOrientation, SplashScreen, TextSize, WaitDialog } from '../screen';
import { InstalledApps, SystemSettings } from '../system';

/** The phone's plug-ins. */
export const phoneProviders: (Provider | EnvironmentProviders)[] = [
  { provide: AppInfo, useClass: PhoneAppInfo },
  { provide: AppStore, useClass: PhoneAppStore },
  { provide: Attribution, useClass: NoAttribution },
  { provide: Biometrics, useClass: PhoneBiometrics },
  { provide: Camera, useClass: PhoneCamera },
  { provide: Clipboard, useClass: PhoneClipboard },
  { provide: CredentialStore, useClass: PhoneCredentialStore },
  { provide: DeepLinks, useClass: PhoneDeepLinks },
  { provide: DeviceLocation, useClass: PhoneLocation },
  { provide: DevicePlatform, useClass: PhonePlatform },
  { provide: Dialler, useClass: PhoneDialler },
  { provide: DocumentPicker, useClass: PhoneDocumentPicker },
  { provide: FileOpener, useClass: PhoneFileOpener },
  { provide: InAppBrowser, useClass: PhoneInAppBrowser },
  { provide: InstalledApps, useClass: PhoneInstalledApps },
  { provide: Keyboard, useClass: PhoneKeyboard },
  { provide: MapLauncher, useClass: PhoneMapLauncher },
  { provide: MessageComposer, useClass: PhoneMessageComposer },
  { provide: NavigationBar, useClass: PhoneNavigationBar },
  { provide: NetworkState, useClass: PhoneNetworkState },
  { provide: PushNotifications, useClass: PhonePushNotifications },
  { provide: ScreenOrientation, useClass: PhoneScreenOrientation },
  { provide: SplashScreen, useClass: PhoneSplashScreen },
  { provide: SystemBrowser, useClass: PhoneSystemBrowser },
  { provide: SystemSettings, useClass: PhoneSystemSettings },
  { provide: TextSize, useClass: PhoneTextSize },
  { provide: WaitDialog, useClass: OverlayWaitDialog },
];
