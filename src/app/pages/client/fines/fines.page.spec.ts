/*
 * Checks the fines screen together with its two lists: which ticks last through reading, paging
 * and failures, and which fields a search sends. The services are mocks, and page and list are
 * built without templates and joined by hand. `open` sets up one tab, `openPages` gives it several
 * pages of one fine each, and `pull` stands for the refresh gesture.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, Router } from '@angular/router';
import { defer, delay, finalize, of, throwError } from 'rxjs';
import type { Fine } from '@app/models/fine.model';
import { pageProviders } from '@app/pages/page-providers';
import { ContentService } from '@app/services/content.service';
import { MessagesService } from '@app/services/core/messages.service';
import { OverlayService } from '@app/services/core/overlay.service';
import { FineService } from '@app/services/fine.service';
import { ParkoraService } from '@app/services/parkora.service';
import { VehicleService } from '@app/services/vehicle.service';
import { succeeded } from '@app/utilities/replies';
import type { FineList } from './fine-list';
import { FinesPage } from './fines.page';
import { FinesTabComponent } from './fines-tab/fines-tab.component';
import { ParkraFinesTabComponent } from './parkra-fines-tab/parkra-fines-tab.component';

describe('the fines screen', () => {
  let isFirstPaid: boolean;
  // `defer` makes the reply anew for each subscription, so a change of `isFirstPaid` shows at the
  // next read, in new objects.
  const search = vi.fn(() =>
    defer(() => {
      const items = [{ id: 1, isPaid: isFirstPaid }, { id: 2 }] as Fine[];
      return of({ isSuccess: true, data: { items, totalCount: 2 } });
    }),
  );
  const getTotalFine = vi.fn(() => of(succeeded(100)));
  const getStats = vi.fn(() => of({ totalAmountUnPaid: 1, totalAmountPaid: 2 }));
  let page: FinesPage;
  let list: FineList;

  beforeEach(() => {
    isFirstPaid = false;
    TestBed.configureTestingModule({
      providers: [
        ...pageProviders(),
        { provide: ActivatedRoute, useValue: {} },
        { provide: Router, useValue: { url: '/client/fines' } },
        { provide: MessagesService, useValue: { showApiError: vi.fn(), showErrorToast: vi.fn() } },
        { provide: OverlayService, useValue: {} },
        { provide: ContentService, useValue: {} },
        { provide: FineService, useValue: { searchFines: search, searchParkraFines: search, getTotalFine } },
        { provide: ParkoraService, useValue: { getStats } },
        { provide: VehicleService, useValue: {} },
      ],
    });
  });

  function open(tab: 'Wayl' | 'Parkra'): void {
    const kind = tab === 'Wayl' ? FinesTabComponent : ParkraFinesTabComponent;
    page = TestBed.runInInjectionContext(() => new FinesPage());
    list = TestBed.runInInjectionContext(() => new kind());
    // No template is rendered that could supply the list, so the page gets it by hand.
    Object.assign(page, { list: () => list });
    page.ionViewWillEnter();
    if (tab === 'Parkra') page.tabChanged(tab);
    list.ngOnInit();
  }

  /** The first of so many pages, with an unpaid fine on each. */
  function openPages(count: number): Fine[] {
    open('Wayl');
    const unpaid = Array.from({ length: count }, (_, index) => ({ id: index + 1 }) as Fine);
    list.activeFilter.pageSize = 1;
    list.getAll = () => {
      const { pageNo } = list.activeFilter;
      // With one fine to a page, page numbers and fines run alike: page 3 gives `slice(2, 3)`,
      // which is fine 3.
      return of(succeeded({ items: unpaid.slice(pageNo - 1, pageNo), totalCount: unpaid.length }));
    };
    list.onLoad();
    // The caller gets the very array that `getAll` slices, so taking a fine out of it changes what
    // the next read finds.
    return unpaid;
  }

  async function pull(): Promise<void> {
    const complete = vi.fn();
    list.refresh({ target: { complete } } as never);
    // `refresh` returns nothing to wait for, so its end is seen by the call to `complete`.
    await vi.waitFor(() => expect(complete).toHaveBeenCalled());
  }

  it.each(['Wayl', 'Parkra'] as const)('"%s" keeps the ticks of what can still be paid', tab => {
    open(tab);
    list.entities?.forEach(fine => list.onDataCheckBoxChange(fine, true));
    expect(list.selectedFinesToPay).toHaveLength(2);
    // From the next read on fine 1 is paid. Its tick must drop out of the selection while fine 2
    // stays.
    isFirstPaid = true;
    list.onLoad();
    expect(list.selectedFinesToPay).toEqual([list.entities?.[1]]);
  });

  it('keeps the ticks of all pages at a pull, and pays nothing that has gone from them', async () => {
    const unpaid = openPages(4);
    const [first, , third] = unpaid;
    // Two more pages after the first, so fines 1 to 3 stand there and the fourth doesn't.
    list.pageChanged();
    list.pageChanged();
    [first, third].forEach(fine => list.onDataCheckBoxChange(fine, true));
    // Paid on another phone.
    unpaid.shift();
    // With fine 1 gone, fine 3 has moved up to the second page. Its tick holds because it goes by
    // number and not by place.
    await pull();
    expect(list.selectedFinesToPay).toEqual([third]);
  });

  it('keeps the ticks of all pages that came after a pull in vain', async () => {
    const [, second] = openPages(3);
    const { getAll } = list;
    const fail = () => throwError(() => new HttpErrorResponse({}));
    list.getAll = fail;
    // The failed pull must leave the first page standing and the paging where it was, so that the
    // next page still brings fine 2.
    await pull();
    list.getAll = getAll;
    list.pageChanged();
    list.onDataCheckBoxChange(second, true);
    list.getAll = fail;
    list.pageChanged();
    // What was asked for in vain follows now: the pages that stand there, and the next one.
    const asked = vi.fn();
    // `delay(0)` lets each reply come later, as from a network, and `finalize` counts a read when
    // it ends.
    list.getAll = () => getAll.call(list).pipe(delay(0), finalize(asked));
    list.ionViewWillEnter();
    await vi.waitFor(() => expect(asked).toHaveBeenCalledTimes(2));
    expect(list.selectedFinesToPay).toEqual([second]);
  });

  it('tells after a pull in vain that the fines could not be had, and not that there are none', async () => {
    open('Wayl');
    list.getAll = () => of(succeeded({ items: [], totalCount: 0 }));
    list.onLoad();
    list.getAll = () => throwError(() => new HttpErrorResponse({}));
    await pull();
    expect(list.state).toBe('failed');
  });

  it.each(['search', 'reset'] as const)('begins without ticks after a %s', step => {
    open('Wayl');
    list.entities?.forEach(fine => list.onDataCheckBoxChange(fine, true));
    // Goes through the page and not the list, so it also checks that the page passes the step on.
    page[step]();
    expect(list.selectedFinesToPay).toEqual([]);
  });

  it('searches with the fields of the tab, and forgets the make when another vehicle is chosen', () => {
    open('Wayl');
    page.fineFilter = { searchIsPaid: null, vehicleId: 7 };
    page.selectedVehicleMake = { code: 'M1', name: 'Make' };
    // The text '7' names the vehicle that the filter already holds as the number 7, so the make
    // stays.
    page.onVehicleChanged('7');
    page.search();
    expect(list.activeFilter.searchFilters).toEqual({
      searchIsPaid: null,
      vehicleId: 7,
      plateMakeCode: 'M1',
    });
    // Vehicle 8 is a real change: the make goes from the filter, while `searchIsPaid` stays even
    // as null.
    page.onVehicleChanged(8);
    page.search();
    expect(list.activeFilter.searchFilters).toEqual({ searchIsPaid: null, vehicleId: 8 });

    open('Parkra');
    // Two vehicles compete here, 7 in the filter and 9 on the page itself. The search has to send
    // 9.
    Object.assign(page, { fineFilter: { isPaid: false, pvtNumber: '', vehicleId: 7 }, vehicleId: 9 });
    page.search();
    expect(list.activeFilter.searchFilters).toEqual({ isPaid: false, vehicleId: 9 });
    // Leaves no field behind, neither those of the filter nor the page's own vehicle.
    page.reset();
    expect(list.activeFilter.searchFilters).toEqual({});
  });
});
