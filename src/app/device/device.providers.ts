import type { EnvironmentProviders, Provider } from '@angular/core';
import { AppInfo } from './app-info';
import { AppStore } from './app-store';
import { Attribution, NoAttribution } from './attribution';
import { Biometrics } from './biometrics';
import { CredentialStore } from './credential-store';
import { DeepLinks } from './deep-links';
import { Dialler, MapLauncher, MessageComposer } from './hand-off';
import { InAppBrowser, SystemBrowser } from './in-app-browser';
import { NetworkState } from './network-state';
import { PhoneAppInfo } from './phone/app-info';
import { PhoneAppStore } from './phone/app-store';
import { PhoneBiometrics } from './phone/biometrics';
import { PhoneCredentialStore } from './phone/credential-store';
import { PhoneDeepLinks } from './phone/deep-links';
import { PhoneDialler, PhoneMapLauncher, PhoneMessageComposer } from './phone/hand-off';
import { PhoneInAppBrowser, PhoneSystemBrowser } from './phone/in-app-browser';
import { PhoneNetworkState } from './phone/network-state';
import { PhonePlatform } from './phone/platform';
import { PhoneKeyboard, PhoneScreenOrientation, PhoneSplashScreen, PhoneStatusBar } from './phone/screen';
import { OverlayWaitDialog } from './phone/wait-dialog';
import { DevicePlatform } from './platform';
import { Keyboard, ScreenOrientation, SplashScreen, StatusBar, WaitDialog } from './screen';

/** The phone's plug-ins. Development builds put the stand-ins of `browser/` in place of this file. */
export const deviceProviders: (Provider | EnvironmentProviders)[] = [
  { provide: AppInfo, useClass: PhoneAppInfo },
  { provide: AppStore, useClass: PhoneAppStore },
  { provide: Attribution, useClass: NoAttribution },
  { provide: Biometrics, useClass: PhoneBiometrics },
  { provide: CredentialStore, useClass: PhoneCredentialStore },
  { provide: DeepLinks, useClass: PhoneDeepLinks },
  { provide: DevicePlatform, useClass: PhonePlatform },
  { provide: Dialler, useClass: PhoneDialler },
  { provide: InAppBrowser, useClass: PhoneInAppBrowser },
  { provide: Keyboard, useClass: PhoneKeyboard },
  { provide: MapLauncher, useClass: PhoneMapLauncher },
  { provide: MessageComposer, useClass: PhoneMessageComposer },
  { provide: NetworkState, useClass: PhoneNetworkState },
  { provide: ScreenOrientation, useClass: PhoneScreenOrientation },
  { provide: SplashScreen, useClass: PhoneSplashScreen },
  { provide: StatusBar, useClass: PhoneStatusBar },
  { provide: SystemBrowser, useClass: PhoneSystemBrowser },
  { provide: WaitDialog, useClass: OverlayWaitDialog },
];
