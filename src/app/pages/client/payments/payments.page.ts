/*
 * Lists booked payments page by page, narrowed by dates, plate and other filters, and opens the
 * details of one. The filter panel edits filter, while getAll() sends activeFilter; the base class
 * drives the searching and paging and calls back into the overrides here. A vehicle id in the
 * address is written into the filters at the start and again after each clearing. For the details
 * page, the chosen payment and the application code are left in the stepper before navigating.
 */
import { Component, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { of } from 'rxjs';
import { DateFieldComponent } from '@app/components/date-field/date-field.component';
import { ExternalVehiclesPopupComponent } from '@app/components/vehicle-field/vehicle-popups.component';
import { Lookups } from '@app/enum/lookups.enum';
import { Steps } from '@app/enum/steps.enum';
import type {
  FinancialTransaction,
  FinancialTransactionFilter,
} from '@app/models/financial-transaction.model';
import type { Lookup } from '@app/models/lookup.model';
import type { Paged } from '@app/models/reply-envelope.model';
import type { VehiclePlate } from '@app/models/vehicle.model';
import { DatedListPage } from '@app/pages/dated-list-page';
import { type ListState, stateAfter } from '@app/services/calls/outcome';
import { StepperService } from '@app/services/core/stepper.service';
import { LookupService } from '@app/services/lookup.service';
import { PaymentService } from '@app/services/payment.service';
import type { Reply } from '@app/services/service-base';
import { VehicleService } from '@app/services/vehicle.service';
import { SharedModule } from '@app/shared.module';
import { succeeded } from '@app/utilities/replies';
import { PaymentHeadComponent } from './payment-head/payment-head.component';

/** All that was booked on the account, or what concerns the vehicle in the address. */
@Component({
  selector: 'app-payments',
  templateUrl: './payments.page.html',
  styleUrl: './payments.page.scss',
  imports: [DateFieldComponent, ExternalVehiclesPopupComponent, PaymentHeadComponent, SharedModule],
})
export class PaymentsPage extends DatedListPage<FinancialTransaction, FinancialTransactionFilter> {
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly stepper = inject(StepperService);
  private readonly paymentService = inject(PaymentService);
  private readonly lookupService = inject(LookupService);
  private readonly vehicleService = inject(VehicleService);

  /**
   * The same page is reached under more than one address, and the address decides on the menu
   * button and on where Back leads.
   */
  readonly hideMenuButton = !this.router.url.includes('client/payments');
  override customBackUrl = this.router.url.includes('vehicles') ? 'client/vehicles' : 'client/home';
  private readonly routeVehicleId = this.route.snapshot.paramMap.get('vehicleId');
  readonly isFromVehicleComponent = !!this.routeVehicleId;

  transactionCategories?: Lookup[];
  transactionTypes?: Lookup[];
  parkraAppCode?: string;
  allPlates?: VehiclePlate[];
  platesState: ListState = 'none';
  /** Chosen in the filter panel. */
  plate?: VehiclePlate;
  /** Other people's plates may have no id to search by; nothing was ever paid for them. */
  private isPlateUnknown = false;

  /**
   * The base class has to be set up first, as keepRouteVehicle() writes into its filters.
   */
  constructor() {
    super();
    this.keepRouteVehicle();
  }

  /** Several payments may share a reference. */
  protected override idOf(payment: FinancialTransaction): string {
    // The whole content serves as identity, so two payments with one reference but amounts 1 and 2
    // both stay in the list.
    return JSON.stringify(payment);
  }

  override ngOnInit(): void {
    // Found without regard to case but kept as the back end spells it, because
    // PaymentHeadComponent compares it strictly with the payment's code.
    this.load(
      'applications',
      () => this.lookupService.getAllByCode(Lookups.Applications),
      items => (this.parkraAppCode = items.find(({ code }) => code.toLowerCase() === 'parkora')?.code),
    );
    this.load(
      'categories',
      () => this.lookupService.getAllByCode(Lookups.FINANCIAL_TRANSACTION_CATEGORY),
      items => (this.transactionCategories = items),
    );
    this.load(
      'types',
      () => this.lookupService.getAllByCode(Lookups.FINANCIAL_TRANSACTION_TYPE),
      items => (this.transactionTypes = items),
    );
    super.ngOnInit();
  }

  override ionViewWillEnter(): void {
    this.getAllPlates();
    super.ionViewWillEnter();
  }

  override get isFiltered(): boolean {
    return this.isPlateUnknown || super.isFiltered;
  }

  /**
   * An unknown plate gets an empty answer here without a request. Its filter holds no vehicle id,
   * so a request would not be limited to that plate.
   */
  override getAll(): Reply<Paged<FinancialTransaction>> {
    return this.isPlateUnknown
      ? of(succeeded({ items: [], totalCount: 0 }))
      : this.paymentService.searchFinancialTransactions(this.activeFilter);
  }

  /**
   * Decided on searching and not on choosing, so that a plate picked in the panel does not change
   * the current list yet. It must be set before super.search(), since getAll() depends on it.
   */
  override search(): void {
    this.isPlateUnknown = !!this.plate && !this.plate.id;
    super.search();
  }

  /**
   * The route's vehicle goes back in last, after the base class has cleared the filters; otherwise
   * Reset would leave the vehicle that the page is about.
   */
  override clearFilters(): void {
    super.clearFilters();
    this.plate = undefined;
    this.isPlateUnknown = false;
    this.keepRouteVehicle();
  }

  vehicleplateChanged(plate: VehiclePlate): void {
    this.plate = plate;
    this.filter.searchFilters.vehicleId = plate.id;
  }

  /**
   * Both values must be stored before navigating, because the details page reads them while it is
   * being made.
   */
  viewItem(payment: FinancialTransaction): void {
    this.stepper.set(Steps.FinancialTransaction, payment);
    this.stepper.set(Steps.ParkoraPaymentLogo, this.parkraAppCode);
    void this.router.navigate(['payment-details'], { relativeTo: this.route });
  }

  getAllPlates(): void {
    this.platesState = 'loading';
    this.load(
      'plates',
      () => this.vehicleService.getAllPlatesWithNotOwned({ searchFilters: { isExactSearchEnabled: false } }),
      plates => (this.allPlates = plates),
      { isFailureShown: () => true, ended: how => (this.platesState = stateAfter(how)) },
    );
  }

  /**
   * The id has to stand in activeFilter as well as in filter, as getAll() sends the former.
   * Without an id in the address nothing is touched.
   */
  private keepRouteVehicle(): void {
    if (this.routeVehicleId) {
      this.filter.searchFilters.vehicleId = this.routeVehicleId;
      this.activeFilter.searchFilters.vehicleId = this.routeVehicleId;
      this.usualFilters.vehicleId = this.routeVehicleId;
    }
  }
}
