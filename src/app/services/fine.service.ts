import { inject, Injectable } from '@angular/core';
import { map } from 'rxjs';
import type { Fine, FineFilter } from '@app/models/fine.model';
import type { Id } from '@app/models/id.model';
import type { Paged, ReplyEnvelope } from '@app/models/reply-envelope.model';
import { SearchCriteria } from '@app/models/search-criteria.model';
import { shows } from '@app/services/calls/news';
import { fineThing, fineThings, parkingFineThings } from '@app/utilities/paid-things';
import { queryText } from '@app/utilities/query-text';
import { ChangeMemory } from './core/change-memory';
import { asPage, ServiceBase, type Reply } from './service-base';

@Injectable({ providedIn: 'root' })
export class FineService extends ServiceBase {
  private readonly memory = inject(ChangeMemory);

  /** Toll fines. */
  searchFines(searchCriteria: SearchCriteria<FineFilter>, containerIds?: string[]): Reply<Paged<Fine>> {
    const unpaid = searchCriteria.searchFilters.searchIsPaid === false ? fineThings : undefined;
    return this.searchEither('search-fines', searchCriteria, unpaid, containerIds);
  }

  /** Parking fines. */
  searchParkraFines(searchCriteria: SearchCriteria<FineFilter>, containerIds?: string[]): Reply<Paged<Fine>> {
    const unpaid = searchCriteria.searchFilters.isPaid === false ? parkingFineThings : undefined;
    return this.searchEither('parkora/fines', searchCriteria, unpaid, containerIds);
  }

  getById(id: Id, containerIds?: string[]): Reply<Fine> {
    return shows(['fines'], this.get<Fine>(`fine-by-id?${queryText({ id })}`, containerIds)).pipe(
      map(reply => ({ ...reply, data: this.asPaid(reply.data) })),
    );
  }

  /** A fine of either kind; no data when there is none of this number. */
  getByNumber(fineNumber: Id, isParkingFine: boolean, containerIds?: string[]): Reply<Fine | undefined> {
    if (!isParkingFine) {
      return this.getById(fineNumber, containerIds);
    }
    const criteria = new SearchCriteria<FineFilter>();
    criteria.searchFilters = { pvtNumber: String(fineNumber) };
    return this.searchParkraFines(criteria, containerIds).pipe(
      map(reply => ({ ...reply, data: reply.data?.items?.[0] })),
    );
  }

  /** The dirhams of all paid, or all unpaid, toll fines. */
  getTotalFine(isPaid: boolean, containerIds?: string[]): Reply<number> {
    return shows(['fines'], this.get(`fines/total?${queryText({ isPaid })}`, containerIds));
  }

  /** `unpaid` names what is searched for when only unpaid fines are. */
  private searchEither(
    path: string,
    criteria: SearchCriteria<FineFilter>,
    unpaid?: string,
    containerIds?: string[],
  ): Reply<Paged<Fine>> {
    const search = (page = criteria): Reply<Paged<Fine>> =>
      shows(['fines'], asPage(this.post(path, page, containerIds)));
    return unpaid
      ? this.memory.searchUnpaid(unpaid, criteria, search, fine => this.asPaid(fine).isPaid)
      : search().pipe(this.allAsPaid);
  }

  /** A fine that was just paid may take some minutes until it shows. */
  private asPaid(fine: Fine): Fine {
    return fine && !fine.isPaid && this.memory.isMade(fineThing(fine)) ? { ...fine, isPaid: true } : fine;
  }

  private readonly allAsPaid = map((reply: ReplyEnvelope<Paged<Fine>>) =>
    reply.data?.items
      ? { ...reply, data: { ...reply.data, items: reply.data.items.map(fine => this.asPaid(fine)) } }
      : reply,
  );
}
