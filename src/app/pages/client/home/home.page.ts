import { Component, inject, ViewChild } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import {
  delay,
  EMPTY,
  filter,
  finalize,
  interval,
  type Observable,
  of,
  skip,
  startWith,
  Subject,
  type Subscription,
  switchMap,
  take,
} from 'rxjs';
import { environment } from '@environments/environment';
import { BasicsModule } from '@app/basics.module';
import { UserAvatarComponent } from '@app/components/user-avatar/user-avatar.component';
import { NetworkState } from '@app/device/network-state';
import { DevicePlatform } from '@app/device/platform';
import { Steps } from '@app/enum/steps.enum';
import type { Id } from '@app/models/id.model';
import type { Vehicle } from '@app/models/vehicle.model';
import { WalletActionsOptions } from '@app/models/wallet/wallet-actions-options';
import type { Wallet } from '@app/models/wallet.model';
import { changed } from '@app/services/calls/news';
import { BackgroundService, BackgroundState } from '@app/services/core/background.service';
import { CommonService } from '@app/services/core/common.service';
import { shownOverlay } from '@app/services/core/overlay-controllers';
import { RestartService } from '@app/services/core/restart.service';
import { StepperService } from '@app/services/core/stepper.service';
import { WalletActionsService } from '@app/services/core/wallet-actions.service';
import { firstPageStands } from '@app/utilities/first-page-stands';
import { isDisabled } from '@app/utilities/wallets';
import { TabsComponent } from '../layout/tabs.component';
import { AnnouncementsComponent } from './announcements/announcements.component';
import { DashboardData } from './dashboard-data';
import { MonthsComponent } from './months/months.component';
import { ParkingComponent } from './parking/parking.component';
import { WaylPromoCardComponent } from './promo-card/promo-card.component';
import { TotalsComponent } from './totals/totals.component';
import { UnpaidComponent } from './unpaid/unpaid.component';
import { VehiclesComponent } from './vehicles/vehicles.component';
import { WalletsComponent } from './wallets/wallets.component';
import { WarningsComponent } from './warnings/warnings.component';
import { WelcomeComponent } from './welcome/welcome.component';

const alertStayMs = 2000;
const tapReportMs = 500;

/** The first page after signing in: what the user has, owes and may want to do next. */
@Component({
  selector: 'app-home',
  templateUrl: './home.page.html',
  styleUrl: './home.page.scss',
  imports: [
    BasicsModule,
    UserAvatarComponent,
    AnnouncementsComponent,
    MonthsComponent,
    ParkingComponent,
    TotalsComponent,
    UnpaidComponent,
    VehiclesComponent,
    WalletsComponent,
    WarningsComponent,
    WaylPromoCardComponent,
    WelcomeComponent,
  ],
})
export class HomePage extends DashboardData {
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly navigation = inject(NavController);
  private readonly stepper = inject(StepperService);
  private readonly walletActionsService = inject(WalletActionsService);
  private readonly background = inject(BackgroundService);
  private readonly network = inject(NetworkState);
  private readonly platform = inject(DevicePlatform);
  private readonly restarts = inject(RestartService);
  private readonly tabs = inject(TabsComponent);

  readonly walletActionsOptions = new WalletActionsOptions();
  /** What lies below the first screen comes when that one stands. */
  hasRest = false;
  readonly showCopyright = environment.showCopyright;
  /** A warning has come to rest, moved by itself or by the user. */
  readonly alertSlid = new Subject<void>();

  @ViewChild(WelcomeComponent) private readonly welcome?: WelcomeComponent;
  @ViewChild(WarningsComponent) private readonly warnings?: WarningsComponent;
  @ViewChild(IonContent) private readonly content?: IonContent;

  constructor() {
    super();
    void inject(CommonService).hideSplashScreen();
  }

  override ngOnInit(): void {
    void firstPageStands.then(() => (this.hasRest = true));
    this.loadData();
    super.ngOnInit();
  }

