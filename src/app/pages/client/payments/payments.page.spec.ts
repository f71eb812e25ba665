/*
 * Tests the filters and paging of the payments history without rendering it. A page object is made
 * by hand over stubbed services, and the stubbed search records each filter that it is asked with,
 * so the tests can check both what is listed and what was requested. The clock is faked, because
 * the default end of the period depends on the current day.
 */
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap, Router } from '@angular/router';
import { of } from 'rxjs';
import type {
  FinancialTransaction,
  FinancialTransactionFilter,
} from '@app/models/financial-transaction.model';
import type { SearchCriteria } from '@app/models/search-criteria.model';
import type { VehiclePlate } from '@app/models/vehicle.model';
import { pageProviders } from '@app/pages/page-providers';
import { LookupService } from '@app/services/lookup.service';
import { PaymentService } from '@app/services/payment.service';
import { VehicleService } from '@app/services/vehicle.service';
import { succeeded } from '@app/utilities/replies';
import { PaymentsPage } from './payments.page';

describe('the payments history', () => {
  const asked = vi.fn<(filter: FinancialTransactionFilter) => void>();
  const searchFinancialTransactions = ({ searchFilters }: SearchCriteria<FinancialTransactionFilter>) => {
    // Recorded as a copy: the page goes on changing its filter object, and the mock would
    // otherwise show the later values for earlier calls.
    asked({ ...searchFilters });
    return of(succeeded({ items: [{ amount: 1 }], totalCount: 1 }));
  };
  const dayAsked = (): string => new Date(asked.mock.lastCall?.[0].dateTo ?? '').toDateString();

  function open(parameters = {}): PaymentsPage {
    TestBed.configureTestingModule({
      providers: [
        ...pageProviders(),
        { provide: ActivatedRoute, useValue: { snapshot: { paramMap: convertToParamMap(parameters) } } },
        { provide: Router, useValue: { url: '/client/payments' } },
        { provide: LookupService, useValue: { getAllByCode: () => of(succeeded([])) } },
        { provide: PaymentService, useValue: { searchFinancialTransactions } },
        { provide: VehicleService, useValue: { getAllPlatesWithNotOwned: () => of(succeeded([])) } },
      ],
    });
    // Only the class is made, so no lifecycle hook runs by itself; entering the page is called by
    // hand, and ngOnInit not at all.
    const page = TestBed.runInInjectionContext(() => new PaymentsPage());
    page.ionViewWillEnter();
    return page;
  }

  beforeEach(() => {
    // Ten minutes before midnight, so that a step of twenty minutes reaches the next day.
    vi.useFakeTimers({ now: new Date('2026-03-10T23:50:00') });
    asked.mockClear();
  });
  afterEach(() => vi.useRealTimers());

  it('that was left open overnight ends today, unless the user has chosen other dates', () => {
    const page = open();
    page.filter.searchFilters.financialTransactionCategoryLookupCode = 'DEBIT';
    page.search();
    vi.setSystemTime(new Date('2026-03-11T00:10:00'));
    page.ionViewWillEnter();
    expect(dayAsked()).toBe('Wed Mar 11 2026');
    expect(asked.mock.lastCall?.[0].financialTransactionCategoryLookupCode).toBe('DEBIT');

    // From here on the end is the user's own choice, and a further night must leave it at March 5.
    page.filter.searchFilters.dateTo = new Date('2026-03-05T23:59:59').toISOString();
    page.search();
    vi.setSystemTime(new Date('2026-03-12T00:10:00'));
    page.ionViewWillEnter();
    expect(dayAsked()).toBe('Thu Mar 05 2026');
  });

  it('of a plate that the back end can not search by is empty, and whole again after Reset', () => {
    const page = open();
    // Opening has already searched once; cleared, a count of 0 proves that the plate without an id
    // caused no request.
    asked.mockClear();
    page.vehicleplateChanged({ plateNumber: '1290' } as VehiclePlate);
    page.search();
    expect([page.entities, asked.mock.calls.length]).toEqual([[], 0]);
    page.reset();
    expect([page.entities?.length, page.plate]).toEqual([1, undefined]);
  });

  it('goes on after a page that ends with the same reference', () => {
    const page = open();
    // The two payments share the reference R1 and differ in the amount alone. If the reference
    // were taken as identity, the second would pass for a repeat of the first.
    const pages = [{ amount: 1 }, { amount: 2 }].map(payment => ({ ...payment, fyndoTransactionRef: 'R1' }));
    vi.spyOn(TestBed.inject(PaymentService), 'searchFinancialTransactions').mockImplementation(({ pageNo }) =>
      of(succeeded({ items: [pages[pageNo - 1] as FinancialTransaction], totalCount: 20 })),
    );
    page.reload();
    page.pageChanged();
    expect(page.entities).toEqual(pages);
  });

  it('of one vehicle stays with it after Reset', () => {
    open({ vehicleId: '7' }).reset();
    // One request comes from opening and one from Reset, both with the vehicle of the address.
    expect(asked.mock.calls.map(([{ vehicleId }]) => vehicleId)).toEqual(['7', '7']);
  });
});
