import { type AfterViewInit, Directive, inject } from '@angular/core';
import { ContentType } from '@app/enum/content.enum';
import { InterceptorEnums } from '@app/enum/interceptor.enum';
import type { Announcement } from '@app/models/content.model';
import type { ReplyEnvelope } from '@app/models/reply-envelope.model';
import { SearchCriteria } from '@app/models/search-criteria.model';
import type { MonthlyTransactions, WalletUnpaidDetails } from '@app/models/transaction.model';
import type { Vehicle } from '@app/models/vehicle.model';
import type { Wallet } from '@app/models/wallet.model';
import { BaseComponent } from '@app/pages/base.component';
import { ContentService } from '@app/services/content.service';
import { MessagesService } from '@app/services/core/messages.service';
import { FineService } from '@app/services/fine.service';
import type { Reply } from '@app/services/service-base';
import { TransactionService } from '@app/services/transaction.service';
import { VehicleService } from '@app/services/vehicle.service';
import { WalletService } from '@app/services/wallet.service';
import { sumOfAmounts } from '@app/utilities/amounts';
import { firstError } from '@app/utilities/replies';
import { activeWallets } from '@app/utilities/wallets';
import { isRecent } from './announcements/recent';

const ignoreSpinner = [InterceptorEnums.IgnoreSpinner];
const dashboardVehiclesLimit = 3;
/** These say in their own place that they couldn't be read, unless earlier data stand there. */
const sayThatTheyFailed = [
  'wallets',
  'vehicles',
  'transactions',
  'announcements',
  'paidTotal',
  'unpaidTotal',
];

/** What the dashboard shows. Each section asks for its own data and waits for no other. */
@Directive()
export abstract class DashboardData extends BaseComponent implements AfterViewInit {
  private readonly walletService = inject(WalletService);
  private readonly vehicleService = inject(VehicleService);
  private readonly transactionService = inject(TransactionService);
  private readonly fineService = inject(FineService);
  private readonly contentService = inject(ContentService);
  private readonly messages = inject(MessagesService);

  // Nothing until it has arrived. What has arrived stays until there is something newer.
  availableWallets?: Wallet[];
  /** Of all active wallets; null when the back end refuses to tell. */
  availableBalance?: number | null;
  vehicles?: Vehicle[];
  hasMoreVehicles = false;
  thereIsNoRegisteredVehicles?: boolean | null;
  haveFines?: boolean | null;
  totalUnpaidTransactionsAmount?: number;
  totalPaidTransactionsAmount?: number;
  totalWalletsUnpaid?: WalletUnpaidDetails[];
  transactions?: MonthlyTransactions['months'];
  announcements?: Announcement[];
  recentAnnouncements = false;
  /** By the key of a read: whether it gave no data the last time. */
  readonly failed: Record<string, boolean> = {};
  protected wallets?: Wallet[];
  /** Codes of those whose actions were opened since the page was entered. */
  protected readonly touchedWallets = new Set<string>();
  private readonly arrived = new Set<string>();
  private isDrawn = false;

  /** They wait for the months above them, whose number nobody knows before. */
  get announcementsInPlace(): Announcement[] | undefined {
    return this.transactions || this.failed['transactions'] ? this.announcements : undefined;
  }

  /** Its button leads to the wallets that owe. */
  get unpaidInPlace(): number | undefined {
    return this.totalWalletsUnpaid || this.failed['unpaidWallets']
      ? this.totalUnpaidTransactionsAmount
      : undefined;
  }

  ngAfterViewInit(): void {
    this.isDrawn = true;
  }

  override ionViewDidLeave(): void {
    this.touchedWallets.clear();
    this.availableWallets = this.wallets && activeWallets(this.wallets).slice(0, 3);
    super.ionViewDidLeave();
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
  }

  private getWalletsData(): void {
    this.show(
      'wallets',
      () => this.walletService.getAll(this.spinners('homeBalanceId', 'homeVehclesWalletId'), ignoreSpinner),
      wallets => {
        this.wallets = wallets;
        // One that was disabled here stays in sight until the page is left: it can be enabled again.
        this.availableWallets = wallets
          .filter(({ code, isActive }) => isActive || this.touchedWallets.has(code))
          .slice(0, 3);
        this.availableBalance = sumOfAmounts(activeWallets(wallets).map(({ balance }) => balance));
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
      () => (this.thereIsNoRegisteredVehicles = null),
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
      () => (this.haveFines = null),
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
      isFailureShown: () => sayThatTheyFailed.includes(section) && !this.arrived.has(section),
      ended: how => {
        if (how === 'done') {
          this.arrived.add(section);
        }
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
