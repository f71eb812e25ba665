import { HttpClient, type HttpHeaders } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { NavigationStart, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import {
  catchError,
  defaultIfEmpty,
  defer,
  filter,
  firstValueFrom,
  map,
  merge,
  type Observable,
  of,
  Subject,
  type Subscription,
  takeUntil,
  timeout,
} from 'rxjs';
import { DevicePlatform } from '@app/device/platform';
import type { PushNotification } from '@app/device/push-notifications';
import { LandingPage } from '@app/enum/landing-page.enum';
import { Steps } from '@app/enum/steps.enum';
import type { Id } from '@app/models/id.model';
import type {
  DeviceRegistration,
  NotificationFilter,
  NotificationItem,
} from '@app/models/notification.model';
import type { Paged, ReplyEnvelope } from '@app/models/reply-envelope.model';
import type { SearchCriteria } from '@app/models/search-criteria.model';
import type { Wallet } from '@app/models/wallet.model';
import { changed, shows } from '@app/services/calls/news';
import { markUntold } from '@app/services/calls/told-failures';
import { UnderWay } from '@app/services/calls/under-way';
import { sameId } from '@app/utilities/replies';
import { AuthenticationService } from './core/authentication.service';
import { Events } from './core/events';
import { FcmService } from './core/fcm.service';
import { MessagesService } from './core/messages.service';
import { StepperService } from './core/stepper.service';
import { TourService } from './core/tour.service';
import { FineService } from './fine.service';
import { asPage, type Reply, ServiceBase } from './service-base';
import { VehicleService } from './vehicle.service';
import { WalletService } from './wallet.service';

// The user has tapped and waits.
const longestSearchMs = 5_000;

/** What a notification names: a kind of page, and perhaps the record to open there. */
interface Extras {
  type?: string;
  id?: Id;
}

/** The inbox's list, this phone's registration with the back end, and what becomes of a push notification. */
@Injectable({ providedIn: 'root' })
export class NotificationsService extends ServiceBase {
  private readonly http = inject(HttpClient);
  private readonly events = inject(Events);
  private readonly fcm = inject(FcmService);
  private readonly underWay = inject(UnderWay);
  private readonly platform = inject(DevicePlatform);
  private readonly authentication = inject(AuthenticationService);
  private readonly messages = inject(MessagesService);
  private readonly navigation = inject(NavController);
  private readonly router = inject(Router);
  private readonly stepper = inject(StepperService);
  private readonly tour = inject(TourService);
  private readonly wallets = inject(WalletService);
  private readonly vehicles = inject(VehicleService);
  private readonly fines = inject(FineService);
  private readonly searches = new Subject<void>();
  private listener?: Subscription;

  /** One question at a time: what arrives meanwhile is only in the inbox. */
  isOpenedNotificationPopup = false;

  getNotifications(
    searchCriteria: SearchCriteria<NotificationFilter>,
    containerIds?: string[],
  ): Reply<Paged<NotificationItem>> {
    return shows(['notifications'], asPage(this.post('notifications', searchCriteria, containerIds)));
  }

  /** One listener serves the whole run of the app, however many users sign in. */
  listenToFCMNotifications(): void {
    if (!this.listener) {
      this.listener = this.fcm.onNotification.subscribe(notification =>
        this.underWay.add(defer(() => this.handle(notification))).subscribe(),
      );
      this.listener.add(this.fcm.tokenState.subscribe(token => this.saveDevice(token)));
    }
  }

  saveDevice(token?: string): void {
    if (token && this.authentication.isAuthenticated()) {
      const UserName = this.authentication.getUsername();
      this.register('add-device', {
        DeviceToken: token,
        DeviceType: this.fcm.deviceType,
        UserName,
      }).subscribe({
        error: (failure: unknown) => {
          // Nobody has asked for it.
          markUntold(failure);
          console.warn('This phone could not be registered for notifications.');
        },
      });
    }
  }

  /** For a user who may have left already, and whose token `headers` carry. */
  deleteDevice(token: string | undefined, userName: string, headers: HttpHeaders): Observable<unknown> {
    return this.register('delete-device', { DeviceToken: token, UserName: userName }, headers);
  }

  async navigateToPage(type?: string, id?: Id): Promise<void> {
    const named = landing(type, id);
    const isOwn = await this.isOwn(named);
    if (isOwn === undefined) {
      return;
    }
    const segments = isOwn ? named : ['home'];
    if (segments.at(-1) === 'register') {
      // The page would take the vehicle looked at last for the one that is meant.
      this.stepper.set(Steps.Vehicle);
    }
    this.events.publish('notification:opened', type);
    this.tour.hide();
    await this.navigation.navigateRoot(['/client', ...segments]);
  }

  /**
   * A notification outlasts the sign-in of the user whom it was meant for. Without an answer the page itself tells what
   * it can't find. Nothing for who has gone elsewhere meanwhile, or has tapped another one, and stays there.
   */
  private isOwn([, first, second]: Id[]): Promise<boolean | undefined> {
    this.searches.next();
    const found = ({ isSuccess }: ReplyEnvelope): boolean => isSuccess;
    let answer: Observable<boolean> = of(true);
    if (first === 'top-up') {
      const has = (wallets: Wallet[]): boolean => wallets.some(({ code }) => sameId(code, second));
      answer = this.wallets.getAll().pipe(map(reply => !reply.isSuccess || has(reply.data)));
    } else if (first === 'fine') {
      answer = this.fines.getById(second).pipe(map(found));
    } else if (second === 'register') {
      answer = this.vehicles.getById(first).pipe(map(found));
    }
    const hasGone = merge(
      this.searches,
      this.router.events.pipe(filter(event => event instanceof NavigationStart)),
    );
    return firstValueFrom(
      answer.pipe(
        timeout(longestSearchMs),
        catchError(() => of(true)),
        defaultIfEmpty(true),
        takeUntil(hasGone),
      ),
      { defaultValue: undefined },
    );
  }

  private async handle(notification: PushNotification): Promise<void> {
    const { type, id } = this.readExtras(notification);
    // It tells of something that has changed since the pages were read.
    changed();
    if (!notification.additionalData?.foreground || (await this.wantsToSee(notification))) {
      await this.navigateToPage(type, id);
    }
  }

  private async wantsToSee({ title }: PushNotification): Promise<boolean> {
    // Without a sign-in the title is meant for the user who has left.
    if (this.isOpenedNotificationPopup || !this.authentication.isAuthenticated()) {
      return false;
    }
    this.isOpenedNotificationPopup = true;
    try {
      return await this.messages.showConfirmAlert(
        'general.newNotification',
        title,
        'general.show',
        'general.ignore',
      );
    } catch {
      return false;
    } finally {
      this.isOpenedNotificationPopup = false;
    }
  }

  private readExtras({ additionalData }: PushNotification): Extras {
    const extras =
      this.platform.kind === 'ios'
        ? readRecord(readRecord(additionalData?.data)['Extra'])
        : readRecord(additionalData?.Extra);
    const { Type: type, Id: id } = extras;
    return {
      type: typeof type === 'string' ? type : undefined,
      id: typeof id === 'string' || typeof id === 'number' ? id : undefined,
    };
  }

  /** Past the gateway: no spinner, no log. */
  private register(
    path: string,
    registration: Partial<DeviceRegistration>,
    headers?: HttpHeaders,
  ): Observable<unknown> {
    return this.http.post(this.apiUrl + path, registration, { headers });
  }
}

/** The segments below "/client". */
function landing(type = '', id?: Id): Id[] {
  const page = Object.values(LandingPage).find(value => value.toLowerCase() === type.toLowerCase());
  // An empty id and 0 name no record.
  const record = Number(id ?? 0) === 0 ? undefined : id;
  switch (page) {
    case LandingPage.RemainingBalance:
      return ['home'];
    case LandingPage.InsufficientBalance:
      return record ? ['wallets', 'top-up', record] : ['wallets'];
    case LandingPage.UnregisteredVehicle:
      return record ? ['vehicles', record, 'register'] : ['vehicles'];
    case LandingPage.Transaction:
      return ['transactions'];
    case LandingPage.Fine:
    case LandingPage.FineLogging:
    case LandingPage.PayFine:
      return record ? ['fines', 'fine', record, 'notification'] : ['fines'];
    case LandingPage.RequestStatus:
      return ['requests'];
    default:
      return ['notifications'];
  }
}

/** A record, or the JSON text of one. Anything else reads as an empty record. */
function readRecord(value: unknown): Record<string, unknown> {
  if (typeof value === 'string') {
    try {
      return readRecord(JSON.parse(value) as object);
    } catch {
      return {};
    }
  }
  return value && typeof value === 'object' ? (value as Record<string, unknown>) : {};
}
