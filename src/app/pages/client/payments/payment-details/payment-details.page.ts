/*
 * Gathers what one booked payment was about and shows it piece by piece. The payment's type and
 * ids decide whether it is treated as a top-up, as fines or as vehicles. Each read() keeps a
 * shared count of reads under way, puts what it brought into a field, and then has show() rebuild
 * what is visible from those fields, so the parts may arrive in any order. Vehicles that are not
 * among the user's own are asked for singly once the search for the own ones has ended.
 */
import { Component, inject } from '@angular/core';
import { FineValuesComponent } from '@app/components/fine-values/fine-values.component';
import { OwnerDetailsComponent } from '@app/components/owner-details/owner-details.component';
import { SlidesComponent } from '@app/components/slides/slides.component';
import { VehicleComponent } from '@app/components/vehicle/vehicle.component';
import { WalletComponent } from '@app/components/wallet/wallet.component';
import { Lookups } from '@app/enum/lookups.enum';
import { Steps } from '@app/enum/steps.enum';
import type { FinancialTransaction } from '@app/models/financial-transaction.model';
import type { Fine } from '@app/models/fine.model';
import type { Id } from '@app/models/id.model';
import type { Lookup } from '@app/models/lookup.model';
import { SearchCriteria } from '@app/models/search-criteria.model';
import type { Vehicle } from '@app/models/vehicle.model';
import type { Wallet } from '@app/models/wallet.model';
import { BaseComponent } from '@app/pages/base.component';
import type { LoadSteps } from '@app/services/calls/back-end-calls';
import { StepperService } from '@app/services/core/stepper.service';
import { FineService } from '@app/services/fine.service';
import { LookupService } from '@app/services/lookup.service';
import type { Reply } from '@app/services/service-base';
import { VehicleService } from '@app/services/vehicle.service';
import { WalletService } from '@app/services/wallet.service';
import { SharedModule } from '@app/shared.module';
import { sameId } from '@app/utilities/replies';
import { withPlateSource } from '@app/utilities/vehicles';
import { PaymentHeadComponent } from '../payment-head/payment-head.component';

/** A paid fine or a registered vehicle, with all that shows beside it. */
interface PaidThing {
  fine?: Fine;
  /** A fine may come without it. */
  vehicle?: Vehicle;
  hasWallet: boolean;
  wallet?: Wallet;
}

/** One entry of the payments history, with the wallet, the fines or the vehicles that it was about. */
@Component({
  selector: 'app-payment-details',
  templateUrl: './payment-details.page.html',
  styles: `
    app-owner-details + app-wallet {
      margin-block-start: 12px;
    }
    // The dots stay clear of the round tab button.
    app-slides {
      margin-block-end: 16px;
    }
  `,
  imports: [
    FineValuesComponent,
    OwnerDetailsComponent,
    PaymentHeadComponent,
    SharedModule,
    SlidesComponent,
    VehicleComponent,
    WalletComponent,
  ],
})
export class PaymentDetailsPage extends BaseComponent {
  private readonly fineService = inject(FineService);
  private readonly vehicleService = inject(VehicleService);
  private readonly walletService = inject(WalletService);
  private readonly lookupService = inject(LookupService);

  readonly payment = this.needs<FinancialTransaction>(Steps.FinancialTransaction, 'client/payments');
  /**
   * The payments list stores it just before it navigates here. It is undefined if the lookup of
   * applications had not arrived by then.
   */
  readonly parkraAppCode = inject(StepperService).get<string>(Steps.ParkoraPaymentLogo);
  private readonly type = this.payment?.financialTransactionTypeLookupCode ?? '';
  readonly isWalletTopup = this.type === 'WALLET_TOP_UP';
  /** A top-up is about a wallet alone, whatever else it names. */
  private readonly isTopup = this.isWalletTopup || this.type === 'EXTERNAL_WALLET_TOP_UP';
  /**
   * A missing payment, missing ids and a top-up all end as an empty list, so a top-up that names
   * fines has none here.
   */
  private readonly fineIds = (!this.isTopup && this.payment?.fineIds) || [];
  /**
   * Fines go first: with fineIds [3] and vehicleIds [8] this stays empty, and vehicle 8 is not
   * asked for by itself.
   */
  private readonly vehicleIds = (!this.isTopup && !this.fineIds.length && this.payment?.vehicleIds) || [];
  private readonly isAboutVehicles = this.fineIds.length + this.vehicleIds.length > 0;

  paidThings: PaidThing[] = [];
  wallet?: Wallet;
  /**
   * A count and not a flag, because several reads run at once. The getters below use it to tell
   * waiting from having found nothing.
   */
  private readsUnderWay = 0;

