import { HTTP_INTERCEPTORS, provideHttpClient, withInterceptorsFromDi } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { provideTranslateService } from '@ngx-translate/core';
import { Biometrics } from '@app/device/biometrics';
import { CredentialStore } from '@app/device/credential-store';
import { NetworkState } from '@app/device/network-state';
import { DevicePlatform } from '@app/device/platform';
import { Interceptor } from '@app/interceptors/interceptor';
import { FcmService } from './fcm.service';
import { LogService } from './log.service';
import { MessagesService } from './messages.service';
import { SignOutService } from './sign-out.service';
import { EMPTY, Subject } from 'rxjs';
import type { TokenReply } from '@app/models/sign-in.model';
import { AuthenticationService } from './authentication.service';

describe('signing out', () => {
  const opened: string[] = [];
  const network = { connectionType: 'wifi' };

  beforeEach(() => {
    opened.length = 0;
    localStorage.clear();
    localStorage.setItem('auth-token', '"old"');
    localStorage.setItem('refresh-token', '"r1"');
    localStorage.setItem('user-profile', '{"username":"me"}');
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(withInterceptorsFromDi()),
        provideHttpClientTesting(),
        provideTranslateService(),
        { provide: HTTP_INTERCEPTORS, useClass: Interceptor, multi: true },
        { provide: NetworkState, useFactory: () => network },
        { provide: DevicePlatform, useValue: { kind: 'android' } },
        { provide: Biometrics, useValue: {} },
        { provide: CredentialStore, useValue: {} },
        { provide: MessagesService, useValue: {} },
        { provide: LogService, useValue: { addLog: () => EMPTY } },
        { provide: FcmService, useValue: { tokenState: { value: 'phone' }, onNotification: EMPTY } },
        { provide: NavController, useValue: { navigateRoot: (address: string) => opened.push(address) } },
      ],
    });
  });

  it.each([
    ['a good token', { 'delete-device old': 200 }, ['delete-device old', 'logout old']],
    [
      'a token that has grown old',
      { 'delete-device old': 401 },
      ['delete-device old', 'login old', 'delete-device new', 'logout new'],
    ],
    [
      'a phone that the back end does not know',
      { 'delete-device old': 400 },
      ['delete-device old', 'logout old'],
    ],
    ['a refused renewal', { 'delete-device old': 401, 'login old': 400 }, ['delete-device old', 'login old']],
    ['the same user back already', { 'delete-device old': 200, back: 1 }, ['delete-device old']],
    ['no answer', { 'delete-device old': 0 }, ['delete-device old'], ['delete-device old', 'logout old']],
    [
      'no network',
      { 'delete-device old': 0, offline: 1 },
      ['delete-device old'],
      ['delete-device old', 'logout old'],
    ],
    [
      'no network, and the same user back at the next start',
      { 'delete-device old': 0, back: 1 },
      ['delete-device old'],
      [],
    ],
    [
      'a network that goes after the renewal',
      { 'delete-device old': 401, 'delete-device new': 0 },
      ['delete-device old', 'login old', 'delete-device new'],
      ['delete-device new', 'logout new'],
    ],
  ])('with %s', async (_, answers: Record<string, number>, expected, atNextStart: string[] = []) => {
    const service = TestBed.inject(SignOutService);
    network.connectionType = answers['offline'] ? 'none' : 'wifi';
    service.signOut();
    expect([opened, localStorage.getItem('auth-token')]).toEqual([['/public/login'], null]);
    if (answers['back']) {
      localStorage.setItem('user-profile', '{"username":"me"}');
    }
    expect(await answerAll(answers)).toEqual(expected);
    void service.takeLeaveAgain();
    expect(await answerAll({})).toEqual(atNextStart);
    expect(localStorage.getItem('leavers')).toBeNull();
  });

  it('takes no notice of a list of leavers that it can not have written', async () => {
    localStorage.setItem('leavers', '[null,5,{}]');
    void TestBed.inject(SignOutService).takeLeaveAgain();
    expect(await answerAll({})).toEqual([]);
  });

  it('leaves with the tokens of a renewal that is under way', async () => {
    const renewal = new Subject<TokenReply>();
    TestBed.inject(AuthenticationService).renewal = renewal;
    TestBed.inject(SignOutService).signOut();
    expect(await answerAll({})).toEqual([]);
    renewal.next({ access_token: 'new', refresh_token: 'r2' });
    expect(await answerAll({})).toEqual(['delete-device new', 'logout new']);
  });

  /** Gives what was sent, in the name of which token. */
  async function answerAll(answers: Record<string, number>): Promise<string[]> {
    const server = TestBed.inject(HttpTestingController);
    const sent: string[] = [];
    for (let isOver = false; !isOver;) {
      await new Promise(resolve => setTimeout(resolve));
      const requests = server.match(() => true);
      for (const request of requests) {
        const { url, headers, body } = request.request;
        const call = `${url.split('/').pop()} ${headers.get('Authorization')?.replace('Bearer ', '')}`;
        sent.push(call);
        if (call.startsWith('delete-device')) {
          expect(body).toEqual({ DeviceToken: 'phone', UserName: 'me' });
        }
        const status = answers[call] ?? 200;
        if (status === 200) {
          request.flush({ access_token: 'new' });
        } else {
          request.flush(status ? '' : new ProgressEvent('error'), { status, statusText: 'x' });
        }
      }
      isOver = !requests.length;
    }
    return sent;
  }
});
