import { ChangeDetectorRef, Component, inject, ViewChild } from '@angular/core';
import { Router } from '@angular/router';
import type { RefresherCustomEvent } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { timeout } from 'rxjs';
import { Steps } from '@app/enum/steps.enum';
import { SearchCriteria } from '@app/models/search-criteria.model';
import { BaseComponent } from '@app/pages/base.component';
import { StepperService } from '@app/services/core/stepper.service';
import { VehicleService } from '@app/services/vehicle.service';
import { SharedModule } from '@app/shared.module';
import { OtherVehiclesTabComponent } from './tabs/other-vehicles-tab.component';
import { WaylVehiclesTabComponent } from './tabs/wayl-vehicles-tab.component';

/** The list waits for the warning above it, but not for long. */
const longestWaitMs = 5_000;

export type VehiclesSegment = 'WaylVehicles' | 'ParkoraVehicles';

/** All vehicles: those of the toll account, and those that may be parked with it. */
@Component({
  selector: 'app-vehicles',
  templateUrl: './vehicles.page.html',
  styleUrl: './vehicles.page.scss',
  imports: [OtherVehiclesTabComponent, SharedModule, WaylVehiclesTabComponent],
})
export class VehiclesPage extends BaseComponent {
  private readonly vehicleService = inject(VehicleService);
  private readonly stepper = inject(StepperService);
  private readonly changeDetector = inject(ChangeDetectorRef);

  override customBackUrl = 'client/home';
  readonly hideMenuButton = inject(Router).url.includes('home');
  statusCode: VehiclesSegment = 'WaylVehicles';
  /** Nobody knows yet while it has no value. */
  haveUnRegisteredVehicles?: boolean;

  @ViewChild(IonContent, { static: true }) private readonly content!: IonContent;
  @ViewChild(WaylVehiclesTabComponent, { static: true }) private readonly tollTab!: WaylVehiclesTabComponent;
  @ViewChild(OtherVehiclesTabComponent, { static: true })
  private readonly parkingTab!: OtherVehiclesTabComponent;
  /** Both lists share one scroller. */
  private scrolledTo: Partial<Record<VehiclesSegment, number>> = {};
  /** Whoever comes from registering sees at first what is left to register. */
  private readonly showsUnregisteredFirst = this.stepper.get(Steps.FromRegisteration) === 'true';

  constructor() {
    super();
    if (this.showsUnregisteredFirst) {
      this.stepper.set(Steps.FromRegisteration, 'false');
    }
  }

  override ngOnInit(): void {
    this.readLists();
    this.checkUnRegisteredVehicles();
    super.ngOnInit();
  }

  async getVehicles(segment: VehiclesSegment): Promise<void> {
    const scroller = await this.content.getScrollElement();
    this.scrolledTo[this.statusCode] = scroller.scrollTop;
    this.statusCode = segment;
    // The other list must be there before it can be scrolled.
    this.changeDetector.detectChanges();
    scroller.scrollTop = this.scrolledTo[segment] ?? 0;
  }

  override refresh(event: RefresherCustomEvent): void {
    this.tollTab.clearFilters();
    (this.statusCode === 'WaylVehicles' ? this.tollTab : this.parkingTab).refresh(event);
  }

  private readLists(): void {
    if (this.showsUnregisteredFirst) {
      this.tollTab.filter.searchFilters.searchIsRegistered = false;
    }
    this.tollTab.search();
    this.parkingTab.search();
  }

  /** The list's first page may hold registered vehicles alone. */
  private checkUnRegisteredVehicles(): void {
    this.load(
      'unregistered',
      this.vehicleService
        .searchVehicles(new SearchCriteria({ searchIsRegistered: false }))
        .pipe(timeout(longestWaitMs)),
      ({ totalCount }) => (this.haveUnRegisteredVehicles = totalCount > 0),
      {
        refused: () => undefined,
        isFailureShown: () => true,
        ended: how => (this.haveUnRegisteredVehicles ??= how === 'dropped' ? undefined : false),
      },
    );
  }
}
