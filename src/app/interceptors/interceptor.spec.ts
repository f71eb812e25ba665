import {
  HTTP_INTERCEPTORS,
  HttpClient,
  HttpEventType,
  type HttpErrorResponse,
  HttpHeaders,
  provideHttpClient,
  withInterceptorsFromDi,
} from '@angular/common/http';
import {
  HttpTestingController,
  provideHttpClientTesting,
  type TestRequest,
} from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { provideTranslateService } from '@ngx-translate/core';
import { map, Subject } from 'rxjs';
import { environment } from '@environments/environment';
import { AppInfo } from '@app/device/app-info';
import { Biometrics } from '@app/device/biometrics';
import { CredentialStore } from '@app/device/credential-store';
import { NetworkState } from '@app/device/network-state';
import { DevicePlatform } from '@app/device/platform';
import { AuthenticationService } from '@app/services/core/authentication.service';
import { MessagesService } from '@app/services/core/messages.service';
import type { ReplyEnvelope } from '@app/models/reply-envelope.model';
import { BackEndCalls } from '@app/services/calls/back-end-calls';
import { isUnsent, orFound } from '@app/services/calls/lost-answers';
import { isTold } from '@app/services/calls/told-failures';
import { Interceptor } from './interceptor';

const api = environment.apiUrl;
const refused = { status: 401, statusText: 'Unauthorized' };

