import { Component, inject, ViewChild } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import type { RefresherCustomEvent } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { DateFieldComponent } from '@app/components/date-field/date-field.component';
import { VehiclePlatePopupComponent } from '@app/components/vehicle-field/vehicle-popups.component';
import { LandingPage } from '@app/enum/landing-page.enum';
import type { Id } from '@app/models/id.model';
import { SearchCriteria } from '@app/models/search-criteria.model';
import type { RequestService, RequestSubService, TvrRequestFilter } from '@app/models/tvr-request.model';
import type { Vehicle } from '@app/models/vehicle.model';
import { FilterPage } from '@app/pages/filter-page';
import { type ListState, stateAfter } from '@app/services/calls/outcome';
import { CaseSubmissionService } from '@app/services/case-submission.service';
import { VehicleService } from '@app/services/vehicle.service';
import { SharedModule } from '@app/shared.module';
import { sameId } from '@app/utilities/replies';
import { ComplaintsComponent } from './complaints/complaints.component';
import { ExemptionsComponent } from './exemptions/exemptions.component';

export type RequestsTab = 'exemption' | 'complaint';

/** Everything that the customer has filed: exemptions and grievances, and complaints. */
@Component({
  selector: 'app-requests',
  templateUrl: './requests.page.html',
  // The name of a tab may take two lines.
  styles: 'ion-segment-button { line-height: 1.2; white-space: normal; }',
  imports: [
    ComplaintsComponent,
    DateFieldComponent,
    ExemptionsComponent,
    SharedModule,
    VehiclePlatePopupComponent,
  ],
})
export class RequestsPage extends FilterPage {
  private readonly cases = inject(CaseSubmissionService);
  private readonly vehicleService = inject(VehicleService);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);

  override customBackUrl = 'client/home';
  statusCode: RequestsTab = 'exemption';
  services?: RequestService[];
  vehicles?: Vehicle[];
  vehiclesState: ListState = 'none';

  @ViewChild(IonContent, { static: true }) private readonly content!: IonContent;
  @ViewChild(ExemptionsComponent, { static: true }) private readonly exemptions!: ExemptionsComponent;
  @ViewChild(ComplaintsComponent, { static: true }) private readonly complaints!: ComplaintsComponent;

  /** What the panel edits. */
  get searchFilters(): TvrRequestFilter {
    return this.exemptions.filter.searchFilters;
  }

  get subServices(): RequestSubService[] {
    const service = this.services?.find(({ id }) => sameId(id, this.searchFilters.serviceId));
    return service?.lookupSubItems ?? [];
  }

  override ngOnInit(): void {
    const show = (type: unknown): void => {
      if (type === LandingPage.RequestStatus) {
        this.statusCode = 'exemption';
      }
    };
    this.untilDestroyed.add(this.events.subscribe('notification:opened', show));
    super.ngOnInit();
  }

  override ionViewWillEnter(): void {
    this.readArrival();
    void this.content.scrollToTop();
    this.exemptions.reload();
    this.complaints.reload();
    super.ionViewWillEnter();
  }

  getTransactions(tab: RequestsTab): void {
    this.statusCode = tab;
    void this.content.scrollToTop();
    this.shownList.reload();
  }

  override refresh(event: RefresherCustomEvent): void {
    this.shownList.refresh(event);
  }

  submitRequest(): void {
    const form = this.statusCode === 'complaint' ? 'submit-complaint-request' : 'submit-request';
    void this.router.navigate([form], { relativeTo: this.route });
  }

  /** The tab lives until sign-out: what the panel offers may have changed since it was open. */
  override openFilters(): void {
    super.openFilters();
    if (this.showFilter) {
      this.loadServices();
      this.loadVehicles();
    }
  }

  onServiceChanged(id: Id): void {
    Object.assign(this.searchFilters, {
      serviceId: String(id),
      lookupServiceCode: this.services?.find(service => sameId(service.id, id))?.code,
      subServiceId: undefined,
      lookupSubServiceCode: undefined,
    } satisfies TvrRequestFilter);
  }

  onSubServiceChanged(id: Id): void {
    Object.assign(this.searchFilters, {
      subServiceId: id,
      lookupSubServiceCode: this.subServices.find(subService => sameId(subService.id, id))?.code,
    } satisfies TvrRequestFilter);
  }

  search(): void {
    this.exemptions.search();
    this.closeFilters();
  }

  reset(): void {
    this.exemptions.reset();
    this.closeFilters();
  }

  loadVehicles(): void {
    this.load(
      'vehicles',
      () => {
        this.vehiclesState = 'loading';
        return this.vehicleService.searchVehicles(SearchCriteria.all());
      },
      ({ items }) => (this.vehicles = items),
      { isFailureShown: () => true, ended: how => (this.vehiclesState = stateAfter(how)) },
    );
  }

  private get shownList(): ExemptionsComponent | ComplaintsComponent {
    return this.statusCode === 'complaint' ? this.complaints : this.exemptions;
  }

  private loadServices(): void {
    this.load(
      'services',
      () => {
        this.services = undefined;
        return this.cases.getTVRTicketServices();
      },
      services => (this.services = services),
    );
  }

  /** Whoever has just complained finds the complaints, but only at this one entry. */
  private readArrival(): void {
    const { fromComplaintSubmission, ...state } = (history.state ?? {}) as Record<string, unknown>;
    if (fromComplaintSubmission) {
      history.replaceState(state, '');
      this.statusCode = 'complaint';
      this.closeFilters();
    }
  }
}
