import { Injectable, inject } from '@angular/core';
import { AppInfo } from '../app-info';
import { AppStore } from '../app-store';
import { Biometrics } from '../biometrics';
import { CredentialStore } from '../credential-store';
import { DeepLinks } from '../deep-links';
import { Dialler, type EmailDraft, MapLauncher, MessageComposer } from '../hand-off';
import { Keyboard, NavigationBar, ScreenOrientation, SplashScreen, TextSize } from '../screen';
import { InstalledApps, SystemSettings } from '../system';
import { DevelopmentDevice } from './development-device';

@Injectable()
export class BrowserAppInfo extends AppInfo {
  async version(): Promise<string> {
    return '1.0.0';
  }
}

@Injectable()
export class BrowserAppStore extends AppStore {
  private readonly device = inject(DevelopmentDevice);

  async openPage(appId: string): Promise<void> {
    console.info(`The store shows the page of ${appId}.`);
  }

  async openWebPage(appId: string): Promise<void> {
    console.info(`The browser shows the store's page of ${appId}.`);
  }

  async canRateInApp(): Promise<boolean> {
    return this.device.settings.kind === 'ios';
  }

  async rateInApp(): Promise<void> {
    console.info('The system asks for a rating.');
  }
}

@Injectable()
export class BrowserBiometrics extends Biometrics {
  private readonly device = inject(DevelopmentDevice);

  async isAvailable(): Promise<boolean> {
    return this.device.settings.biometrics !== 'none';
  }

  async verify(): Promise<boolean> {
    return this.device.settings.biometrics === 'pass';
  }
}

@Injectable()
export class BrowserCredentialStore extends CredentialStore {
  async get<T>(name: string): Promise<T | undefined> {
    const value = localStorage.getItem(storageKey(name));
    return value === null ? undefined : (JSON.parse(value) as T);
  }

  async set(name: string, value: unknown): Promise<void> {
    localStorage.setItem(storageKey(name), JSON.stringify(value));
  }

  async remove(name: string): Promise<void> {
    localStorage.removeItem(storageKey(name));
  }
}

const storageKey = (name: string) => `development-key-store.${name}`;

@Injectable()
export class BrowserDeepLinks extends DeepLinks {
  readonly opened = inject(DevelopmentDevice).links.mail;
}

@Injectable()
export class BrowserDialler extends Dialler {
  private readonly device = inject(DevelopmentDevice);

  async canCall(): Promise<boolean> {
    return this.device.settings.kind !== 'desktop';
  }

  async call(phoneNumber: string): Promise<void> {
    console.info(`The phone calls ${phoneNumber}.`);
  }
}

@Injectable()
export class BrowserMessageComposer extends MessageComposer {
  async sms(phoneNumber: string, body: string): Promise<void> {
    console.info(`The phone writes to ${phoneNumber}: ${body}`);
  }

  async email(draft: EmailDraft): Promise<void> {
    console.info('The phone writes an e-mail:', draft);
  }
}

@Injectable()
export class BrowserMapLauncher extends MapLauncher {
  async navigateTo(latitude: number, longitude: number): Promise<void> {
    console.info(`The map app leads to ${latitude}, ${longitude}.`);
  }
}

@Injectable()
export class BrowserSplashScreen extends SplashScreen {
  async show(): Promise<void> {}
  async hide(): Promise<void> {}
}

@Injectable()
export class BrowserNavigationBar extends NavigationBar {
  async standOut(): Promise<void> {}
}

@Injectable()
export class BrowserScreenOrientation extends ScreenOrientation {
  async lockToPortrait(): Promise<void> {}
}

/**
 * In a browser's phone view "text-size-adjust" on the body enlarges letters as Android does: the letters alone. What the
 * phone's plug-in is told, the app's own element is told here.
 */
@Injectable()
export class BrowserTextSize extends TextSize {
  async growFromRoot(): Promise<void> {
    const sample = document.createElement('span');
    sample.style.cssText = 'position: fixed; visibility: hidden; font-size: 100px';
    sample.textContent = '0';
    document.body.append(sample);
    document.querySelector<HTMLElement>('app-root')!.style.setProperty('text-size-adjust', '100%');
    new ResizeObserver(() => {
      document.documentElement.style.fontSize = `${parseFloat(getComputedStyle(sample).fontSize)}%`;
    }).observe(sample);
  }
}

@Injectable()
export class BrowserKeyboard extends Keyboard {
  async showAccessoryBar(): Promise<void> {}

  async hide(): Promise<void> {
    (document.activeElement as HTMLElement | null)?.blur();
  }
}

@Injectable()
export class BrowserInstalledApps extends InstalledApps {
  private readonly device = inject(DevelopmentDevice);

  async isInstalled(): Promise<boolean> {
    return this.device.settings.otherApps === 'installed';
  }
}

@Injectable()
export class BrowserSystemSettings extends SystemSettings {
  async openAppPage(): Promise<void> {
    console.info("The system shows the app's settings.");
  }
}
