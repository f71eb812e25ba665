import { Component, inject, viewChild } from '@angular/core';
import { Router } from '@angular/router';
import type { RefresherCustomEvent } from '@ionic/angular';
import { map } from 'rxjs';
import { FineStatisticsComponent } from '@app/components/fine-statistics/fine-statistics.component';
import { MakeLogoComponent } from '@app/components/make-logo/make-logo.component';
import {
  ParkoraPlatePopupComponent,
  VehiclePlatePopupComponent,
} from '@app/components/vehicle-field/vehicle-popups.component';
import { ContentType } from '@app/enum/content.enum';
import { VehicleMakeModal } from '@app/modals/vehicle-make/vehicle-make.modal';
import type { FineFilter, ParkraStats } from '@app/models/fine.model';
import type { Id } from '@app/models/id.model';
import type { Lookup } from '@app/models/lookup.model';
import { SearchCriteria } from '@app/models/search-criteria.model';
import type { Vehicle, VehiclePlate } from '@app/models/vehicle.model';
import { FilterPage } from '@app/pages/filter-page';
import { ContentService } from '@app/services/content.service';
import { MessagesService } from '@app/services/core/messages.service';
import { OverlayService } from '@app/services/core/overlay.service';
import { FineService } from '@app/services/fine.service';
import { ParkoraService } from '@app/services/parkora.service';
import { VehicleService } from '@app/services/vehicle.service';
import { SharedModule } from '@app/shared.module';
import { sameId, succeeded } from '@app/utilities/replies';
import type { FineList } from './fine-list';
import { FinesTabComponent } from './fines-tab/fines-tab.component';
import { ParkraFinesTabComponent } from './parkra-fines-tab/parkra-fines-tab.component';

/** Paid, unpaid, or both. */
type FineStatus = boolean | 'all';

/** The fines of the toll service and those of the parking service, each on a tab of its own. */
@Component({
  selector: 'app-fines',
  templateUrl: './fines.page.html',
  imports: [
    FinesTabComponent,
    FineStatisticsComponent,
    MakeLogoComponent,
    ParkoraPlatePopupComponent,
    ParkraFinesTabComponent,
    SharedModule,
    VehiclePlatePopupComponent,
  ],
})
export class FinesPage extends FilterPage {
  private readonly fineService = inject(FineService);
  private readonly parkoraService = inject(ParkoraService);
  private readonly vehicleService = inject(VehicleService);
  private readonly contentService = inject(ContentService);
  private readonly messages = inject(MessagesService);
  private readonly overlays = inject(OverlayService);

  override customBackUrl = 'client/home';
  readonly hideMenuButton = /home|wallets/.test(inject(Router).url);
  statusCode: 'Wayl' | 'Parkra' = 'Wayl';
  totalWaylUnpaidFines?: number;
  totalWaylPaidFines?: number;
  parkraStats?: ParkraStats;

  /** The panel's fields of both tabs. */
  fineFilter: FineFilter = {};
  selectedVehicleMake?: Lookup;
  /** The plate that parking fines are searched by. */
  vehicleId?: Id;
  readonly fineStatus: { text: string; value: FineStatus }[] = [
    { text: 'general.all', value: 'all' },
    { text: 'fines.paid', value: true },
    { text: 'fines.unpaid', value: false },
  ];
  vehicles?: Vehicle[];
  vehicleMakes?: Lookup[];
  allPlates?: VehiclePlate[];
  isOpeningFineTypes = false;

  /** That of the chosen tab; another one is made with each choice, and loads by itself. */
  readonly list = viewChild<FineList>('list');

  get isToll(): boolean {
    return this.statusCode === 'Wayl';
  }

  /** That of the chosen tab. The field takes null for "nothing chosen", so "All" has a value of its own there. */
  get status(): FineStatus | undefined {
    const isPaid = this.fineFilter[this.statusKey];
    return isPaid === null ? 'all' : isPaid;
  }

