import { provideHttpClient } from '@angular/common/http';
import {
  HttpTestingController,
  provideHttpClientTesting,
  type TestRequest,
} from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { provideTranslateService } from '@ngx-translate/core';
import { EMPTY, type Observable, switchMap } from 'rxjs';
import { UserRegistration } from '@app/models/registration.model';
import { UserService } from '@app/services/user.service';
import { AuthenticationService } from './authentication.service';
import { FingerprintService } from './fingerprint.service';
import type { Grant } from './grant';
import { GrantStepsService } from './grant-steps.service';
import { LanguageService } from './language.service';
import { LogService } from './log.service';
import { MessagesService } from './messages.service';

describe('an answer to somebody who may have gone', () => {
  let opened: string[];
  let server: HttpTestingController;

  beforeEach(() => {
    localStorage.clear();
    opened = [];
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideTranslateService(),
        { provide: Router, useValue: { url: '/public/login' } },
        { provide: NavController, useValue: { navigateRoot: async (page: string) => opened.push(page) } },
        {
          provide: MessagesService,
          useValue: { showErrorToast: async () => undefined, closeToast: () => undefined },
        },
        { provide: LanguageService, useValue: { currentLanguage: 'en' } },
        { provide: LogService, useValue: { addLog: () => EMPTY } },
        {
          provide: FingerprintService,
          useValue: { recognise: async () => undefined, enrol: async () => undefined },
        },
      ],
    });
    server = TestBed.inject(HttpTestingController);
  });

  /** Answers everything, and what that leads to, but for one path. */
  async function answer(late?: string): Promise<TestRequest[]> {
    const held: TestRequest[] = [];
    for (let isOver = false; !isOver;) {
      await new Promise(resolve => setTimeout(resolve));
      const requests = server.match(() => true).filter(({ cancelled }) => !cancelled);
      const isLate = ({ request }: TestRequest) => !!late && request.url.endsWith(late);
      held.push(...requests.filter(isLate));
      requests.filter(request => !isLate(request)).forEach(reply);
      isOver = !requests.length;
    }
    return held;
  }

  function reply(request: TestRequest): void {
    const { url, body } = request.request;
    const name = /username=(\w+)/.exec(String(body))?.[1];
    request.flush(
      url.endsWith('login')
        ? { access_token: name, refresh_token: 'r', data: JSON.stringify({ data: { username: name } }) }
        : { isSuccess: true, data: url.endsWith('maintenance') ? false : {} },
    );
  }

  const signIn = (request: Observable<Grant>) =>
    TestBed.inject(GrantStepsService)
      .signIn(request)
      .subscribe({ error: () => undefined });

  const everyStep = ['register', 'login', 'profile', 'is-application-under-maintenance'];
  it.each([
    ...everyStep.map(late => [late, 'nobody has gone', 'first', ['/client']] as const),
    ...everyStep.map(late => [late, 'the first is back on the sign-in page', undefined, []] as const),
    ...everyStep.map(late => [late, 'somebody else is in', 'second', ['/client']] as const),
  ])('"%s" comes when %s: "%s" is in', async (late, meanwhile, token, pages) => {
    const authentication = TestBed.inject(AuthenticationService);
    const login = authentication.login('first', 'pw');
    signIn(
      late === 'register'
        ? TestBed.inject(UserService)
            .regsiterUser(new UserRegistration())
            .pipe(switchMap(() => login))
        : login,
    );
    const held = await answer(late);
    expect(held).toHaveLength(1);
    if (meanwhile !== 'nobody has gone') {
      authentication.beginAnew();
    }
    if (meanwhile === 'somebody else is in') {
      signIn(authentication.login('second', 'pw'));
      await answer();
    }
    held.filter(({ cancelled }) => !cancelled).forEach(reply);
    await answer();
    expect([authentication.getToken(), opened]).toEqual([token, pages]);
  });
});
