import { Directive, inject, ViewChild } from '@angular/core';
import type {
  InfiniteScrollCustomEvent,
  IonContent,
  IonInfiniteScroll,
  RefresherCustomEvent,
} from '@ionic/angular';
import { EMPTY, expand, type Observable, reduce } from 'rxjs';
import type { Id } from '@app/models/id.model';
import type { Paged, ReplyEnvelope } from '@app/models/reply-envelope.model';
import { SearchCriteria } from '@app/models/search-criteria.model';
import { type ListState, stateAfter } from '@app/services/calls/outcome';
import { SpinnerService } from '@app/services/core/spinner.service';
import { FilterPage } from './filter-page';

/**
 * A list of the back end's records `T`, filtered by `F`. A subclass gives `getAll`; where the reply's data `D` is
 * neither a page of records nor a plain list, `getItemsFromResult` too.
 */
@Directive()
export abstract class ListPage<T, F extends object = object, D = Paged<T>> extends FilterPage {
  private readonly spinnerService = inject(SpinnerService);

  /** Edited in the filter panel; `search` puts it in use. */
  filter = new SearchCriteria<F>();
  /** In use. Its `pageNo` is the last page that arrived, or that is under way. */
  activeFilter = new SearchCriteria<F>();
  /** What the list is filtered by without the user's doing. */
  usualFilters: Partial<F> = {};
  /** For a list that loads once, when it is made, and not at each entry. */
  autoLoad = false;
  /** For a call that knows no pages: every answer is the whole list. */
  readonly isWholeList: boolean = false;
  /** None until they have arrived. */
  entities?: T[];
  /** On all pages. */
  numberOfRecords?: number;
  state: ListState = 'none';

  @ViewChild('scrollContent') scrollContent?: IonContent;
  @ViewChild('infiniteScroll') infiniteScroll?: IonInfiniteScroll;
  /** Those in use that come from the panel: the user knows of no others. */
  private chosenFilters: Partial<F> = {};
  private isPageUnderWay = false;

  /** The list may lack what the user looks for. */
  get isFiltered(): boolean {
    const [chosen, usual] = [this.chosenFilters, this.usualFilters] as Record<string, unknown>[];
    return Object.keys(chosen).some(key => String(chosen[key] ?? '') !== String(usual[key] ?? ''));
  }

  /** Asks for the page that `activeFilter` names. No spinner element: `app-list-state` shows that the list loads. */
  abstract getAll(): Observable<ReplyEnvelope<D>>;

  getItemsFromResult(reply: ReplyEnvelope<D>): T[] {
    const data = reply.data as Paged<T> | T[] | null;
    return (Array.isArray(data) ? data : data?.items) ?? [];
  }

  override ngOnInit(): void {
    if (this.autoLoad) {
      this.onLoad();
    }
    super.ngOnInit();
  }

  override ionViewWillEnter(): void {
    if (!this.autoLoad) {
      Object.assign(this.filter, { pageNo: 1, pageSize: 10 });
      Object.assign(this.activeFilter, { pageNo: 1, pageSize: 10 });
      this.scrollTop();
      this.reload();
    }
    super.ionViewWillEnter();
  }

  override ionViewWillLeave(): void {
    this.spinnerService.removeAllSpinners(this.host);
    super.ionViewWillLeave();
  }

  override onLanguageChanged(): void {
    this.scrollTop();
  }

  onLoad(): void {
    this.loadEntities(true);
  }

  /** Page 1 of the filter in use, in place of what the list shows. */
  reload(): void {
    this.entities = undefined;
    this.onLoad();
  }

  override refresh(event: RefresherCustomEvent): void {
    void this.refreshAfter(event, () => this.onLoad());
  }

  /** The end of the list is near. */
  pageChanged(_event?: InfiniteScrollCustomEvent): void {
    if (this.isPageUnderWay || !this.hasMore) {
      void this.endScroll();
    } else {
      // What a failed reload has left on screen may belong to another filter.
      this.loadEntities(this.state === 'failed');
    }
  }

  search(): void {
    this.activeFilter = this.jsonCopy(this.filter);
    this.chosenFilters = this.activeFilter.searchFilters;
    this.closeFilters();
    this.reload();
  }

  reset(): void {
    this.clearFilters();
    this.closeFilters();
    this.reload();
  }

  clearFilters(): void {
    this.filter = new SearchCriteria<F>();
    this.activeFilter = new SearchCriteria<F>();
    this.chosenFilters = {};
  }

  scrollTop(): void {
    void this.scrollContent?.scrollToTop();
  }

