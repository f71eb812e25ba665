import {
  APP_BOOTSTRAP_LISTENER,
  ApplicationRef,
  EnvironmentInjector,
  type EnvironmentProviders,
  NgZone,
  type Provider,
  createComponent,
  inject,
  provideEnvironmentInitializer,
} from '@angular/core';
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
import { PhoneClipboard } from '../phone/clipboard';
import { PhoneFileOpener } from '../phone/file-opener';
import { isPhone } from '../phone/plug-in';
import { phoneProviders } from '../phone/providers';
import { OverlayWaitDialog } from '../phone/wait-dialog';
import { DevicePlatform } from '../platform';
import { PushNotifications } from '../push-notifications';
import { Keyboard, NavigationBar, ScreenOrientation, SplashScreen, TextSize, WaitDialog } from '../screen';
import { InstalledApps, SystemSettings } from '../system';
import { DevelopmentDevice, isBackKey } from './development-device';
import { DevelopmentPanel } from './development-panel.component';
import { BrowserSystemBrowser, FrameBrowser } from './in-app-browser';
import { BrowserLocation } from './location';
import { BrowserCamera, BrowserDocumentPicker } from './media';
import { BrowserNetworkState, cutRequestsOffline } from './network-state';
import { BrowserPlatform } from './platform';
import { BrowserPushNotifications } from './push-notifications';
import {
  BrowserAppInfo,
  BrowserAppStore,
  BrowserBiometrics,
  BrowserCredentialStore,
  BrowserDeepLinks,
  BrowserDialler,
  BrowserInstalledApps,
  BrowserKeyboard,
  BrowserMapLauncher,
  BrowserMessageComposer,
  BrowserNavigationBar,
  BrowserScreenOrientation,
  BrowserSplashScreen,
  BrowserSystemSettings,
  BrowserTextSize,
} from './stand-ins';

function startDevice(): void {
  const device = inject(DevelopmentDevice);
  const zone = inject(NgZone);
  cutRequestsOffline(device);

  // What the console calls must redraw the page.
  const commands = new Proxy(device, {
    get: (target, name: keyof DevelopmentDevice) => {
      const member = target[name];
      return typeof member === 'function'
        ? (...values: never[]) => zone.run(() => Reflect.apply(member, target, values))
        : member;
    },
  });
  Object.assign(window, { device: commands });

  const pressBack = (event: KeyboardEvent) => {
    if (!isBackKey(event)) return;
    // The framework would close its overlays as at any Escape.
    event.preventDefault();
    event.stopImmediatePropagation();
    device.back();
  };
  window.addEventListener('keydown', pressBack, { capture: true });

  // The sandbox's control page sends notifications this way.
  const notifications = new BroadcastChannel('push-notifications');
  notifications.addEventListener('message', ({ data }) => commands.notify(data));
  // The page that stands in for the identity provider's app returns this way.
  const links = new BroadcastChannel('links');
  links.addEventListener('message', ({ data }) => commands.openLink(data));
}

function showPanel(): () => void {
  const app = inject(ApplicationRef);
  const environmentInjector = inject(EnvironmentInjector);
  return () => {
    if (localStorage['development-panel'] === 'off') return;
    const panel = createComponent(DevelopmentPanel, { environmentInjector });
    document.body.append(panel.location.nativeElement);
    app.attachView(panel.hostView);
  };
}

/** Stand-ins for the phone's plug-ins. */
const standIns: (Provider | EnvironmentProviders)[] = [
  DevelopmentDevice,
  provideEnvironmentInitializer(startDevice),
  { provide: APP_BOOTSTRAP_LISTENER, useFactory: showPanel, multi: true },
  { provide: AppInfo, useClass: BrowserAppInfo },
  { provide: AppStore, useClass: BrowserAppStore },
  { provide: Attribution, useClass: NoAttribution },
  { provide: Biometrics, useClass: BrowserBiometrics },
  { provide: Camera, useClass: BrowserCamera },
  { provide: Clipboard, useClass: PhoneClipboard },
  { provide: CredentialStore, useClass: BrowserCredentialStore },
  { provide: DeepLinks, useClass: BrowserDeepLinks },
  { provide: DeviceLocation, useClass: BrowserLocation },
  { provide: DevicePlatform, useClass: BrowserPlatform },
  { provide: Dialler, useClass: BrowserDialler },
  { provide: DocumentPicker, useClass: BrowserDocumentPicker },
  { provide: FileOpener, useClass: PhoneFileOpener },
  { provide: InAppBrowser, useClass: FrameBrowser },
  { provide: InstalledApps, useClass: BrowserInstalledApps },
  { provide: Keyboard, useClass: BrowserKeyboard },
  { provide: MapLauncher, useClass: BrowserMapLauncher },
  { provide: MessageComposer, useClass: BrowserMessageComposer },
  { provide: NavigationBar, useClass: BrowserNavigationBar },
  { provide: NetworkState, useClass: BrowserNetworkState },
  { provide: PushNotifications, useClass: BrowserPushNotifications },
  { provide: ScreenOrientation, useClass: BrowserScreenOrientation },
  { provide: SplashScreen, useClass: BrowserSplashScreen },
  { provide: SystemBrowser, useClass: BrowserSystemBrowser },
  { provide: SystemSettings, useClass: BrowserSystemSettings },
  { provide: TextSize, useClass: BrowserTextSize },
  { provide: WaitDialog, useClass: OverlayWaitDialog },
];

/** A development build shows in a desktop browser, or on a phone that is tried against the sandbox. */
export const deviceProviders = isPhone ? phoneProviders : standIns;
