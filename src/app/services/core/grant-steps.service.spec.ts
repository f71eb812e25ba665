import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { provideTranslateService } from '@ngx-translate/core';
import { EMPTY, lastValueFrom, of, throwError } from 'rxjs';
import { Steps } from '@app/enum/steps.enum';
import type { CredentialVm, SignInProfile } from '@app/models/sign-in.model';
import { AccountService } from '@app/services/account.service';
import { AuthenticationService } from './authentication.service';
import { FingerprintService } from './fingerprint.service';
import { GrantStepsService } from './grant-steps.service';
import { LoginService } from './login.service';
import { MessagesService } from './messages.service';
import { StepperService } from './stepper.service';

describe('what follows a grant', () => {
  const login = vi.fn<AccountService['login']>();
  const router = { url: '/public/login' };
  const heard: string[] = [];
  const hear =
    (what: string) =>
    (value = '') =>
      heard.push(`${what} ${value}`.trim());

  beforeEach(() => {
    localStorage.clear();
    heard.length = 0;
    router.url = '/public/login';
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        { provide: AccountService, useValue: { login } },
        { provide: Router, useValue: router },
        { provide: NavController, useValue: { navigateForward: hear('open') } },
        { provide: MessagesService, useValue: { showErrorToast: hear('tell'), closeToast: () => undefined } },
        {
          provide: FingerprintService,
          useValue: { recognise: async () => undefined, enrol: async () => hear('offer biometrics')() },
        },
        {
          provide: LoginService,
          useValue: {
            loginErrorMessage: () => undefined,
            goToClient: () => of(hear('enter')()),
          },
        },
      ],
    });
  });

  async function signIn(
    profile: SignInProfile,
    { username, password, code, otpValue }: Partial<CredentialVm>,
  ) {
    const data = JSON.stringify({ data: { ownerLoginInfo: { username: 'owner' }, ...profile } });
    const reply = { access_token: 'token', data };
    login.mockReturnValue(of(reply));
    const request = TestBed.inject(AuthenticationService).login(username, password, otpValue, [], code);
    await lastValueFrom(TestBed.inject(GrantStepsService).signIn(request));
    const {
      username: name,
      password: secret,
      otpValue: otp,
    } = TestBed.inject(StepperService).get<CredentialVm>(Steps.LoginCredentials) ?? {};
    return {
      heard: heard.join(', '),
      token: localStorage.getItem('auth-token') !== null,
      kept: [name, secret, otp].filter(Boolean).join(' '),
    };
  }

  const typed = { username: 'me', password: 'pw' };
  const withOtp = { ...typed, otpValue: '123456' };
  const byProvider = { code: 'abc' };
  const flags = { isNeedAdditionalData: true, needSecondaryAuthentication: true, isNeedToChangeEmail: true };
  const twoFlags = { isNeedAdditionalData: true, needSecondaryAuthentication: true };
  const codeDue = { needSecondaryAuthentication: true };
  const dataDue = { isNeedAdditionalData: true };
  const page = '/public/login';

  it.each<[string, SignInProfile, Partial<CredentialVm>, { heard: string; token?: boolean; kept?: string }]>([
    ['a password', {}, typed, { heard: 'offer biometrics, enter', token: true }],
    ['a password and code', {}, withOtp, { heard: 'offer biometrics, enter', token: true }],
    ['the provider', {}, byProvider, { heard: 'enter', token: true }],
    ['a password, all due', flags, typed, { heard: 'open /public/register', kept: 'me pw' }],
    ['the provider, all due', flags, byProvider, { heard: 'open /public/register' }],
    [
      'a password, two due',
      twoFlags,
      typed,
      { heard: `open ${page}/secondary-authentication`, kept: 'me pw' },
    ],
    ['a code, still said to be due', codeDue, withOtp, { heard: 'offer biometrics, enter', token: true }],
    [
      'a code, still said to be due, and data',
      twoFlags,
      withOtp,
      { heard: `open ${page}/additional-information`, kept: 'me pw' },
    ],
    ['the provider, a code due', twoFlags, byProvider, { heard: 'tell login.codeNeedsPassword' }],
    ['a password, data due', dataDue, typed, { heard: `open ${page}/additional-information`, kept: 'me pw' }],
    ['a code, data due', dataDue, withOtp, { heard: `open ${page}/additional-information`, kept: 'me pw' }],
    [
      'the provider, data due',
      dataDue,
      byProvider,
      { heard: `open ${page}/additional-information`, kept: 'owner' },
    ],
  ])('after %s', async (_, profile, credential, expected) => {
    expect(await signIn(profile, credential)).toEqual({ token: false, kept: '', ...expected });
  });

  it('stays below the address with the provider’s code', async () => {
    router.url = '/public/login/code/abc';
    const { heard } = await signIn(dataDue, byProvider);
    expect(heard).toBe('open /public/login/code/abc/additional-information');
  });

  describe('that fails leaves nothing behind', () => {
    const granted = (profile: object = {}) =>
      of({ access_token: 'token', data: JSON.stringify({ data: profile }) });
    const refused = throwError(() => new HttpErrorResponse({ status: 400 }));
    const closed = () => Promise.reject(new Error('no answer'));
    const open = () => EMPTY;

    it.each([
      ['a refused password', refused, open],
      ['no answer', throwError(() => new HttpErrorResponse({ status: 0 })), open],
      ['an answer that nobody can read', of({ access_token: 'token', data: '<html>' }), open],
      ['an answer without a token', of({ data: '{"data":{}}' }), open],
      ['another step that is due', granted(twoFlags), open],
      ['a way in that is closed', granted(), closed],
    ])('after %s', async (_, reply, enter) => {
      login.mockReturnValue(reply);
      const request = TestBed.inject(AuthenticationService).login('me', 'pw');
      await lastValueFrom(TestBed.inject(GrantStepsService).signIn(request, enter)).catch(() => undefined);
      expect({ ...localStorage }).toEqual({});
    });

    it.each([
      ['the same code: only what failed', ['me', 'pw', '123456'], 1, 'token'],
      ['another code', ['me', 'pw', '654321'], 2, 'other'],
      ['somebody else', ['you', 'pw'], 2, 'other'],
    ])('and repeats, for %s', async (_, [name, password, code], requests, token) => {
      const authentication = TestBed.inject(AuthenticationService);
      const steps = TestBed.inject(GrantStepsService);
      login.mockReset().mockReturnValueOnce(granted());
      const first = steps.signIn(authentication.login('me', 'pw', '123456'), closed);
      await lastValueFrom(first).catch(() => undefined);
      login.mockReturnValueOnce(of({ access_token: 'other', data: '{"data":{}}' }));
      await lastValueFrom(steps.signIn(authentication.login(name, password, code)));
      expect([login.mock.calls.length, authentication.getToken()]).toEqual([requests, token]);
    });
  });
});
