import { Component, inject, ViewChild } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import type { IonContent, RefresherCustomEvent } from '@ionic/angular';
import { DateFieldComponent } from '@app/components/date-field/date-field.component';
import { VehiclePlatePopupComponent } from '@app/components/vehicle-field/vehicle-popups.component';
import { SearchCriteria } from '@app/models/search-criteria.model';
import type { TransactionFilter } from '@app/models/transaction.model';
import type { Vehicle } from '@app/models/vehicle.model';
import { FilterPage } from '@app/pages/filter-page';
import { type ListState, stateAfter } from '@app/services/calls/outcome';
import { VehicleService } from '@app/services/vehicle.service';
import { SharedModule } from '@app/shared.module';
import { lastMonth, wholeMonth } from '@app/utilities/dates';
import { PaidTransactionsComponent } from './paid-transactions/paid-transactions.component';
import { UnpaidTransactionsComponent } from './unpaid-transactions/unpaid-transactions.component';

/**
 * The crossings under the toll gates, of all vehicles or of the one in the address, of late, in the month
 * there, or all that are unpaid.
 */
@Component({
  selector: 'app-transactions',
  templateUrl: './transactions.page.html',
  imports: [
    DateFieldComponent,
    PaidTransactionsComponent,
    SharedModule,
    UnpaidTransactionsComponent,
    VehiclePlatePopupComponent,
  ],
})
export class TransactionsPage extends FilterPage {
  private readonly vehicleService = inject(VehicleService);
  private readonly url = inject(Router).url;
  private readonly parameters = inject(ActivatedRoute).snapshot.paramMap;

  readonly hideMenuButton = /home|vehicles/.test(this.url);
  override customBackUrl = this.url.includes('vehicles') ? 'client/vehicles' : 'client/home';
  readonly disableVehicle = this.parameters.has('vehicleId');
  private readonly areUnpaidMeant = this.url.endsWith('/unpaid');
  statusCode: 'Paid' | 'Unpaid' = this.areUnpaidMeant ? 'Unpaid' : 'Paid';
  transactionFilter = this.initFilters();
  vehicles?: Vehicle[];
  vehiclesState: ListState = 'none';

  // Both lists live as long as the page, so that both counts are known.
  @ViewChild(PaidTransactionsComponent, { static: true }) private readonly paid!: PaidTransactionsComponent;
  @ViewChild(UnpaidTransactionsComponent, { static: true })
  private readonly unpaid!: UnpaidTransactionsComponent;
  @ViewChild('content') private readonly content?: IonContent;

  override ionViewWillEnter(): void {
    this.loadVehicles();
    this.reset();
    super.ionViewWillEnter();
  }

  search(): void {
    this.closeFilters();
    this.paid.searchFor({ ...this.transactionFilter });
    this.unpaid.searchFor({ ...this.transactionFilter });
  }

  reset(): void {
    this.transactionFilter = this.initFilters();
    this.paid.usualFilters = this.unpaid.usualFilters = { ...this.transactionFilter };
    this.search();
  }

  override refresh(event: RefresherCustomEvent): void {
    (this.statusCode === 'Paid' ? this.paid : this.unpaid).refresh(event);
  }

  showTab(): void {
    void this.content?.scrollToTop();
  }

  loadVehicles(): void {
    this.vehiclesState = 'loading';
    this.load(
      'vehicles',
      () => this.vehicleService.searchVehicles(SearchCriteria.all()),
      ({ items }) => (this.vehicles = items),
      { isFailureShown: () => true, ended: how => (this.vehiclesState = stateAfter(how)) },
    );
  }

  private initFilters(): TransactionFilter {
    const [vehicleId, year, month] = ['vehicleId', 'year', 'month'].map(name => this.parameters.get(name));
    if (this.areUnpaidMeant) {
      // However old: all of them are due.
      return { vehicleId };
    }
    return { vehicleId, ...(month ? wholeMonth(Number(year), Number(month)) : lastMonth()) };
  }
}
