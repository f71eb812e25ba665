import type { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { catchError, defer, map, type Observable, of, switchMap, tap, throwError, throwIfEmpty } from 'rxjs';
import { Constants } from '@app/constants';
import { HttpStatusCode } from '@app/enum/http-status-code.enum';
import { InterceptorEnums } from '@app/enum/interceptor.enum';
import { languages } from '@app/enum/language.enum';
import type { Id } from '@app/models/id.model';
import { isTold } from '@app/services/calls/told-failures';
import { DashboardService } from '@app/services/dashboard.service';
import { ReflectVehiclesService } from '@app/services/reflect-vehicles.service';
import { UserService } from '@app/services/user.service';
import { sameId } from '@app/utilities/replies';
import { signInRefusal } from '@app/utilities/sign-in-refusal';
import { StorageManager } from '@app/utilities/storage-manager';
import { AuthenticationService } from './authentication.service';
import { LanguageService } from './language.service';
import { MessagesService } from './messages.service';
import { WayIn } from './way-in';

/** On the profile of an account whose vehicle registrations have been taken over. */
export const reflectionStamp = 'VehicleRegistrationReflectionCheck';

/** The way into the signed-in area, at launch and after every sign-in. */
@Injectable({ providedIn: 'root' })
export class LoginService {
  private readonly dashboard = inject(DashboardService);
  private readonly vehicles = inject(ReflectVehiclesService);
  private readonly users = inject(UserService);
  private readonly language = inject(LanguageService);
  private readonly navigation = inject(NavController);
  private readonly messages = inject(MessagesService);
  private readonly authentication = inject(AuthenticationService);

  /**
   * Opens the signed-in area, in the language that the user prefers, or the maintenance page. Fails when the back end gives
   * no answer. Nothing of it happens after the end of its subscription.
   */
  goToClient(way = new WayIn(), preferredLanguage?: string | null): Observable<unknown> {
    // Read meanwhile, but of no account during a maintenance.
    this.isNeedRefelection(way).subscribe();
    return this.isUnderMaintenance(way).pipe(
      switchMap(isDown =>
        isDown
          ? this.navigation.navigateRoot('/under-maintenance')
          : this.reflectVehicles(way).pipe(switchMap(isDone => this.open(isDone, preferredLanguage))),
      ),
    );
  }

  /** Takes over the owner's vehicle registrations where that has yet to be done; answers whether it had. */
  reflectVehicles(way = new WayIn()): Observable<boolean> {
    const reflection = this.vehicles.getReflectVehicles().pipe(
      // By now the profile tells so: the next start needn't ask.
      tap(() => this.readIsDue().subscribe({ error: () => undefined })),
      map(() => true),
    );
    return this.isNeedRefelection(way).pipe(
      switchMap(isDue => (isDue ? way.askIfTimeAllows('reflection', reflection, true) : of(false))),
    );
  }

  loginErrorMessage(error: Pick<HttpErrorResponse, 'status' | 'error'>): void {
    if (isTold(error)) {
      return;
    }
    const refusal = signInRefusal(error.error, error.status);
    void ('message' in refusal
      ? this.messages.showApiError(refusal.message)
      : this.messages.showErrorToast(refusal.key));
  }

  private isUnderMaintenance(way: WayIn): Observable<boolean> {
    // The failure is told by who has begun the way in, with a way on.
    const request = this.dashboard.isApplicationUnderMaintenance(undefined, [InterceptorEnums.IgnoreError]);
    return way.ask(
      'maintenance',
      request.pipe(
        map(({ isSuccess, data }) => !isSuccess || data === true),
        catchError((error: HttpErrorResponse) =>
          error.status === HttpStatusCode.ServiceUnavailable ? of(true) : throwError(() => error),
        ),
      ),
    );
  }

  private isNeedRefelection(way: WayIn): Observable<boolean> {
    return defer(() =>
      this.isReflected ? of(false) : way.askIfTimeAllows('profile', this.readIsDue(), false),
    );
  }

  private readIsDue(): Observable<boolean> {
    return defer(() => this.users.getProfile(undefined, true)).pipe(
      map(({ isSuccess, data }) => {
        const stamps = isSuccess ? data?.additionalStamps : undefined;
        const isReflected = !!stamps?.includes(reflectionStamp);
        if (isReflected) {
          this.rememberReflected(data.id);
        }
        return !!stamps && !isReflected;
      }),
      throwIfEmpty(),
    );
  }

  /** Known on this phone. The stamp never goes away again, and with a picture in it the profile may take long. */
  private get isReflected(): boolean {
    const { userId } = this.authentication.getUserProfile() ?? {};
    return reflectedUsers().some(id => sameId(id, userId));
  }

  private rememberReflected(user: Id): void {
    StorageManager.set(Constants.reflectedUsersStorageKey, [...new Set([...reflectedUsers(), user])]);
  }

  private open(isReflected: boolean, preferredLanguage?: string | null): Promise<unknown> {
    const other = languages.find(({ code }) => code === preferredLanguage)?.code;
    if (!isReflected && other && other !== this.language.currentLanguage) {
      // The app starts again, finds the stored sign-in and goes on from there.
      this.language.changeLanguage(other, true);
      return Promise.resolve();
    }
    return this.navigation.navigateRoot('/client');
  }
}

/** By their ids, beyond a sign-out: it holds for good. */
function reflectedUsers(): Id[] {
  const stored = StorageManager.get<Id[]>(Constants.reflectedUsersStorageKey);
  return Array.isArray(stored) ? stored : [];
}