  /** Page 1 in place of the list, or the next page at its end. `isAnew` reads all pages that stand there. */
  loadEntities(reload: boolean, isAnew = false): void {
    // What is under way gives the filter back first, and its answer would follow another list.
    this.drop('next page');
    if (reload) {
      this.drop('entities');
    }
    const filter = this.activeFilter;
    let lastPage = filter.pageNo;
    const { state } = this;
    this.load(
      // Kept apart: what stands there is no newer for the next page, and still known when that one fails.
      reload ? 'entities' : 'next page',
      () => {
        // Asked for again after a failure, the list may have grown, and needs no next page beside it.
        if (reload) {
          this.drop('next page');
        }
        lastPage = filter.pageNo;
        this.isPageUnderWay = true;
        filter.pageNo = reload ? 1 : lastPage + 1;
        this.state = reload && !isAnew ? 'loading' : this.state;
        return isAnew ? this.getPages(lastPage) : this.getAll();
      },
      (_data, reply) => {
        this.onLoadEntitiesResult(reply, reload);
        this.drop('next page');
      },
      {
        isFailureShown: () => reload && !this.entities?.length,
        again: () => this.readAnew(),
        ended: how => {
          this.isPageUnderWay = false;
          if (how !== 'done') {
            filter.pageNo = lastPage;
          }
          if (reload) {
            this.state = isAnew && how !== 'done' ? state : stateAfter(how);
          }
          void this.endScroll(how === 'done');
        },
      },
    );
  }

  protected onLoadEntitiesResult(reply: ReplyEnvelope<D>, reload: boolean): void {
    const items = this.getItemsFromResult(reply);
    const total = (reply.data as Paged<T> | null)?.totalCount || items.length;
    if (reload || this.isWholeList) {
      this.entities = items;
    } else {
      const shown = this.entities ?? [];
      this.entities = this.joined(shown, items);
      if (total !== this.numberOfRecords || this.entities.length < shown.length + items.length) {
        // Records have come or gone elsewhere, and moved the others from page to page.
        setTimeout(() => this.whenShown(() => this.readAnew()));
      }
    }
    this.numberOfRecords = total;
  }

  /** What tells a record from all others; nothing for records without a name of their own. */
  protected idOf(record: T): Id | null | undefined {
    return (record as { id?: Id }).id;
  }

  protected readAnew(): void {
    this.loadEntities(true, true);
  }

  /** Page 1 to `last` as one reply: the back end gives a page at a time. The filter names the last one that is left. */
  private getPages(last: number): Observable<ReplyEnvelope<D>> {
    return this.getAll().pipe(
      expand(reply => {
        const { pageNo, pageSize } = this.activeFilter;
        const { totalCount = 0 } = (reply?.data ?? {}) as Partial<Paged<T>>;
        if (this.isWholeList || pageNo >= last || pageNo * pageSize >= totalCount) {
          return EMPTY;
        }
        this.activeFilter.pageNo++;
        return this.getAll();
      }),
      reduce((before, reply) => {
        if (!reply?.isSuccess) {
          return reply;
        }
        const [shown, page] = [before.data, reply.data] as Paged<T>[];
        return { ...reply, data: { ...page, items: this.joined(shown.items, page.items) } as D };
      }),
    );
  }

  /** What has moved from page to page meanwhile comes once. */
  private joined(shown: T[], items: T[]): T[] {
    const ids = new Set(shown.map(item => this.idOf(item)));
    return [...shown, ...items.filter(item => !this.idOf(item) || !ids.has(this.idOf(item)))];
  }

  protected get hasMore(): boolean {
    const { pageNo, pageSize } = this.activeFilter;
    const hasNextPage = !this.isWholeList && (this.numberOfRecords ?? 0) > pageNo * pageSize;
    // A list that isn't there is asked for by a pull: another one in the same scroller may move that without the user.
    return !!this.entities && (this.state === 'failed' || hasNextPage);
  }

  private async endScroll(hasNewItems = false): Promise<void> {
    // In this order: switched off before its event has ended, the element never fires again.
    await this.infiniteScroll?.complete();
    if (this.infiniteScroll) {
      this.infiniteScroll.disabled = !this.hasMore;
    }
    if (hasNewItems) {
      // Records that don't fill the screen can't be scrolled: the element looks again by itself.
      const content = this.host.closest('ion-content') ?? this.host.querySelector('ion-content');
      const scroller = await content?.getScrollElement();
      requestAnimationFrame(() => scroller?.dispatchEvent(new Event('scroll')));
    }
  }
}