  set status(status: FineStatus | undefined) {
    this.fineFilter[this.statusKey] = status === 'all' ? null : status;
  }

  private get statusKey(): 'searchIsPaid' | 'isPaid' {
    return this.isToll ? 'searchIsPaid' : 'isPaid';
  }

  override ngOnInit(): void {
    this.loadTotals();
    this.loadChoices();
    super.ngOnInit();
  }

  tabChanged(statusCode: 'Wayl' | 'Parkra'): void {
    this.statusCode = statusCode;
    this.loadTotals();
  }

  override refresh(event: RefresherCustomEvent): void {
    this.list()?.refresh(event);
  }

  override openFilters(): void {
    super.openFilters();
    if (this.showFilter) {
      this.loadChoices();
    }
  }

  search(): void {
    const { fineFilter, vehicleId } = this;
    const list = this.list();
    if (list) {
      list.filter.searchFilters = this.isToll
        ? { ...fineFilter, plateMakeCode: this.selectedVehicleMake?.code }
        : { isPaid: fineFilter.isPaid, pvtNumber: fineFilter.pvtNumber || undefined, vehicleId };
      list.search();
    }
    this.closeFilters();
  }

  reset(): void {
    this.fineFilter = {};
    this.selectedVehicleMake = undefined;
    this.vehicleId = undefined;
    this.list()?.reset();
    this.closeFilters();
  }

  /** The picker reports its old choice again when it is merely closed. */
  onVehicleChanged(vehicleId: Id): void {
    if (!sameId(vehicleId, this.fineFilter.vehicleId)) {
      this.fineFilter.vehicleId = vehicleId;
      this.selectedVehicleMake = undefined;
    }
  }

  async openVehicleMakeModal(): Promise<void> {
    const make = await this.overlays.openModal<Lookup>({
      component: VehicleMakeModal,
      componentProps: {
        vehicleMakes: this.vehicleMakes,
        selectedVehicleMake: this.selectedVehicleMake,
        title: this.translateService.instant('fines.make'),
      },
      cssClass: 'vehicle-plate-component-popup',
    });
    this.selectedVehicleMake = make ?? this.selectedVehicleMake;
  }

  getFineTypes(): void {
    this.send('isOpeningFineTypes', () => this.contentService.getPublicContentByCode(ContentType.FineTypes), {
      done: ({ title, description }) =>
        this.whenShown(
          () => void this.messages.showContentAlert(title, description, 'fine-information-alert'),
        ),
    });
  }

  private loadTotals(): void {
    if (this.isToll) {
      this.load(
        'unpaid',
        () => this.fineService.getTotalFine(false),
        total => (this.totalWaylUnpaidFines = total),
      );
      this.load(
        'paid',
        () => this.fineService.getTotalFine(true),
        total => (this.totalWaylPaidFines = total),
      );
    } else {
      this.load(
        'parking',
        () => this.parkoraService.getStats(new SearchCriteria()).pipe(map(succeeded)),
        stats => (this.parkraStats = stats?.totalAmountUnPaid === undefined ? this.parkraStats : stats),
        { isFailureShown: () => true },
      );
    }
  }

  /** What the panel's pickers offer, as far as it hasn't arrived yet. */
  private loadChoices(): void {
    if (!this.vehicles) {
      this.load(
        'vehicles',
        () => this.vehicleService.searchVehicles(SearchCriteria.all({ searchIsPaid: false })),
        ({ items }) => (this.vehicles = items),
      );
    }
    if (!this.vehicleMakes) {
      this.load(
        'makes',
        () => this.vehicleService.getVehicleMake(),
        makes => (this.vehicleMakes = makes),
      );
    }
    if (!this.allPlates) {
      this.load(
        'plates',
        () => this.vehicleService.getAllPlates({ searchFilters: {} }),
        plates => (this.allPlates = plates),
      );
    }
  }
}