  override ionViewDidEnter(): void {
    this.subscriptions.push(
      this.alertSlid
        .pipe(
          startWith(undefined),
          switchMap(() => interval(alertStayMs)),
        )
        .subscribe(() => this.warnings?.nextAlertSlide()),
      this.listenToBackgroundEvent(),
    );
    void this.welcome?.enter();
    super.ionViewDidEnter();
  }

  override ionViewWillLeave(): void {
    this.welcome?.leave();
    super.ionViewWillLeave();
  }

  scrollToAnnouncements(): void {
    void this.content?.scrollToBottom(300);
  }

  topUpWallet(wallet: Wallet): void {
    this.stepper.set(Steps.TopupWallet, wallet);
    this.open('wallets', 'top-up');
  }

  walletActions(wallet: Wallet): void {
    this.touchedWallets.add(wallet.code);
    void this.walletActionsService.show(
      this.router,
      this.route,
      wallet,
      'wallets',
      this.walletActionsOptions,
    );
  }

  goToTotalUnpaidTransactions(): void {
    const [owing, ...others] = this.totalWalletsUnpaid ?? [];
    if (this.totalWalletsUnpaid && !owing) {
      // Vehicles that aren't registered pass gates, too, and belong to no wallet.
      this.open('transactions', 'unpaid');
    } else if (owing && !others.length && !isDisabled(owing, this.wallets)) {
      this.stepper.set(Steps.WalletsUnpaidTransactions, {
        showUnPaidTransactions: true,
        totalUnPaidTransactions: owing.unpaidBalance,
      });
      this.open('wallets', owing.code, 'top-up');
    } else {
      this.open('walletsUnpaid');
    }
  }

  registerVehicle(vehicle: Vehicle): void {
    this.stepper.set(Steps.Vehicle, vehicle);
    this.open('vehicles', vehicle.id, 'register');
  }

  viewLicense(vehicle: Vehicle): void {
    this.open('vehicles', 'license-information', vehicle.id);
  }

  payTicket(): void {
    this.stepper.set(Steps.PayParkoraTicketVehicle);
    this.open('vehicles', 'pay-ticket-details');
  }

  registerAll(): void {
    void this.navigation.navigateForward('/client/all-vehicles-registeration');
  }

  /** Below the dashboard's own address. */
  open(...path: Id[]): void {
    void this.router.navigate(path, { relativeTo: this.route });
  }

  /** On iOS a return to the dashboard starts the app afresh. */
  private listenToBackgroundEvent(): Subscription {
    this.restarts.followsReturn = this.platform.kind === 'ios';
    return this.background.appChanged
      .pipe(
        // What happened while another page was shown doesn't count.
        skip(1),
        filter(change => this.restarts.followsReturn && change?.event === BackgroundState.Deactivated),
        // A tapped notification may be reported just after the return, and opens its own page.
        delay(tapReportMs),
        filter(() => this.isShown),
        switchMap(() => this.startAfresh()),
        finalize(() => (this.restarts.followsReturn = false)),
      )
      .subscribe(() => changed());
  }

  /** What a restart would take away for good: a form in another tab, and what nobody has read yet. */
  private get isInUse(): boolean {
    return (
      this.tabs.isBegunElsewhere ||
      // On the first page of a tab, too.
      !!document.querySelector('.ion-page-hidden .ng-dirty:not(ion-segment)') ||
      !!this.welcome?.isUnread ||
      !!shownOverlay('ion-alert, ion-modal')
    );
  }

  /** Where the page stays, all can be read anew once this emits: at once, or when there is a network. */
  private startAfresh(): Observable<void> {
    if (this.network.connectionType === 'none') {
      return this.network.connected.pipe(take(1));
    }
    if (this.isInUse) {
      return of(undefined);
    }
    void this.restarts.restart();
    return EMPTY;
  }
}
