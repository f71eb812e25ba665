import { HttpErrorResponse } from '@angular/common/http';
import { Component, DestroyRef, inject, Injector, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationError, NavigationSkipped, NavigationStart, Router } from '@angular/router';
import { MenuController } from '@ionic/angular/menu-controller';
import { NavController } from '@ionic/angular/nav-controller';
import { Platform } from '@ionic/angular/platform';
import {
  catchError,
  filter,
  firstValueFrom,
  lastValueFrom,
  map,
  merge,
  type Observable,
  of,
  takeUntil,
  throwError,
} from 'rxjs';
import { Constants } from './constants';
import { developmentRoutes } from './development.routes';
import { Attribution } from './device/attribution';
import { DeepLinks } from './device/deep-links';
import { DevicePlatform } from './device/platform';
import { Keyboard, NavigationBar, ScreenOrientation, TextSize } from './device/screen';
import { HttpStatusCode } from './enum/http-status-code.enum';
import { LanguageEnum } from './enum/language.enum';
import { news } from './services/calls/news';
import { AppVersionService } from './services/core/app-version.service';
import { AuthenticationService } from './services/core/authentication.service';
import { CommonService } from './services/core/common.service';
import { DeepLinkService } from './services/core/deep-link.service';
import { Events } from './services/core/events';
import { LanguageService } from './services/core/language.service';
import { LoginService } from './services/core/login.service';
import { MessagesService } from './services/core/messages.service';
import { NetworkService } from './services/core/network.service';
import { OverlayService } from './services/core/overlay.service';
import { RestartService } from './services/core/restart.service';
import { TourService } from './services/core/tour.service';
import { WayIn } from './services/core/way-in';
import { firstPageStands } from './utilities/first-page-stands';
import { shownPage } from './utilities/go-back';
import { HardWareNavigationHelper } from './utilities/hardware-navigation-helper';
import { StorageManager } from './utilities/storage-manager';

const longestSplashMs = 1000;

/** Frames every page, prepares the phone and decides which area opens first. */
@Component({
  selector: 'app-root',
  templateUrl: './app.component.html',
  styles: `
    .launch {
      display: grid;
      place-content: center;
      justify-items: center;
      gap: 32px;
      block-size: 100%;

      img {
        inline-size: 96px;
      }
    }
  `,
  // The root module starts it in the classic way.
  // eslint-disable-next-line @angular-eslint/prefer-standalone
  standalone: false,
})
export class AppComponent implements OnInit {
  private readonly device = inject(DevicePlatform);
  private readonly navigation = inject(NavController);
  private readonly router = inject(Router);
  private readonly authentication = inject(AuthenticationService);
  private readonly login = inject(LoginService);
  private readonly language = inject(LanguageService);
  private readonly messages = inject(MessagesService);
  private readonly overlays = inject(OverlayService);
  private readonly common = inject(CommonService);
  private readonly network = inject(NetworkService);
  private readonly events = inject(Events);
  private readonly restarts = inject(RestartService);
  private readonly versions = inject(AppVersionService);
  private readonly navigationBar = inject(NavigationBar);
  private readonly orientation = inject(ScreenOrientation);
  private readonly keyboard = inject(Keyboard);
  private readonly textSize = inject(TextSize);
  private readonly deepLinks = inject(DeepLinks);
  private readonly deepLinkService = inject(DeepLinkService);
  private readonly attribution = inject(Attribution);
  private readonly injector = inject(Injector);
  private readonly untilDestroyed = takeUntilDestroyed<LanguageEnum | undefined>(inject(DestroyRef));
  private readonly backButtonServices = {
    platform: inject(Platform),
    device: this.device,
    navigation: this.navigation,
    router: this.router,
    tour: inject(TourService),
    messages: this.messages,
    menus: inject(MenuController),
  };

  direction: 'rtl' | 'ltr' = 'ltr';
  readonly theme = 'light';
  /** Until there is a page the app shows that it is at work. */
  hasPage = false;

  constructor() {
    this.initializeApp();
  }

  ngOnInit(): void {
    this.language.languageState
      .pipe(this.untilDestroyed)
      .subscribe(lang => (this.direction = lang === LanguageEnum.Arabic ? 'rtl' : 'ltr'));
    merge(
      this.authentication.signedOut,
      this.router.events.pipe(filter(event => event instanceof NavigationStart)),
      this.router.events.pipe(filter(event => event instanceof NavigationSkipped)),
    ).subscribe(() => this.overlays.closeAll());
    this.router.events
      .pipe(filter(event => event instanceof NavigationSkipped))
      .subscribe(() => this.enterAnew());
    this.router.events
      .pipe(filter(event => event instanceof NavigationError))
      .subscribe(() => this.showPageFailed());
    // Pages for developers stay open when they are opened by their address.
    if (!developmentRoutes.some(({ path }) => location.pathname === `/${path}`)) {
      void this.validateToken();
    }
    void this.keyboard.showAccessoryBar();
    this.device.resumed.pipe(filter(() => !this.restarts.followsReturn)).subscribe(() => news.next());
  }

