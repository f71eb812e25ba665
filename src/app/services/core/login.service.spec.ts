import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { defer, map, Subject, timer } from 'rxjs';
import { DashboardService } from '@app/services/dashboard.service';
import { ReflectVehiclesService } from '@app/services/reflect-vehicles.service';
import { UserService } from '@app/services/user.service';
import { AuthenticationService } from './authentication.service';
import { LanguageService } from './language.service';
import { LoginService, reflectionStamp } from './login.service';
import { MessagesService } from './messages.service';
import { WayIn } from './way-in';

describe('the way into the app', () => {
  let heard: string[];
  let answers: { maintenance: boolean; profile: object; reflect?: unknown };
  let slowness: number;
  let userId: number;

  beforeEach(() => {
    vi.useFakeTimers();
    localStorage.clear();
    userId = 1;
    heard = [];
    answers = { maintenance: false, profile: {} };
    slowness = 0;
    const answer = (what: keyof typeof answers) => () =>
      defer(() => {
        heard.push(what);
        return timer(slowness).pipe(map(() => ({ isSuccess: true, data: answers[what] })));
      });
    TestBed.configureTestingModule({
      providers: [
        { provide: DashboardService, useValue: { isApplicationUnderMaintenance: answer('maintenance') } },
        { provide: UserService, useValue: { getProfile: answer('profile') } },
        {
          provide: ReflectVehiclesService,
          useValue: { getReflectVehicles: answer('reflect'), reflectedVehicles: new Subject() },
        },
        { provide: MessagesService, useValue: {} },
        // The same id comes as a number here and as a text there.
        { provide: AuthenticationService, useValue: { getUserProfile: () => ({ userId: String(userId) }) } },
        { provide: NavController, useValue: { navigateRoot: async (page: string) => heard.push(page) } },
        {
          provide: LanguageService,
          useValue: { currentLanguage: 'en', changeLanguage: (code: string) => heard.push(code) },
        },
      ],
    });
  });
  afterEach(() => vi.useRealTimers());

  const due = { additionalStamps: [] };
  it.each([
    ['with nothing to do', {}, 'en', ['/client']],
    ['with a language that the app has', {}, 'ar', ['ar']],
    ['with one that it lacks', {}, 'xx', ['/client']],
    ['with registrations to take over', { profile: due }, 'ar', ['reflect', 'profile', '/client']],
    ['during a maintenance', { profile: due, maintenance: true }, 'ar', ['/under-maintenance']],
  ])('leads on %s', async (_, known, language, expected) => {
    Object.assign(answers, known);
    TestBed.inject(LoginService).goToClient(new WayIn(), language).subscribe();
    await vi.runAllTimersAsync();
    expect(heard.slice(2)).toEqual(expected);
  });

  it('goes on from the answers that came too late', async () => {
    slowness = 16_000;
    const way = new WayIn();
    const failures: unknown[] = [];
    const enter = () =>
      TestBed.inject(LoginService)
        .goToClient(way)
        .subscribe({ error: failure => failures.push(failure) });
    enter();
    await vi.advanceTimersByTimeAsync(15_000);
    expect([heard, failures.length]).toEqual([['profile', 'maintenance'], 1]);
    way.tryAgain();
    enter();
    await vi.advanceTimersByTimeAsync(1000);
    expect([heard, failures.length]).toEqual([['profile', 'maintenance', '/client'], 1]);
  });

  it('waits for no profile once the registrations are known to be taken over, for this user alone', async () => {
    const enter = async (): Promise<string[]> => {
      heard = [];
      TestBed.inject(LoginService).goToClient(new WayIn()).subscribe();
      await vi.runAllTimersAsync();
      return heard;
    };
    const withProfile = ['profile', 'maintenance', '/client'];
    answers.profile = { id: 1, additionalStamps: [reflectionStamp] };
    expect([await enter(), await enter()]).toEqual([withProfile, ['maintenance', '/client']]);
    userId = 2;
    answers.profile = { id: 2, additionalStamps: [reflectionStamp] };
    expect(await enter()).toEqual(withProfile);
    userId = 1;
    expect(await enter()).toEqual(['maintenance', '/client']);
  });
});
