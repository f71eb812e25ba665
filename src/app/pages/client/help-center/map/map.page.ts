import { Component, inject } from '@angular/core';
import { DateFieldComponent } from '@app/components/date-field/date-field.component';
import { type MapPlace, StreetMapComponent } from '@app/components/street-map/street-map.component';
import type { GateFilter, GateWithTransaction } from '@app/models/gate.model';
import { FilterPage } from '@app/pages/filter-page';
import { type ListState, stateAfter } from '@app/services/calls/outcome';
import { MapService } from '@app/services/map.service';
import { SharedModule } from '@app/shared.module';
import { monthBefore } from '@app/utilities/dates';
import { nameByLanguage } from '@app/utilities/name-by-language';

// Until then the tiles are there, too.
const drawingMs = 1500;

type Gate = GateWithTransaction & MapPlace;

/** All toll gates, each with the user's own passages in a chosen time. */
@Component({
  selector: 'app-map',
  templateUrl: './map.page.html',
  styleUrl: './map.page.scss',
  imports: [DateFieldComponent, SharedModule, StreetMapComponent],
})
export class MapPage extends FilterPage {
  private readonly mapService = inject(MapService);

  override customBackUrl = 'client/home';
  readonly mapCenter = { latitude: 24.4054263, longitude: 54.4947347 };
  readonly zoom = 6;
  /** Edited in the filter panel. */
  gateFilter = lastMonth();
  /** The time that the counts on the map belong to. */
  shownFilter = this.gateFilter;
  gates?: Gate[];
  state: ListState = 'none';
  showMapSpinner = false;
  private spinnerEnd?: ReturnType<typeof setTimeout>;

  override ionViewWillEnter(): void {
    // Asked for any earlier, a refusal would count as one of an earlier visit.
    if (!this.gates) {
      this.getAll();
    }
    super.ionViewWillEnter();
  }

  override ngOnDestroy(): void {
    clearTimeout(this.spinnerEnd);
    super.ngOnDestroy();
  }

  search(): void {
    this.getAll();
  }

  reset(): void {
    this.gateFilter = lastMonth();
    this.getAll();
  }

  private getAll(): void {
    const filter = { ...this.gateFilter };
    // Read anew, the gates leave alone what is open.
    let isAwaited = true;
    this.load(
      'gates',
      () => {
        clearTimeout(this.spinnerEnd);
        this.showMapSpinner = isAwaited;
        return this.mapService.getGateswithTransactionsCount(filter);
      },
      gates => {
        this.shownFilter = filter;
        this.gates = gates.map(gate => ({
          ...gate,
          name: nameByLanguage(this.currentLanguage, gate.nameArabic, gate.nameEnglish),
        }));
      },
      {
        isFailureShown: () => !this.gates,
        ended: how => {
          this.state = stateAfter(how);
          this.spinnerEnd = setTimeout(() => (this.showMapSpinner = false), how === 'done' ? drawingMs : 0);
          if (isAwaited && how !== 'dropped') {
            isAwaited = false;
            this.closeFilters();
          }
        },
      },
    );
  }
}

function lastMonth(): GateFilter {
  const now = new Date();
  return { from: monthBefore(now).toISOString(), to: now.toISOString() };
}