  initializeApp(): void {
    StorageManager.set(Constants.requiredUpdateStorageKey, false);
    this.textSize.growFromRoot().catch(error => console.warn(error));
    void this.device.ready().then(() => this.prepareDevice());
    // The splash screen looks the same from the first second to the last.
    setTimeout(() => void this.common.hideSplashScreen(), longestSplashMs);
    if (localStorage.getItem(Constants.colorBlindStorageKey)) {
      document.body.classList.add('color-blind');
    }
    void this.takeLeaveAgain();
  }

  /** The launch check: a stored sign-in that the back end refuses ends here. A further try goes on from what is known. */
  async validateToken(way = new WayIn()): Promise<void> {
    if (!this.authentication.isAuthenticated()) {
      return this.openPublicArea();
    }
    way.tryAgain();
    if (await firstValueFrom(way.askIfTimeAllows('token', this.isTokenRefused(), false))) {
      // The texts may not be there yet.
      void this.language.textsLoaded.then(() => this.messages.showErrorToast('errors.sessionTimeOut'));
      return this.openPublicArea();
    }
    try {
      const { signedOut } = this.authentication;
      const entry = this.login.goToClient(way).pipe(takeUntil(signedOut));
      await lastValueFrom(entry, { defaultValue: undefined });
    } catch (error) {
      await this.checkAgain(error, way);
    }
  }

  private isTokenRefused(): Observable<boolean> {
    const token = this.authentication.getToken();
    return this.authentication.isValid().pipe(
      map(() => false),
      catchError((error: HttpErrorResponse) =>
        [HttpStatusCode.Unauthorized, HttpStatusCode.Forbidden].includes(error.status)
          ? // A request beside this one may have renewed the token meanwhile.
            of(token === this.authentication.getToken())
          : throwError(() => error),
      ),
    );
  }

  /** For a sign-out that the back end couldn't hear of. */
  private async takeLeaveAgain(): Promise<void> {
    await firstPageStands;
    if (StorageManager.get(Constants.leaversStorageKey)) {
      const { SignOutService } = await import('./services/core/sign-out.service');
      await this.injector.get(SignOutService).takeLeaveAgain();
    }
  }

  /** What led to the page on screen, such as a notification, may tell of something that the page doesn't show yet. */
  private enterAnew(): void {
    // Otherwise the next page would open in this navigation's way, and a root navigation ends the pages below.
    this.navigation.consumeTransition();
    shownPage()?.dispatchEvent(new Event('ionViewWillEnter'));
  }

  /** Its file couldn't be had; the next tap asks for it again. */
  private showPageFailed(): void {
    this.navigation.consumeTransition();
    // Before the first page, the launch check tells it.
    if (this.hasPage) {
      void this.messages.showErrorToast('errors.genericError');
    }
  }

  private async openPublicArea(): Promise<void> {
    this.authentication.logout();
    await this.navigation.navigateRoot('/public');
  }

  /**
   * Without an answer there is no page to show: one alert, whose end repeats the check. It also ends when the network is
   * back, or the user.
   */
  private async checkAgain(error: unknown, way: WayIn): Promise<void> {
    const isOffline = error instanceof HttpErrorResponse && error.status === 0;
    void this.common.hideSplashScreen();
    const alert = this.messages.showAlert(
      undefined,
      isOffline ? 'errors.noInternetAccess' : 'errors.unhandledException',
      'general.refresh',
    );
    const goOn = (): void => void alert.then(() => this.messages.dismissCurrentAlert());
    const returns = this.device.resumed.subscribe(goOn);
    returns.add(this.events.subscribe('network:online', goOn));
    await alert;
    await this.messages.currentAlert?.onDidDismiss();
    returns.unsubscribe();
    await this.validateToken(way);
  }

  private async prepareDevice(): Promise<void> {
    this.deepLinks.opened.subscribe(link => this.deepLinkService.follow(link));
    this.network.initializeNetworkEvents();
    this.orientation.lockToPortrait().catch(error => console.warn(error));
    this.events.subscribe('network:offline', () =>
      this.messages.showErrorToast('errors.noInternetAccess', 'errors.internetConnected'),
    );
    this.events.subscribe('network:online', () => {
      void this.messages.showSuccessToast('errors.internetConnected', 'errors.noInternetAccess');
      news.next();
      void this.versions.checkForUpdates();
      void this.takeLeaveAgain();
    });
    // Before the attribution service, whose start may take long.
    HardWareNavigationHelper.init(this.backButtonServices);
    void this.versions.checkForUpdates();
    await this.navigationBar.standOut().catch(error => console.warn(error));
    await this.attribution.start().catch(error => console.warn(error));
  }
}
