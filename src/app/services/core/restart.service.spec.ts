import {
  HTTP_INTERCEPTORS,
  HttpClient,
  provideHttpClient,
  withInterceptorsFromDi,
} from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { provideTranslateService } from '@ngx-translate/core';
import { environment } from '@environments/environment';
import { AppInfo } from '@app/device/app-info';
import { Biometrics } from '@app/device/biometrics';
import { CredentialStore } from '@app/device/credential-store';
import { NetworkState } from '@app/device/network-state';
import { DevicePlatform } from '@app/device/platform';
import { SplashScreen } from '@app/device/screen';
import { Interceptor } from '@app/interceptors/interceptor';
import { news } from '@app/services/calls/news';
import { UnderWay } from '@app/services/calls/under-way';
import { NEVER } from 'rxjs';
import { AuthenticationService } from './authentication.service';
import { MessagesService } from './messages.service';
import { RestartService } from './restart.service';

const refused = { status: 401, statusText: 'Unauthorized' };

describe('a restart of the app', () => {
  const reloadStartPage = vi.fn();
  const showErrorToast = vi.fn();
  let server: HttpTestingController;

  beforeEach(() => {
    vi.clearAllMocks();
    localStorage.clear();
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(withInterceptorsFromDi()),
        provideHttpClientTesting(),
        provideTranslateService(),
        { provide: HTTP_INTERCEPTORS, useClass: Interceptor, multi: true },
        { provide: DevicePlatform, useValue: { kind: 'ios', reloadStartPage } },
        { provide: SplashScreen, useValue: { show: () => undefined } },
        { provide: AppInfo, useValue: { version: async () => '1.0.0' } },
        { provide: Biometrics, useValue: {} },
        { provide: CredentialStore, useValue: {} },
        { provide: NetworkState, useValue: { connectionType: 'wifi' } },
        { provide: NavController, useValue: { navigateRoot: vi.fn() } },
        { provide: MessagesService, useValue: { showErrorToast } },
      ],
    });
    server = TestBed.inject(HttpTestingController);
    const authentication = TestBed.inject(AuthenticationService);
    authentication.setToken('old');
    authentication.setRefreshToken('r1');
  });

  const ask = (path: string) =>
    TestBed.inject(HttpClient)
      .get(environment.apiUrl + path)
      .subscribe({ error: () => undefined });
  const renewal = () => server.expectOne(environment.apiUrl + 'login');
  const refuse = (path: string) => server.expectOne(environment.apiUrl + path).flush('', refused);

  it.each([
    ['new tokens, and keeps them', { access_token: 'new', refresh_token: 'r2' }, {}, true],
    ['a renewal that fails', '', { status: 502, statusText: 'Bad Gateway' }, true],
    ['a sign-out, and leaves its message on the screen', '', refused, false],
  ])('waits for %s', async (_, body, status, isRestarted) => {
    ask('wallets');
    refuse('wallets');
    const restart = TestBed.inject(RestartService).restart();
    await Promise.resolve();
    expect(reloadStartPage).not.toHaveBeenCalled();
    renewal().flush(body, status);
    await restart;
    expect(reloadStartPage).toHaveBeenCalledTimes(Number(isRestarted));
    expect(localStorage.getItem('auth-token')).toBe(isRestarted ? (body ? '"new"' : '"old"') : null);
  });

  it.each([
    ['a change', () => TestBed.inject(UnderWay).add(NEVER).subscribe()],
    ['a menu', () => void document.body.dispatchEvent(new Event('pointerdown', { bubbles: true }))],
  ])('gives way to what the user has begun while it waited: %s', async (_, begin) => {
    const told = vi.fn();
    const listening = news.subscribe(told);
    ask('wallets');
    refuse('wallets');
    const restart = TestBed.inject(RestartService).restart();
    const change = begin();
    renewal().flush({ access_token: 'new', refresh_token: 'r2' });
    await restart;
    change?.unsubscribe();
    listening.unsubscribe();
    expect([reloadStartPage.mock.calls.length, told.mock.calls.length]).toEqual([0, 1]);
  });

  it('cuts off no change, unless nothing else leads on', async () => {
    const change = TestBed.inject(UnderWay).add(NEVER).subscribe();
    await TestBed.inject(RestartService).restart();
    expect(reloadStartPage).not.toHaveBeenCalled();
    await TestBed.inject(RestartService).restart(true);
    change.unsubscribe();
    expect(reloadStartPage).toHaveBeenCalledOnce();
  });

  it('ends what this run of the app still hears: nothing is renewed, and nobody signed out', async () => {
    ask('wallets');
    await TestBed.inject(RestartService).restart();
    refuse('wallets');
    server.verify();
    expect([localStorage.getItem('auth-token'), showErrorToast.mock.calls.length]).toEqual(['"old"', 0]);
  });
});
