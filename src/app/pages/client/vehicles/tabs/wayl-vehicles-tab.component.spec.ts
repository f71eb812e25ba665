import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, Router } from '@angular/router';
import { of } from 'rxjs';
import type { SearchCriteria } from '@app/models/search-criteria.model';
import type { VehicleFilter } from '@app/models/vehicle.model';
import { pageProviders } from '@app/pages/page-providers';
import { changed, shows } from '@app/services/calls/news';
import { VehicleService } from '@app/services/vehicle.service';
import { WaylVehiclesTabComponent } from './wayl-vehicles-tab.component';

describe('WaylVehiclesTabComponent', () => {
  it.each([
    ['what is left to register', [1, 2], [2]],
    ['all vehicles once nothing is left', [1, 1], [1, 1]],
  ])('shows after a registration %s', (_, states, shown) => {
    // 1: registered, 2: not.
    const searchVehicles = ({ searchFilters }: SearchCriteria<VehicleFilter>) => {
      const items = states.filter(state => searchFilters.searchIsRegistered !== false || state === 2);
      return shows(['vehicles'], of({ isSuccess: true, data: { items, totalCount: items.length } }));
    };
    TestBed.configureTestingModule({
      providers: [
        ...pageProviders(),
        { provide: Router, useValue: {} },
        { provide: ActivatedRoute, useValue: {} },
        { provide: VehicleService, useValue: { searchVehicles } },
      ],
    });
    const tab = TestBed.runInInjectionContext(() => new WaylVehiclesTabComponent());
    tab.filter.searchFilters.searchIsRegistered = false;
    tab.search();
    expect([tab.entities, tab.state]).toEqual([shown, 'loaded']);
    // Whoever registers one of them finds it in the list.
    vi.useFakeTimers();
    changed('vehicles');
    vi.runAllTimers();
    vi.useRealTimers();
    expect(tab.entities).toEqual(states);
  });
});
