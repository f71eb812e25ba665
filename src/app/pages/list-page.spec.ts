import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { defer, of, throwError } from 'rxjs';
import type { Paged, ReplyEnvelope } from '@app/models/reply-envelope.model';
import { pageProviders } from '@app/pages/page-providers';
import { changed, shows } from '@app/services/calls/news';
import { MessagesService } from '@app/services/core/messages.service';
import { DatedListPage } from './dated-list-page';
import { ListPage } from './list-page';

const ids = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, index) => from + index);

class PagedPage extends ListPage<number> {
  override getAll() {
    const { pageNo } = this.activeFilter;
    return answer({ items: ids(pageNo * 10 - 9, Math.min(pageNo * 10, 12)), totalCount: 12 });
  }
}
class WholePage extends ListPage<number, object, number[]> {
  override readonly isWholeList = true;
  override getAll() {
    return answer(ids(1, 12));
  }
}
class WholeSearchPage extends ListPage<number> {
  override readonly isWholeList = true;
  override getAll() {
    return answer<Paged<number>>({ items: ids(1, 12), totalCount: 12 });
  }
}
class DatedPage extends DatedListPage<number, { dateFrom?: string; isPaid?: boolean | null }> {
  override getAll() {
    return answer({ items: [], totalCount: 0 });
  }
}
const answer = <T>(data: T) => defer(() => of<ReplyEnvelope<T>>({ isSuccess: true, data }));

describe('ListPage', () => {
  it.each([PagedPage, WholePage, WholeSearchPage])(
    '%o shows each record once, however far one scrolls',
    page => {
      TestBed.configureTestingModule({
        providers: pageProviders(),
      });
      const list = TestBed.runInInjectionContext(() => new page());
      list.reload();
      list.pageChanged();
      list.pageChanged();
      expect(list.entities).toEqual(ids(1, 12));
    },
  );

  it.each([
    ['the last month', {}, false],
    ['all of a choice', { isPaid: null }, false],
    ['one of a choice', { isPaid: false }, true],
    ['another time', { dateFrom: '2020-01-01T00:00:00.000Z' }, true],
  ])('tells that it leaves something out, with %s', (_, filters, isFiltered) => {
    TestBed.configureTestingModule({ providers: pageProviders() });
    const list = TestBed.runInInjectionContext(() => new DatedPage());
    list.ionViewWillEnter();
    Object.assign(list.filter.searchFilters, filters);
    list.search();
    expect(list.isFiltered).toBe(isFiltered);
    list.reset();
    expect(list.isFiltered).toBe(false);
  });

  it('knows of no filter but that of the panel, and keeps what was picked there', () => {
    TestBed.configureTestingModule({ providers: pageProviders() });
    const list = TestBed.runInInjectionContext(() => new DatedPage());
    Object.assign(list.activeFilter.searchFilters, { isPaid: false });
    list.ionViewWillEnter();
    expect(list.isFiltered).toBe(false);
    list.filter.searchFilters.dateFrom = '2020-01-01T00:00:00.000Z';
    list.ionViewWillEnter();
    expect(list.filter.searchFilters.dateFrom).toBe('2020-01-01T00:00:00.000Z');
    expect(list.activeFilter.searchFilters.dateFrom).not.toBe('2020-01-01T00:00:00.000Z');
  });

  it('reads its pages anew when records have come or gone meanwhile, and shows none twice', () => {
    vi.useFakeTimers();
    let records = ids(1, 25).map(id => ({ id }));
    class MovingPage extends ListPage<{ id: number }> {
      override getAll() {
        const { pageNo } = this.activeFilter;
        // However many are asked for.
        const items = records.slice((pageNo - 1) * 10, pageNo * 10);
        return answer({ items, totalCount: records.length });
      }
    }
    TestBed.configureTestingModule({ providers: pageProviders() });
    const list = TestBed.runInInjectionContext(() => new MovingPage());
    list.reload();
    records = [{ id: 100 }, ...records];
    list.pageChanged();
    vi.runAllTimers();
    expect(list.entities).toEqual(records.slice(0, 20));
    list.pageChanged();
    expect([list.entities, list.activeFilter.pageNo]).toEqual([records, 3]);
    records = records.slice(0, 12);
    list.loadEntities(true, true);
    expect([list.entities, list.activeFilter.pageNo]).toEqual([records, 2]);
    vi.useRealTimers();
  });

  it('hears of a change after its next page has failed', () => {
    vi.useFakeTimers();
    let isPaid = false;
    class FailingPage extends ListPage<{ id: null; isPaid: boolean }> {
      override getAll() {
        const items = Array.from({ length: 10 }, () => ({ id: null, isPaid }));
        const page = answer({ items, totalCount: 20 });
        return shows(
          ['fines'],
          this.activeFilter.pageNo > 1 && !isPaid ? throwError(() => new HttpErrorResponse({})) : page,
        );
      }
    }
    TestBed.configureTestingModule({
      providers: [
        ...pageProviders(),
        { provide: MessagesService, useValue: { showErrorToast: () => undefined } },
      ],
    });
    const list = TestBed.runInInjectionContext(() => new FailingPage());
    list.reload();
    list.pageChanged();
    isPaid = true;
    changed('fines');
    vi.advanceTimersByTime(1000);
    expect(list.entities?.every(fine => fine.isPaid)).toBe(true);
    // Records without a name are no doubles of each other.
    list.pageChanged();
    expect(list.entities).toHaveLength(20);
    vi.useRealTimers();
  });
});
