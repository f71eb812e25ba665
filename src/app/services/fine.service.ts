import { Injectable } from '@angular/core';
import { map } from 'rxjs';
import type { InterceptorEnums } from '@app/enum/interceptor.enum';
import type { Fine, FineFilter } from '@app/models/fine.model';
import type { Id } from '@app/models/id.model';
import type { Paged } from '@app/models/reply-envelope.model';
import { SearchCriteria } from '@app/models/search-criteria.model';
import { queryText } from '@app/utilities/query-text';
import { ServiceBase, type Reply } from './service-base';

@Injectable({ providedIn: 'root' })
export class FineService extends ServiceBase {
  /** Toll fines. */
  searchFines(searchCriteria: SearchCriteria<FineFilter>, containerIds?: string[]): Reply<Paged<Fine>> {
    return this.post('search-fines', searchCriteria, containerIds);
  }

  /** Parking fines. */
  searchParkraFines(
    searchCriteria: SearchCriteria<FineFilter>,
    containerIds?: string[],
    flags?: InterceptorEnums[],
  ): Reply<Paged<Fine>> {
    return this.post('parkora/fines', searchCriteria, containerIds, flags);
  }

  getById(id: Id, containerIds?: string[], flags?: InterceptorEnums[]): Reply<Fine> {
    return this.get(`fine-by-id?${queryText({ id })}`, containerIds, flags);
  }

  /** A fine of either kind; no data when there is none of this number. */
  getByNumber(
    fineNumber: Id,
    isParkingFine: boolean,
    containerIds?: string[],
    flags?: InterceptorEnums[],
  ): Reply<Fine | undefined> {
    if (!isParkingFine) {
      return this.getById(fineNumber, containerIds, flags);
    }
    const criteria = new SearchCriteria<FineFilter>();
    criteria.searchFilters = { pvtNumber: String(fineNumber) };
    return this.searchParkraFines(criteria, containerIds, flags).pipe(
      map(reply => ({ ...reply, data: reply.data?.items?.[0] })),
    );
  }

  /** The dirhams of all paid, or all unpaid, toll fines. */
  getTotalFine(isPaid: boolean, containerIds?: string[]): Reply<number> {
    return this.get(`fines/total?${queryText({ isPaid })}`, containerIds);
  }
}