describe('the token interceptor', () => {
  let http: HttpClient;
  let server: HttpTestingController;
  let authentication: AuthenticationService;
  let opened: string[];
  let told: string[];
  let network: { connectionType: string };

  beforeEach(() => {
    localStorage.clear();
    opened = [];
    told = [];
    network = { connectionType: 'wifi' };
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(withInterceptorsFromDi()),
        provideHttpClientTesting(),
        provideTranslateService(),
        { provide: HTTP_INTERCEPTORS, useClass: Interceptor, multi: true },
        { provide: DevicePlatform, useValue: { kind: 'android' } },
        { provide: AppInfo, useValue: { version: async () => '1.0.0' } },
        { provide: Biometrics, useValue: {} },
        { provide: CredentialStore, useValue: {} },
        { provide: NetworkState, useFactory: () => network },
        { provide: NavController, useValue: { navigateRoot: (address: string) => opened.push(address) } },
        { provide: MessagesService, useValue: { showErrorToast: (key: string) => told.push(key) } },
      ],
    });
    http = TestBed.inject(HttpClient);
    server = TestBed.inject(HttpTestingController);
    authentication = TestBed.inject(AuthenticationService);
    authentication.setToken('old');
    authentication.setRefreshToken('r1');
  });

  const ask = (path: string, outcome: unknown[]) =>
    http
      .get(api + path)
      .subscribe({ next: value => outcome.push(value), error: error => outcome.push(error) });
  const refresh = () => server.expectOne(api + 'login');
  const tokenOf = ({ request }: TestRequest) => request.headers.get('Authorization');

  it('renews the token once for all requests that it was refused to, and repeats each', () => {
    const outcome: unknown[] = [];
    ['a', 'b', 'c'].forEach(path => ask(path, outcome));
    server.expectOne(api + 'a').flush('', refused);
    server.expectOne(api + 'b').flush('', refused);
    refresh().flush({ access_token: 'new', refresh_token: 'r2' });
    // An answer to the old token that comes late needs no further refresh.
    server.expectOne(api + 'c').flush('', refused);
    for (const path of ['a', 'b', 'c']) {
      const repeat = server.expectOne(api + path);
      expect(tokenOf(repeat)).toBe('Bearer new');
      repeat.flush(path);
    }
    expect(outcome).toEqual(['a', 'b', 'c']);
    expect(authentication.getRefreshToken()).toBe('r2');
  });

  it.each([
    ['refused', 400, false],
    ['not answered', 0, true],
    ['failing', 502, true],
  ])(
    'ends the waiting requests when the refresh is %s (%i); still signed in: %s',
    (_, status, isSignedIn) => {
      const outcome: unknown[] = [];
      ['a', 'b'].forEach(path => ask(path, outcome));
      server.expectOne(api + 'a').flush('', refused);
      server.expectOne(api + 'b').flush('', refused);
      refresh().flush(status ? '' : new ProgressEvent('error'), { status, statusText: 'x' });
      expect(outcome).toHaveLength(2);
      expect(authentication.isAuthenticated()).toBe(isSignedIn);
      expect(opened).toEqual(isSignedIn ? [] : ['/public/login']);
    },
  );

  it('signs out when the refresh brings no new tokens, and fails the request', () => {
    const outcome: unknown[] = [];
    ask('a', outcome);
    server.expectOne(api + 'a').flush('', refused);
    refresh().flush({ access_token: 'new' });
    expect(outcome.map(isTold)).toEqual([true]);
    expect(authentication.isAuthenticated()).toBe(false);
    expect(opened).toEqual(['/public/login']);
  });

  it.each([401, 500, 503])(
    'neither repeats nor tells the next user what the former one asked for: %i',
    async status => {
      const outcome: unknown[] = [];
      ask('a', outcome);
      authentication.logout();
      authentication.setToken('next');
      server.expectOne(api + 'a').flush('', { status, statusText: 'x' });
      server.expectOne(api + 'logout').flush('', { status, statusText: 'x' });
      server.verify();
      await Promise.resolve();
      expect([outcome.map(isTold), told, opened]).toEqual([[true], [], []]);
    },
  );

  it('stores nothing of a refresh that a sign-out has overtaken, and leaves its tokens to that', () => {
    const outcome: unknown[] = [];
    const tokens: unknown[] = [];
    ask('a', outcome);
    server.expectOne(api + 'a').flush('', refused);
    const late = refresh();
    authentication.renewal?.subscribe(reply => tokens.push(reply));
    authentication.forgetUser();
    expect(outcome.map(isTold)).toEqual([true]);
    late.flush({ access_token: 'new', refresh_token: 'r2' });
    expect([authentication.getToken(), tokens.length]).toEqual([undefined, 1]);
  });

  it.each([
    ['a request whose caller tells failures by itself', 'a', 403],
    ['a renewal', 'login', 400],
  ])('tells whoever it signs out, also after %s', (_, path, status) => {
    const headers = new HttpHeaders({ ignoreError: 'true' });
    http.get(api + 'a', { headers }).subscribe({ error: () => undefined });
    if (path === 'login') {
      server.expectOne(api + 'a').flush('', refused);
    }
    server.expectOne(api + path).flush('', { status, statusText: 'x' });
    expect([told, opened]).toEqual([['errors.sessionTimeOut'], ['/public/login']]);
  });

  it('does not sign out the next user for a 403 to the former one', () => {
    const outcome: unknown[] = [];
    ask('a', outcome);
    ask('b', outcome);
    authentication.setToken('next');
    server.expectOne(api + 'a').flush('', { status: 403, statusText: 'Forbidden' });
    expect(authentication.getToken()).toBe('next');
    authentication.setToken('old');
    server.expectOne(api + 'b').flush('', { status: 403, statusText: 'Forbidden' });
    expect(authentication.isAuthenticated()).toBe(false);
    expect(told).toEqual(['errors.sessionTimeOut']);
  });

  it('gives the token to the back end only', () => {
    for (const address of [`https://evil.test/?u=${api}x`, 'assets/i18n/en.json']) {
      http.get(address).subscribe();
      expect(server.expectOne(address).request.headers.has('Authorization')).toBe(false);
    }
    http.get(api.toUpperCase() + 'x').subscribe();
    expect(tokenOf(server.expectOne(api.toUpperCase() + 'x'))).toBe('Bearer old');
  });

  it.each([
    ['wifi', 'errors.somethingWorng'],
    ['none', 'errors.noInternetAccess'],
  ])('tells a request that goes astray once, with the network "%s"', async (connectionType, text) => {
    network.connectionType = connectionType;
    const calls = TestBed.runInInjectionContext(() => new BackEndCalls({ isSaving: false }));
    calls.send('isSaving', http.post<ReplyEnvelope>(api + 'change', {}));
    server.expectOne(api + 'change').error(new ProgressEvent('error'));
    await Promise.resolve();
    expect(told.map(key => key ?? 'errors.somethingWorng')).toEqual([text]);
  });

  it.each([
    ['none', 'wifi', true],
    ['none', 'none', true],
    ['wifi', 'none', false],
  ])('network "%s" at a request and "%s" when it fails: it never left the phone: %s', (before, after, is) => {
    const failures: unknown[] = [];
    network.connectionType = before;
    ask('a', failures);
    network.connectionType = after;
    server.expectOne(api + 'a').error(new ProgressEvent('error'));
    expect(failures.map(isUnsent)).toEqual([is]);
  });

  it.each([
    ['only after a look that has found nothing', undefined, 1],
    ['never when the change was made all the same', 'made', 0],
  ])('tells a 500 %s', async (_, found, words) => {
    const calls = TestBed.runInInjectionContext(() => new BackEndCalls({ isSaving: false }));
    const look = new Subject<string | undefined>();
    const change = http.post<ReplyEnvelope<string>>(api + 'change', {});
    calls.send('isSaving', change.pipe(orFound(() => look)));
    server.expectOne(api + 'change').flush('', { status: 500, statusText: 'x' });
    await Promise.resolve();
    expect(told).toEqual([]);
    look.next(found);
    await Promise.resolve();
    expect(told).toHaveLength(words);
  });

  it('leaves the word about a flagged failure to its caller, and renews the token all the same', () => {
    const failures: HttpErrorResponse[] = [];
    const ask = (path: string) =>
      http
        .get(api + path, { headers: new HttpHeaders({ ignoreError: 'true' }) })
        .subscribe({ error: error => failures.push(error) });
    ask('a');
    server.expectOne(api + 'a').flush('', refused);
    refresh().flush({ access_token: 'new', refresh_token: 'r2' });
    server.expectOne(api + 'a').flush('', { status: 500, statusText: 'x' });
    expect([failures.length, told.length, isTold(failures[0])]).toEqual([1, 0, false]);
    ask('validate-token');
    server.expectOne(api + 'validate-token').flush('', refused);
    server.verify();
    expect(failures).toHaveLength(2);
  });

  describe('as time goes by', () => {
    beforeEach(() => vi.useFakeTimers());
    afterEach(() => vi.useRealTimers());

    it('ends a change that gets no answer, and then the look at what has become of it', () => {
      const page = { isSaving: false };
      const calls = TestBed.runInInjectionContext(() => new BackEndCalls(page));
      const read = () => http.get<ReplyEnvelope>(api + 'state').pipe(map(({ data }) => data));
      calls.send('isSaving', http.post<ReplyEnvelope>(api + 'change', {}).pipe(orFound(read)));
      const change = server.expectOne(api + 'change');
      server.expectNone(api + 'state');
      vi.advanceTimersByTime(60_000);
      expect([change.cancelled, page.isSaving, told]).toEqual([true, true, []]);
      // It looks several times, and none of that is told.
      for (let look = 1; look <= 3; look++) {
        server.expectOne(api + 'state');
        vi.advanceTimersByTime(34_000);
      }
      expect([page.isSaving, told.length]).toEqual([false, 1]);
    });

    it.each([
      ['a record', { note: 'x' }, 60],
      ['a record with a picture', { files: [{ file: 'x'.repeat(60_000) }] }, 300],
      ['a form', new FormData(), 300],
    ])('waits for the answer to %s', (_, body, seconds) => {
      const outcome: HttpErrorResponse[] = [];
      http.post(api + 'a', body).subscribe({ error: error => outcome.push(error) });
      vi.advanceTimersByTime(seconds * 1000 - 1);
      expect(outcome).toEqual([]);
      vi.advanceTimersByTime(1);
      expect(outcome[0].status).toBe(0);
    });

    it('waits on while a long reply arrives, and no longer', () => {
      const outcome: unknown[] = [];
      ask('file', outcome);
      const file = server.expectOne(api + 'file');
      for (const loaded of [1, 2, 3]) {
        vi.advanceTimersByTime(59_000);
        file.event({ type: HttpEventType.DownloadProgress, loaded });
      }
      expect([outcome, file.request.reportProgress]).toEqual([[], true]);
      vi.advanceTimersByTime(60_000);
      expect(outcome).toHaveLength(1);
    });

    it('asks less and less for a new token while there is none to be had', () => {
      const reply = (path: string) => {
        http.get(api + path).subscribe();
        server.expectOne(api + path).flush({}, { headers: { 'is-token-expired': 'true' } });
      };
      const fail = () => refresh().flush('', { status: 502, statusText: 'x' });
      reply('add-log');
      server.expectNone(api + 'login');
      reply('a');
      fail();
      reply('a');
      server.expectNone(api + 'login');
      // Somebody sets the clock back, which makes no pause longer.
      vi.setSystemTime(Date.now() - 3_600_000);
      vi.advanceTimersByTime(2000);
      reply('a');
      fail();
      // Without a token this one has to wait.
      const outcome: unknown[] = [];
      ask('b', outcome);
      server.expectOne(api + 'b').flush('', refused);
      vi.advanceTimersByTime(3999);
      server.expectNone(api + 'login');
      vi.advanceTimersByTime(1);
      refresh().flush({ access_token: 'new', refresh_token: 'r2' });
      server.expectOne(api + 'b').flush('b');
      expect([outcome, told]).toEqual([['b'], []]);
    });
  });
});
