import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { NEVER, of, Subject, throwError } from 'rxjs';
import { DevicePlatform } from '@app/device/platform';
import { type PushNotification, PushNotifications } from '@app/device/push-notifications';
import { Steps } from '@app/enum/steps.enum';
import { ApiHelperService } from './core/api-helper.service';
import { AuthenticationService } from './core/authentication.service';
import { FcmService } from './core/fcm.service';
import { MessagesService } from './core/messages.service';
import { StepperService } from './core/stepper.service';
import { FineService } from './fine.service';
import { NotificationsService } from './notifications.service';
import { VehicleService } from './vehicle.service';
import { WalletService } from './wallet.service';

describe('push notifications', () => {
  const platform = { kind: 'android' };
  const start = vi.fn();
  const showConfirmAlert = vi.fn();
  const stepper = { set: vi.fn(), askAgain: vi.fn() };
  let registered: Subject<string>;
  let received: Subject<PushNotification>;
  let user: string | undefined;
  /** The user has records 1 to 5; 7 can't be asked for. */
  const answer = (id: number) =>
    id === 7 ? throwError(() => new Error('no answer')) : of({ isSuccess: id <= 5 });
  let opened: string[];
  let server: HttpTestingController;

  beforeEach(() => {
    Object.assign(platform, { kind: 'android' });
    registered = new Subject();
    received = new Subject();
    user = 'first';
    opened = [];
    start.mockResolvedValue(true);
    showConfirmAlert.mockReset().mockResolvedValue(true);
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: DevicePlatform, useValue: platform },
        { provide: PushNotifications, useValue: { start, registered, received, failed: new Subject() } },
        { provide: ApiHelperService, useValue: { getInterceptorHeaders: () => undefined } },
        {
          provide: AuthenticationService,
          useValue: { isAuthenticated: () => !!user, getUsername: () => user, signedOut: NEVER },
        },
        { provide: MessagesService, useValue: { showConfirmAlert } },
        {
          provide: WalletService,
          useValue: { getAll: () => of({ isSuccess: true, data: [{ code: 'W1/2' }] }) },
        },
        { provide: VehicleService, useValue: { getById: answer } },
        { provide: FineService, useValue: { getById: answer } },
        { provide: StepperService, useValue: stepper },
        {
          provide: NavController,
          useValue: { navigateRoot: async (segments: unknown[]) => opened.push(segments.join('/')) },
        },
      ],
    });
    server = TestBed.inject(HttpTestingController);
  });

  /** What the shell does each time that the signed-in area is entered. */
  async function enter(): Promise<void> {
    TestBed.inject(NotificationsService).listenToFCMNotifications();
    TestBed.inject(FcmService).init();
    await settled();
  }
  const settled = () => new Promise(resolve => setTimeout(resolve));
  const arrive = async (additionalData: object, title = 'News') => {
    received.next({ title, additionalData: { foreground: false, ...additionalData } });
    await settled();
  };
  const savedFor = () =>
    server.match(request => request.url.endsWith('add-device')).map(({ request }) => request.body);

  const ios = (extras: unknown) => ({ data: JSON.stringify({ Extra: JSON.stringify(extras) }) });
  it.each([
    ['android', { Extra: { Type: 'RemainingBalance', Id: 4 } }, 'home'],
    ['android', { Extra: { Type: 'insufficientbalance', Id: 'W1/2' } }, 'wallets/top-up/W1/2'],
    ['android', { Extra: { Type: 'InsufficientBalance' } }, 'wallets'],
    ['android', { Extra: { Type: 'InsufficientBalance', Id: 'of somebody else' } }, 'home'],
    ['android', { Extra: { Type: 'UnregisteredVehicle', Id: 6 } }, 'home'],
    ['android', { Extra: { Type: 'Fine', Id: 6 } }, 'home'],
    ['android', { Extra: { Type: 'Fine', Id: 7 } }, 'fines/fine/7/notification'],
    ['android', { Extra: { Type: 'UnregisteredVehicle', Id: 5 } }, 'vehicles/5/register'],
    ['android', { Extra: { Type: 'UnregisteredVehicle', Id: 0 } }, 'vehicles'],
    ['android', { Extra: { Type: 'Transaction', Id: 5 } }, 'transactions'],
    ['android', { Extra: { Type: 'Fine', Id: { odd: 1 } } }, 'fines'],
    ['android', { Extra: { Type: 'Unheard', Id: 5 } }, 'notifications'],
    ['android', {}, 'notifications'],
    ['ios', ios({ Type: 'PayFine', Id: 5 }), 'fines/fine/5/notification'],
    ['ios', ios({ Type: 'RequestStatus' }), 'requests'],
    ['ios', { data: '{"Extra":"null"}' }, 'notifications'],
    ['ios', { data: 'no JSON' }, 'notifications'],
    ['ios', { Extra: { Type: 'Fine' } }, 'notifications'],
  ])('tapped on %s with %j open "%s"', async (kind, additionalData, address) => {
    Object.assign(platform, { kind });
    await enter();
    await arrive(additionalData);
    expect(opened).toEqual([`/client/${address}`]);
    expect(showConfirmAlert).not.toHaveBeenCalled();
  });

  it.each([
    ['has gone elsewhere', () => TestBed.inject(Router).navigateByUrl('/'), []],
    ['has tapped another one', () => arrive({ Extra: { Type: 'Transaction' } }), ['/client/transactions']],
  ])('lead nobody away who %s before their record was found', async (_, act, expected) => {
    const found = new Subject<{ isSuccess: boolean }>();
    vi.spyOn(TestBed.inject(FineService), 'getById').mockReturnValue(found as never);
    await enter();
    await arrive({ Extra: { Type: 'Fine', Id: 5 } });
    await act();
    found.next({ isSuccess: true });
    await settled();
    expect(opened).toEqual(expected);
  });

  it('let the registration page read the vehicle that they name', async () => {
    await enter();
    await arrive({ Extra: { Type: 'UnregisteredVehicle', Id: 5 } });
    expect(stepper.set).toHaveBeenCalledWith(Steps.Vehicle);
  });

  it('ask one at a time while the app is in front, and ask again after a question that failed', async () => {
    let answer: (show: boolean) => void = () => undefined;
    showConfirmAlert.mockReturnValueOnce(new Promise(resolve => (answer = resolve)));
    await enter();
    await arrive({ foreground: true, Extra: { Type: 'Fine' } });
    await arrive({ foreground: true, Extra: { Type: 'Transaction' } });
    answer(true);
    await settled();
    expect(opened).toEqual(['/client/fines']);

    showConfirmAlert.mockRejectedValueOnce(new Error('no room for an alert'));
    await arrive({ foreground: true });
    await arrive({ foreground: true, Extra: { Type: 'Transaction' } });
    expect(opened).toEqual(['/client/fines', '/client/transactions']);
  });

  it('belong to the user who is signed in, on a phone that several people use', async () => {
    await enter();
    registered.next('id');
    expect(savedFor()).toEqual([{ DeviceToken: 'id', DeviceType: 123, UserName: 'first' }]);

    user = undefined;
    registered.next('id');
    await arrive({ foreground: true }, 'Meant for the first user');
    expect([savedFor(), showConfirmAlert.mock.calls, opened]).toEqual([[], [], []]);

    user = 'second';
    await enter();
    registered.next('id');
    expect(savedFor()).toEqual([{ DeviceToken: 'id', DeviceType: 123, UserName: 'second' }]);
    await arrive({ Extra: { Type: 'Fine' } });
    expect(opened).toEqual(['/client/fines']);
  });
});
