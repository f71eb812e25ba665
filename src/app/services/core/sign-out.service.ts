import { HttpErrorResponse, HttpHeaders } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { firstValueFrom } from 'rxjs';
import { DevicePlatform, osHeader } from '@app/device/platform';
import { HttpStatusCode } from '@app/enum/http-status-code.enum';
import { InterceptorEnums } from '@app/enum/interceptor.enum';
import { AccountService } from '@app/services/account.service';
import { NotificationsService } from '@app/services/notifications.service';
import { AuthenticationService } from './authentication.service';
import { FcmService } from './fcm.service';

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
    this.takeLeave().catch(() => console.warn('The back end has not heard of the sign-out.'));
    this.authentication.forgetUser();
    void this.navigation.navigateRoot('/public/login', { replaceUrl: true });
  }

  /** All in the name of who has left: by the time of the later requests nobody is signed in, or somebody else. */
  private async takeLeave(): Promise<void> {
    const username = this.authentication.getUsername() ?? '';
    const refreshToken = this.authentication.getRefreshToken() ?? '';
    const device = this.fcm.tokenState.value;
    let headers = this.headersWith(this.authentication.getToken());
    const deleteDevice = () => firstValueFrom(this.notifications.deleteDevice(device, username, headers));
    try {
      await deleteDevice();
    } catch (error) {
      if (error instanceof HttpErrorResponse && error.status === HttpStatusCode.Unauthorized) {
        const reply = await firstValueFrom(this.accounts.renew(refreshToken, username, headers));
        headers = this.headersWith(reply.access_token);
        await deleteDevice();
      }
    }
    // Who has signed in again meanwhile stays signed in.
    if (this.authentication.getUsername() !== username) {
      await firstValueFrom(this.accounts.logout(headers));
    }
  }

  private headersWith(token = ''): HttpHeaders {
    return new HttpHeaders({
      Authorization: `Bearer ${token}`,
      OS: osHeader[this.platform.kind],
      [InterceptorEnums.IgnoreError]: 'true',
    });
  }
}
