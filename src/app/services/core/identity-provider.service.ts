import { inject, Injectable } from '@angular/core';
import {
  catchError,
  defer,
  EMPTY,
  finalize,
  first,
  from,
  ignoreElements,
  type Observable,
  of,
  switchMap,
  timeout,
} from 'rxjs';
import { environment } from '@environments/environment';
import { readDeepLink } from '@app/device/deep-links';
import { InAppBrowser, SystemBrowser, visitedAddresses } from '@app/device/in-app-browser';
import { DevicePlatform } from '@app/device/platform';
import { InstalledApps } from '@app/device/system';
import { AuthenticationService } from './authentication.service';
import { MessagesService } from './messages.service';
import { SpinnerService } from './spinner.service';

const longestHandOverMs = 15_000;

/** Leads the user to the national identity provider: to its app where that is installed, else to its web page. */
@Injectable({ providedIn: 'root' })
export class IdentityProviderService {
  private readonly platform = inject(DevicePlatform);
  private readonly apps = inject(InstalledApps);
  private readonly browser = inject(InAppBrowser);
  private readonly systemBrowser = inject(SystemBrowser);
  private readonly spinners = inject(SpinnerService);
  private readonly messages = inject(MessagesService);
  private readonly attempt = inject(AuthenticationService).identityAttempt;

  /** Emits the code of a sign-in that ends in this app. The provider's app returns by a link instead. */
  askForCode(containerIds?: string[]): Observable<string> {
    return defer(() => this.isAppInstalled()).pipe(
      switchMap(isInstalled => {
        const state = this.attempt.start();
        return isInstalled ? this.throughApp(state, containerIds) : this.throughWebPage(state);
      }),
    );
  }

  private async isAppInstalled(): Promise<boolean> {
    const { uaePassScheme, uaePassPackageName } = environment;
    const app = this.platform.kind === 'ios' ? uaePassScheme : uaePassPackageName;
    return this.apps.isInstalled(app).catch(() => false);
  }

  /** The provider's page, which nobody sees, forwards to the address that opens the provider's app. */
  private throughApp(state: string, containerIds?: string[]): Observable<string> {
    const page = this.browser.open(
      authorizationAddress(state, 'urn:digitalid:authentication:flow:mobileondevice'),
      { hidden: true },
    );
    if (!page) {
      return this.throughWebPage(state);
    }
    this.spinners.showSpinner(containerIds);
    return visitedAddresses(page).pipe(
      first(address => isHandOver(address) || isReturn(address)),
      timeout(longestHandOverMs),
      switchMap(address => (isHandOver(address) ? this.openApp(address) : this.finish(address))),
      // Not before the app has opened: an Android phone would shut the web page that comes in its place with this one.
      finalize(() => {
        page.close();
        this.spinners.removeSpinner(containerIds);
      }),
      catchError(() => this.throughWebPage(state)),
    );
  }

  private openApp(address: string): Observable<never> {
    const { redirectUaePassScheme, uaePassScheme } = environment;
    return from(this.systemBrowser.open(address.replace(redirectUaePassScheme, uaePassScheme))).pipe(
      ignoreElements(),
    );
  }

  private throughWebPage(state: string): Observable<string> {
    const page = this.browser.open(
      authorizationAddress(state, 'urn:safelayer:tws:policies:authentication:level:low', 'en'),
      { clearCache: true },
    );
    if (!page) {
      void this.messages.showErrorToast('login.unableToSignIn');
      return EMPTY;
    }
    return visitedAddresses(page).pipe(
      first(isReturn, undefined),
      finalize(() => page.close()),
      switchMap(address => (address ? this.finish(address) : this.giveUp())),
    );
  }

  /** The user has closed the provider's page. */
  private giveUp(): Observable<never> {
    this.attempt.giveUp();
    return EMPTY;
  }

  private finish(address: string): Observable<string> {
    const result = this.attempt.finish(readDeepLink(address).query);
    if (result && 'code' in result && this.attempt.takeCode(result.code)) {
      return of(result.code);
    }
    void this.messages.showErrorToast(
      result && 'refusal' in result ? result.refusal : 'login.unableToSignIn',
    );
    return EMPTY;
  }
}

/** The provider takes the values as they are. */
function authorizationAddress(state: string, level: string, language?: string): string {
  const fields = [
    `redirect_uri=${environment.waylScheme}`,
    `client_id=${environment.uaePassClientId}`,
    `state=${state}`,
    'response_type=code',
    `scope=${environment.uaePassScope}`,
    `acr_values=${level}`,
    ...(language ? [`ui_locales=${language}`] : []),
  ];
  return `${environment.uaePassHost}idshub/authorize?${fields.join('&')}`;
}

function isHandOver(address: string): boolean {
  return address.startsWith(environment.redirectUaePassScheme);
}

function isReturn(address: string): boolean {
  return address.startsWith(environment.waylUriKeyScheme);
}
