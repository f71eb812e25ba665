import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { pageProviders } from '@app/pages/page-providers';
import { succeeded } from '@app/utilities/replies';
import { ChangeMemory } from './change-memory';

// Twelve vehicles wait; the back end doesn't know yet that three of them have been paid for.
it.each([
  ['a single one', [1, 2, 3], 1, 1, [4]],
  ['the first page', [1, 2, 3], 1, 5, [4, 5, 6, 7, 8]],
  ['a later page', [1, 7, 12], 2, 5, [8, 9, 10, 11]],
  ['all of them', [1, 7, 12], 0, 0, [2, 3, 4, 5, 6, 8, 9, 10, 11]],
  ['a page when nothing was paid', [], 2, 5, [6, 7, 8, 9, 10]],
])('%s is full without what was just paid', (_, paid, pageNo, pageSize, expected) => {
  const waiting = Array.from({ length: 12 }, (__, index) => index + 1);
  TestBed.configureTestingModule({ providers: pageProviders() });
  const memory = TestBed.inject(ChangeMemory);
  if (paid.length) {
    memory.add(paid.map(id => `vehicle ${id}`)).isMade = true;
  }
  const search = (page: { pageNo: number; pageSize: number }) => {
    // Ten are the most that a page holds.
    const size = Math.min(page.pageSize, 10);
    const items = size ? waiting.slice((page.pageNo - 1) * size, page.pageNo * size) : waiting;
    return of(succeeded({ items, totalCount: waiting.length }));
  };
  let items: number[] | undefined;
  memory
    .searchUnpaid('vehicle ', { pageNo, pageSize }, search, id => memory.isMade(`vehicle ${id}`))
    .subscribe(({ data }) => (items = data.items));
  expect(items).toEqual(expected);
  memory.forget(() => true);
});

it('reads one page alone when something else was paid for', () => {
  TestBed.configureTestingModule({ providers: pageProviders() });
  const memory = TestBed.inject(ChangeMemory);
  memory.add(['top-up of wallet W1', 'parking fine 7']).isMade = true;
  const search = vi.fn(() => of(succeeded({ items: [], totalCount: 0 })));
  const page = { pageNo: 3, pageSize: 10 };
  memory.searchUnpaid('fine ', page, search, () => false).subscribe();
  expect(search).toHaveBeenCalledExactlyOnceWith(page);
  memory.forget(() => true);
});
