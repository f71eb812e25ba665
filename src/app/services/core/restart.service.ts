import { inject, Injectable } from '@angular/core';
import { catchError, EMPTY, fromEvent, lastValueFrom } from 'rxjs';
import { DevicePlatform } from '@app/device/platform';
import { SplashScreen } from '@app/device/screen';
import { changed } from '@app/services/calls/news';
import { UnderWay } from '@app/services/calls/under-way';
import { shownPage } from '@app/utilities/go-back';
import { AuthenticationService } from './authentication.service';

/** Starts the app afresh from its start page, behind the splash screen. */
@Injectable({ providedIn: 'root' })
export class RestartService {
  private readonly authentication = inject(AuthenticationService);
  private readonly platform = inject(DevicePlatform);
  private readonly splashScreen = inject(SplashScreen);
  private readonly underWay = inject(UnderWay);

  /** The page on screen answers a return to the app by a restart, and needs nothing read anew before it. */
  followsReturn = false;

  /**
   * Gives way to what the user has begun, and all is read anew instead. `isOnlyWay`: without it nothing leads on, as at
   * sign-in.
   */
  async restart(isOnlyWay = false): Promise<void> {
    const { renewal = EMPTY, signOuts } = this.authentication;
    const page = shownPage();
    let isInUse = false;
    const touches = fromEvent(document, 'pointerdown', { capture: true }).subscribe(() => (isInUse = true));
    // The new tokens would come to a page that is gone, and the old ones are spent.
    await lastValueFrom(renewal.pipe(catchError(() => EMPTY)), { defaultValue: undefined });
    touches.unsubscribe();
    if (signOuts !== this.authentication.signOuts) {
      return;
    }
    // Nobody has had to wait: there may be an open menu by now, or a text half written.
    if (page !== shownPage() || (!isOnlyWay && (isInUse || this.underWay.isAnything))) {
      return changed();
    }
    this.authentication.isRestarting = true;
    void this.splashScreen.show();
    this.platform.reloadStartPage();
  }
}
