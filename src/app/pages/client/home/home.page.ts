import { type AfterViewInit, Component, DestroyRef, inject, ViewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import type { RefresherCustomEvent } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { delay, filter, interval, skip, type Subscription } from 'rxjs';
import { environment } from '@environments/environment';
import { UserAvatarComponent } from '@app/components/user-avatar/user-avatar.component';
import { NetworkState } from '@app/device/network-state';
import { DevicePlatform } from '@app/device/platform';
import { SplashScreen } from '@app/device/screen';
import { ContentType } from '@app/enum/content.enum';
import { InterceptorEnums } from '@app/enum/interceptor.enum';
import { Steps } from '@app/enum/steps.enum';
import type { Announcement } from '@app/models/content.model';
import type { Id } from '@app/models/id.model';
import type { ReplyEnvelope } from '@app/models/reply-envelope.model';
import { SearchCriteria } from '@app/models/search-criteria.model';
import type { MonthlyTransactions, WalletUnpaidDetails } from '@app/models/transaction.model';
import type { Vehicle } from '@app/models/vehicle.model';
import { WalletActionsOptions } from '@app/models/wallet/wallet-actions-options';
import type { Wallet } from '@app/models/wallet.model';
import { BaseComponent } from '@app/pages/base.component';
import { ContentService } from '@app/services/content.service';
import { BackgroundService, BackgroundState } from '@app/services/core/background.service';
import { CacheService } from '@app/services/core/cache.service';
import { CommonService } from '@app/services/core/common.service';
import { Events } from '@app/services/core/events';
import { MessagesService } from '@app/services/core/messages.service';
import { StepperService } from '@app/services/core/stepper.service';
import { WalletActionsService } from '@app/services/core/wallet-actions.service';
import { FineService } from '@app/services/fine.service';
import { ReflectVehiclesService } from '@app/services/reflect-vehicles.service';
import type { Reply } from '@app/services/service-base';
import { TransactionService } from '@app/services/transaction.service';
import { VehicleService } from '@app/services/vehicle.service';
import { WalletService } from '@app/services/wallet.service';
import { SharedModule } from '@app/shared.module';
import { sumOfAmounts } from '@app/utilities/amounts';
import { firstError } from '@app/utilities/replies';
import { activeWallets } from '@app/utilities/wallets';
import { AnnouncementsComponent } from './announcements/announcements.component';
import { isRecent } from './announcements/recent';
import { MonthsComponent } from './months/months.component';
import { ParkingComponent } from './parking/parking.component';
import { WaylPromoCardComponent } from './promo-card/promo-card.component';
import { TotalsComponent } from './totals/totals.component';
import { UnpaidComponent } from './unpaid/unpaid.component';
import { VehiclesComponent } from './vehicles/vehicles.component';
import { WalletsComponent } from './wallets/wallets.component';
import { WarningsComponent } from './warnings/warnings.component';
import { WelcomeComponent } from './welcome/welcome.component';

const ignoreSpinner = [InterceptorEnums.IgnoreSpinner];
const dashboardVehiclesLimit = 3;
// The warnings take a second to change places and stay for two.
const alertTurnMs = 3000;
const tapReportMs = 500;

/** The first page after signing in. Each section asks for its own data and waits for no other. */
@Component({
  selector: 'app-home',
  templateUrl: './home.page.html',
  styleUrl: './home.page.scss',
  imports: [
    SharedModule,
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
export class HomePage extends BaseComponent implements AfterViewInit {
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly navigation = inject(NavController);
  private readonly messages = inject(MessagesService);
  private readonly stepper = inject(StepperService);
  private readonly walletService = inject(WalletService);
  private readonly walletActionsService = inject(WalletActionsService);
  private readonly vehicleService = inject(VehicleService);
  private readonly transactionService = inject(TransactionService);
  private readonly fineService = inject(FineService);
  private readonly contentService = inject(ContentService);
  private readonly background = inject(BackgroundService);
  private readonly events = inject(Events);
  private readonly network = inject(NetworkState);
  private readonly platform = inject(DevicePlatform);
  private readonly splashScreen = inject(SplashScreen);
  private readonly cache = inject(CacheService);
  private readonly reflection = inject(ReflectVehiclesService);
  private readonly destroyRef = inject(DestroyRef);

  // Nothing until it has arrived. What has arrived stays until there is something newer.
  availableWallets?: Wallet[];
  /** Of all active wallets; null when the back end refuses to tell. */
  availableBalance?: number | null;
  vehicles?: Vehicle[];
  hasMoreVehicles = false;
  thereIsNoRegisteredVehicles = false;
  haveFines = false;
  totalUnpaidTransactionsAmount?: number;
  totalPaidTransactionsAmount?: number;
  totalWalletsUnpaid: WalletUnpaidDetails[] = [];
  transactions?: MonthlyTransactions['months'];
  announcements?: Announcement[];
  recentAnnouncements = false;
  /** By the key of a read: whether it gave no data the last time. */
  readonly failed: Record<string, boolean> = {};

  readonly walletActionsOptions = new WalletActionsOptions();
  readonly showCopyright = environment.showCopyright;
  private isDrawn = false;

  @ViewChild(WelcomeComponent) private readonly welcome?: WelcomeComponent;
  @ViewChild(WarningsComponent) private readonly warnings?: WarningsComponent;
  @ViewChild(IonContent) private readonly content?: IonContent;

  constructor() {
    super();
    void inject(CommonService).hideSplashScreen();
  }

  override ngOnInit(): void {
    this.reflection.reflectedVehicles
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.getVehicles());
    this.loadData();
    super.ngOnInit();
  }

  ngAfterViewInit(): void {
    this.isDrawn = true;
  }

  override ionViewDidEnter(): void {
    if (this.stepper.get<{ requiresRefresh?: boolean }>(Steps.DashboardState)?.requiresRefresh) {
      this.stepper.set(Steps.DashboardState);
      this.loadData();
    }
    this.subscriptions.push(
      interval(alertTurnMs).subscribe(() => this.warnings?.nextAlertSlide()),
      this.listenToBackgroundEvent(),
    );
    void this.welcome?.enter();
    super.ionViewDidEnter();
  }

  override ionViewWillLeave(): void {
    this.welcome?.leave();
    super.ionViewWillLeave();
  }

  refresh(event: RefresherCustomEvent): void {
    void this.refreshAfter(event, () => this.loadData());
  }

  loadData(): void {
    this.getWalletsData();
    this.getVehicles();
    this.getMonthlyTransactions();
    this.getAnnouncements();
    this.getTotalUnpaidTransactionsAmount();
    this.getTotalPaidTransactionsAmount();
    this.getTotalWalletUnpaid();
    this.getFines();
    void this.cache.run(true);
  }

  scrollToAnnouncements(): void {
    void this.content?.scrollToBottom(300);
  }

  topUpWallet(wallet: Wallet): void {
    this.stepper.set(Steps.TopupWallet, wallet);
    this.open('wallets', 'top-up');
  }

  walletActions(wallet: Wallet): void {
    void this.walletActionsService.show(
      this.router,
      this.route,
      wallet,
      'wallets',
      this.walletActionsOptions,
    );
  }

  goToTotalUnpaidTransactions(): void {
    this.stepper.set(Steps.WalletsUnpaidTransactions, {
      showUnPaidTransactions: true,
      totalUnPaidTransactions: this.totalUnpaidTransactionsAmount,
    });
    const [wallet, ...others] = this.totalWalletsUnpaid;
    if (wallet && !others.length) {
      this.open('wallets', wallet.code, 'top-up');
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

  checkRegistrations(vehicles: Vehicle[]): void {
    this.thereIsNoRegisteredVehicles = vehicles.some(({ isRegistered }) => !isRegistered);
  }

  /** Below the dashboard's own address. */
  open(...path: Id[]): void {
    void this.router.navigate(path, { relativeTo: this.route });
  }

  /** On iOS a return to the dashboard starts the app afresh. */
  private listenToBackgroundEvent(): Subscription {
    return this.background.appChanged
      .pipe(
        // What happened while another page was shown doesn't count.
        skip(1),
        filter(change => this.platform.kind === 'ios' && change?.event === BackgroundState.Deactivated),
        // A tapped notification may be reported just after the return, and opens its own page.
        delay(tapReportMs),
      )
      .subscribe(() => this.whenShown(() => this.startAfresh()));
  }

  private startAfresh(): void {
    if (this.network.connectionType === 'none') {
      this.subscriptions.push(this.events.subscribe('network:online', () => this.loadData()));
    } else {
      void this.splashScreen.show();
      this.platform.reloadStartPage();
    }
  }

  private getWalletsData(): void {
    this.show(
      'wallets',
      () => this.walletService.getAll(this.spinners('homeBalanceId', 'homeVehclesWalletId'), ignoreSpinner),
      wallets => {
        const active = activeWallets(wallets);
        this.availableWallets = active.slice(0, 3);
        this.availableBalance = sumOfAmounts(active.map(({ balance }) => balance));
      },
      reply => {
        this.availableBalance = null;
        void this.messages.showApiError(firstError(reply));
      },
    );
  }

  private getVehicles(): void {
    this.checkIfThereIsUnregisteredVehicles();
    const criteria = new SearchCriteria({ IncludeParkoraHistory: true });
    criteria.pageSize = dashboardVehiclesLimit;
    this.show(
      'vehicles',
      () => this.vehicleService.searchVehicles(criteria, this.spinners('homeVehclesId'), ignoreSpinner),
      ({ items, totalCount }) => {
        this.vehicles = items;
        this.hasMoreVehicles = totalCount > dashboardVehiclesLimit;
      },
    );
  }

  private checkIfThereIsUnregisteredVehicles(): void {
    const criteria = new SearchCriteria({ searchIsRegistered: false });
    criteria.pageSize = 1;
    this.show(
      'unregistered',
      () => this.vehicleService.searchVehicles(criteria, this.spinners('homeVehclesId'), ignoreSpinner),
      ({ items }) => (this.thereIsNoRegisteredVehicles = items.length === 1),
      () => (this.thereIsNoRegisteredVehicles = false),
    );
  }

  private getFines(): void {
    this.show(
      'fines',
      () =>
        this.fineService.searchFines(
          new SearchCriteria({ searchIsPaid: false }),
          this.spinners('homeUnpaidTransactionsCount'),
        ),
      ({ items, totalCount }) => (this.haveFines = totalCount > 0 && items.some(fine => !fine.isPaid)),
      () => (this.haveFines = false),
    );
  }

  private getTotalUnpaidTransactionsAmount(): void {
    this.show(
      'unpaidTotal',
      () =>
        this.vehicleService.getTotalUnpaidTransactionsAmount(
          this.spinners('homeUnpaidTransactionsCount', 'statisticsId'),
        ),
      total => (this.totalUnpaidTransactionsAmount = total),
      ignore,
    );
  }

  private getTotalPaidTransactionsAmount(): void {
    this.show(
      'paidTotal',
      () =>
        this.vehicleService.getTotalPaidTransactionsAmount(
          this.spinners('homeUnpaidTransactionsCount', 'statisticsId'),
        ),
      total => (this.totalPaidTransactionsAmount = total),
      ignore,
    );
  }

  private getTotalWalletUnpaid(): void {
    this.show(
      'unpaidWallets',
      () => this.transactionService.walletsUnpaidDetails(this.spinners('homeUnpaidTransactionsCount')),
      wallets => (this.totalWalletsUnpaid = wallets),
      ignore,
    );
  }

  private getMonthlyTransactions(): void {
    this.show(
      'transactions',
      () => this.transactionService.getMonthly(undefined, this.spinners('homeTransactionsId'), ignoreSpinner),
      ({ months }) => (this.transactions = [...months].sort((a, b) => b.year - a.year || b.month - a.month)),
    );
  }

  private getAnnouncements(): void {
    this.show(
      'announcements',
      () =>
        this.contentService.getAllByType(
          ContentType.Announcements,
          this.spinners('homeAnnouncementsId'),
          ignoreSpinner,
        ),
      ({ items }) => {
        this.announcements = items;
        this.recentAnnouncements = items.some(({ createDate }) => isRecent(createDate));
      },
    );
  }

  private show<T>(
    section: string,
    call: () => Reply<T>,
    use: (data: T) => void,
    refused?: (reply: ReplyEnvelope<T>) => void,
  ): void {
    this.load(section, call, use, {
      refused,
      ended: how => {
        if (how !== 'dropped') {
          this.failed[section] = how !== 'done';
        }
      },
    });
  }

  /** Those that have content to turn over: a section without any says by itself that it loads. */
  private spinners(...ids: string[]): string[] {
    return this.isDrawn ? ids.filter(id => this.host.querySelector(`#${id}:not(:has(.skeleton))`)) : [];
  }
}

const ignore = (): void => undefined;