  /** None until they have arrived. */
  private wallets?: Wallet[];
  private vehicles: Vehicle[] = [];
  private plateSources: Lookup[] = [];
  /** In the order in which they arrive. */
  private readonly fines = new Map<Id, Fine>();
  private readonly otherVehicles = new Map<Id, Vehicle>();

  /** None of the fines or vehicles could be had. */
  get isWithoutDetails(): boolean {
    return this.isAboutVehicles && !this.paidThings.length && !this.readsUnderWay;
  }

  /**
   * Ends with the first thing to show, even while other reads still run.
   */
  get paymentDetailsSpinner(): boolean {
    return this.readsUnderWay > 0 && !this.paidThings.length;
  }

  /**
   * Turns false also when the last read ends without wallets, so that the waiting does not go on
   * for ever.
   */
  get isAwaitingWallets(): boolean {
    return !this.wallets && this.readsUnderWay > 0;
  }

  override ngOnInit(): void {
    this.loadData();
    super.ngOnInit();
  }

  private loadData(): void {
    this.fines.clear();
    this.otherVehicles.clear();
    if (this.isWalletTopup || this.isAboutVehicles) {
      this.read('wallets', this.walletService.getAll(), wallets => (this.wallets = wallets));
    }
    // Needed for fines too, as a fine's vehicle is taken from the user's own list where it is
    // found there.
    if (this.isAboutVehicles) {
      this.read(
        'vehicles',
        this.vehicleService.searchVehicles(SearchCriteria.all()),
        ({ items }) => (this.vehicles = items),
        { ended: () => this.loadOtherVehicles() },
      );
    }
    if (this.fineIds.length) {
      this.read(
        'plate sources',
        this.lookupService.getAllByCode(Lookups.VehiclePlateSource),
        sources => (this.plateSources = sources),
      );
    }
    for (const id of this.fineIds) {
      this.read(`fine ${id}`, this.fineService.getById(id), fine => this.fines.set(id, fine));
    }
  }

  /** Those that were sold since. One that can't be had is left out. */
  private loadOtherVehicles(): void {
    // If the search brought nothing, no vehicle counts as own and each id is asked for by itself.
    // For a payment about fines the list of ids is empty, so nothing happens.
    for (const id of this.vehicleIds.filter(vehicleId => !this.ownVehicle(vehicleId))) {
      const use = (vehicle?: Vehicle | null) => vehicle && this.otherVehicles.set(id, vehicle);
      this.read(`vehicle ${id}`, this.vehicleService.getById(id), use, {
        refused: () => undefined,
        isFailureShown: () => true,
      });
    }
  }

  private read<T>(key: string, call: Reply<T>, use: (data: T) => unknown, steps: LoadSteps<T> = {}): void {
    this.load(
      key,
      () => {
        this.readsUnderWay++;
        return call;
      },
      use,
      {
        ...steps,
        // Takes the place of the caller's own ended step, which is therefore called by hand. It
        // has to stand after the spread, or the caller's would win and the count would not fall.
        ended: how => {
          this.readsUnderWay--;
          // A dropped read lowers the count but neither starts follow-up reads nor rebuilds what
          // is shown.
          if (how !== 'dropped') {
            steps.ended?.(how);
            this.show();
          }
        },
      },
    );
  }

  /**
   * Builds paidThings anew each time, so a fine that was first shown without its plate source or
   * wallet gets them with a later call.
   */
  private show(): void {
    const { bankAccountToken } = this.payment ?? {};
    const payer = this.wallets?.find(({ token }) => token === bankAccountToken);
    this.wallet = payer;
    // For vehicles the own ones come first, in the payment's order, then the others as they
    // arrived. With vehicleIds [9, 5, 5], where only 5 is the user's, the result is 5, 9: the Set
    // drops the second 5.
    this.paidThings = this.fineIds.length
      ? [...this.fines.values()].map(fine => ({
          fine,
          vehicle:
            this.ownVehicle(fine.vehicle?.id) ??
            (fine.vehicle && withPlateSource(fine.vehicle as Vehicle, this.plateSources)),
          hasWallet: !!bankAccountToken,
          wallet: payer,
        }))
      : [
          ...new Set(this.vehicleIds.flatMap(id => this.ownVehicle(id) ?? [])),
          ...[...this.otherVehicles.values()].filter(({ id }) => !this.ownVehicle(id)),
        ].map(vehicle => ({
          vehicle,
          hasWallet: true,
          wallet: this.wallets?.find(({ code }) => sameId(code, vehicle.fyndoWalletCode)),
        }));
  }

  private ownVehicle(id?: Id): Vehicle | undefined {
    return this.vehicles.find(vehicle => sameId(vehicle.id, id));
  }
}
