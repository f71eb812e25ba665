import { inject, Injectable } from '@angular/core';
import { catchError, EMPTY, firstValueFrom, takeUntil, tap } from 'rxjs';
import type { Fine } from '@app/models/fine.model';
import type { Paged } from '@app/models/reply-envelope.model';
import { SearchCriteria } from '@app/models/search-criteria.model';
import type { Vehicle } from '@app/models/vehicle.model';
import { FineService } from '../fine.service';
import type { Reply } from '../service-base';
import { VehicleService } from '../vehicle.service';
import { AuthenticationService } from './authentication.service';

/** What the user has yet to register and to pay: the first page of each, kept for the pages that only hint at it. */
@Injectable({ providedIn: 'root' })
export class CacheService {
  private readonly vehicles = inject(VehicleService);
  private readonly fines = inject(FineService);
  private readonly authentication = inject(AuthenticationService);
  private readonly lists = new Map<string, unknown[]>();

  constructor() {
    this.authentication.signedOut.subscribe(() => this.lists.clear());
  }

  getUnregisteredVehicles(reload = false): Promise<Vehicle[]> {
    const search = this.vehicles.searchVehicles(new SearchCriteria({ searchIsRegistered: false }));
    return this.getList('vehicles', search, reload);
  }

  getUnpaidFines(reload = false): Promise<Fine[]> {
    const search = this.fines.searchFines(new SearchCriteria({ SearchIsPaid: false }));
    return this.getList('fines', search, reload);
  }

  async run(reload = false): Promise<void> {
    await this.getUnregisteredVehicles(reload);
    await this.getUnpaidFines(reload);
  }

  /** Never fails: without a successful reply the earlier list serves, or an empty one. */
  private async getList<T>(name: string, search: Reply<Paged<T>>, reload: boolean): Promise<T[]> {
    // A sign-out may come between the two searches.
    if (this.authentication.isAuthenticated() && (reload || !this.lists.has(name))) {
      const kept = search.pipe(
        tap(reply => reply.isSuccess && this.lists.set(name, reply.data.items)),
        catchError(() => EMPTY),
        takeUntil(this.authentication.signedOut),
      );
      await firstValueFrom(kept, { defaultValue: undefined });
    }
    return (this.lists.get(name) ?? []) as T[];
  }
}
