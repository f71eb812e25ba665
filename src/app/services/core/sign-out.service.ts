import { HttpErrorResponse, HttpHeaders } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { firstValueFrom, type Observable } from 'rxjs';
import { Constants } from '@app/constants';
import { DevicePlatform, osHeader } from '@app/device/platform';
import { HttpStatusCode } from '@app/enum/http-status-code.enum';
import { InterceptorEnums } from '@app/enum/interceptor.enum';
import type { TokenReply } from '@app/models/sign-in.model';
import { AccountService } from '@app/services/account.service';
import { isRefusal } from '@app/services/calls/lost-answers';
import { NotificationsService } from '@app/services/notifications.service';
import { StorageManager } from '@app/utilities/storage-manager';
import { AuthenticationService } from './authentication.service';
import { FcmService } from './fcm.service';

/** Somebody who has left this phone, as long as the back end hasn't heard of it. */
interface Leaver {
  username: string;
  /** The phone, which goes on showing their notifications until then. */
  device?: string;
  tokens: TokenReply;
}

/** The user's own sign-out. */
@Injectable({ providedIn: 'root' })
export class SignOutService {
  private readonly accounts = inject(AccountService);
  private readonly authentication = inject(AuthenticationService);
  private readonly notifications = inject(NotificationsService);
  private readonly fcm = inject(FcmService);
  private readonly platform = inject(DevicePlatform);
  private readonly navigation = inject(NavController);

  /** Opens the sign-in page at once, whatever the network does; the back end hears of it meanwhile. */
  signOut(): void {
    const { authentication } = this;
    const { renewal } = authentication;
    const leaver: Leaver = {
      username: authentication.getUsername() ?? '',
      // The push service may not have answered yet in this run.
      device: this.fcm.tokenState.value ?? StorageManager.get(Constants.deviceTokenStorageKey),
      tokens: { access_token: authentication.getToken(), refresh_token: authentication.getRefreshToken() },
    };
    authentication.forgetUser();
    void this.takeLeave(leaver, renewal);
    void this.navigation.navigateRoot('/public/login', { replaceUrl: true });
  }

  /** At a later start, or when the network is back, for those whose leave got lost. */
  async takeLeaveAgain(): Promise<void> {
    await Promise.all(leavers().map(leaver => this.takeLeave(leaver)));
  }

  /** All in the name of who has left: by the time of the later requests nobody is signed in, or somebody else. */
  private async takeLeave(leaver: Leaver, renewal?: Observable<TokenReply>): Promise<void> {
    remember(leaver);
    try {
      if (renewal) {
        await this.renew(leaver, renewal);
      }
      await this.tell(leaver).catch(async (error: unknown) => {
        if (!hasStatus(error, HttpStatusCode.Unauthorized)) {
          throw error;
        }
        const { username, tokens } = leaver;
        const headers = this.headersFor(leaver);
        await this.renew(leaver, this.accounts.renew(tokens.refresh_token ?? '', username, headers));
        await this.tell(leaver);
      });
      forget(leaver);
    } catch (error) {
      console.warn('The back end has not heard of the sign-out.');
      // What was never sent waits, too.
      if (isRefusal(error)) {
        forget(leaver);
      }
    }
  }

  private async tell(leaver: Leaver): Promise<void> {
    const { username, device } = leaver;
    const headers = this.headersFor(leaver);
    // Who has signed in again meanwhile stays signed in, and the phone is theirs.
    const isBack = (): boolean => this.authentication.getUsername() === username;
    if (!isBack()) {
      await answerTo(this.notifications.deleteDevice(device, username, headers)).catch((error: unknown) => {
        // What the back end won't do about the phone is no reason to leave the session open.
        if (!isRefusal(error) || hasStatus(error, HttpStatusCode.Unauthorized)) {
          throw error;
        }
      });
    }
    if (!isBack()) {
      await answerTo(this.accounts.logout(headers));
    }
  }

  /** A refresh token works once: the new one is kept at once. */
  private async renew(leaver: Leaver, renewal: Observable<TokenReply>): Promise<void> {
    const { access_token, refresh_token } = await firstValueFrom(renewal);
    leaver.tokens = { access_token, refresh_token };
    remember(leaver);
  }

  private headersFor({ tokens }: Leaver): HttpHeaders {
    return new HttpHeaders({
      Authorization: `Bearer ${tokens.access_token}`,
      OS: osHeader[this.platform.kind],
      [InterceptorEnums.IgnoreError]: 'true',
    });
  }
}

/** One that can't be read is an answer, too. */
async function answerTo(call: Observable<unknown>): Promise<void> {
  await firstValueFrom(call).catch((error: unknown) => {
    if (!hasStatus(error, HttpStatusCode.Ok)) {
      throw error;
    }
  });
}

function hasStatus(error: unknown, status: HttpStatusCode): boolean {
  return error instanceof HttpErrorResponse && error.status === status;
}

function leavers(): Leaver[] {
  const stored = StorageManager.get<Leaver[]>(Constants.leaversStorageKey);
  return Array.isArray(stored) ? stored.filter(leaver => leaver?.tokens) : [];
}

function remember(leaver: Leaver): void {
  StorageManager.set(Constants.leaversStorageKey, [...othersThan(leaver), leaver]);
}

function forget(leaver: Leaver): void {
  const others = othersThan(leaver);
  StorageManager.set(Constants.leaversStorageKey, others.length ? others : undefined);
}

function othersThan({ username }: Leaver): Leaver[] {
  return leavers().filter(other => other.username !== username);
}
