import {
  type EnvironmentProviders,
  type Provider,
  inject,
  provideEnvironmentInitializer,
} from '@angular/core';
import { AppInfo } from '../app-info';
import { AppStore } from '../app-store';
import { Attribution, NoAttribution } from '../attribution';
import { Biometrics } from '../biometrics';
import { CredentialStore } from '../credential-store';
import { DeepLinks } from '../deep-links';
import { Dialler, MapLauncher, MessageComposer } from '../hand-off';
import { InAppBrowser, SystemBrowser } from '../in-app-browser';
import { NetworkState } from '../network-state';
import { OverlayWaitDialog } from '../phone/wait-dialog';
import { DevicePlatform } from '../platform';
import { Keyboard, ScreenOrientation, SplashScreen, StatusBar, WaitDialog } from '../screen';
import { DevelopmentDevice } from './development-device';
import { BrowserSystemBrowser, FrameBrowser } from './in-app-browser';
import { BrowserPlatform } from './platform';
import {
  BrowserAppInfo,
  BrowserAppStore,
  BrowserBiometrics,
  BrowserCredentialStore,
  BrowserDeepLinks,
  BrowserDialler,
  BrowserKeyboard,
  BrowserMapLauncher,
  BrowserMessageComposer,
  BrowserNetworkState,
  BrowserScreenOrientation,
  BrowserSplashScreen,
  BrowserStatusBar,
} from './stand-ins';

/** Stand-ins for the phone's plug-ins, for development builds in a desktop browser. */
export const deviceProviders: (Provider | EnvironmentProviders)[] = [
  DevelopmentDevice,
  provideEnvironmentInitializer(() => Object.assign(window, { device: inject(DevelopmentDevice) })),
  { provide: AppInfo, useClass: BrowserAppInfo },
  { provide: AppStore, useClass: BrowserAppStore },
  { provide: Attribution, useClass: NoAttribution },
  { provide: Biometrics, useClass: BrowserBiometrics },
  { provide: CredentialStore, useClass: BrowserCredentialStore },
  { provide: DeepLinks, useClass: BrowserDeepLinks },
  { provide: DevicePlatform, useClass: BrowserPlatform },
  { provide: Dialler, useClass: BrowserDialler },
  { provide: InAppBrowser, useClass: FrameBrowser },
  { provide: Keyboard, useClass: BrowserKeyboard },
  { provide: MapLauncher, useClass: BrowserMapLauncher },
  { provide: MessageComposer, useClass: BrowserMessageComposer },
  { provide: NetworkState, useClass: BrowserNetworkState },
  { provide: ScreenOrientation, useClass: BrowserScreenOrientation },
  { provide: SplashScreen, useClass: BrowserSplashScreen },
  { provide: StatusBar, useClass: BrowserStatusBar },
  { provide: SystemBrowser, useClass: BrowserSystemBrowser },
  { provide: WaitDialog, useClass: OverlayWaitDialog },
];
