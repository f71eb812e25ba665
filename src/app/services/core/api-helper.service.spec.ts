import { HttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { NEVER, type Observable, of } from 'rxjs';
import { pageProviders } from '@app/pages/page-providers';
import { BackEndCalls } from '@app/services/calls/back-end-calls';
import { changed, shows } from '@app/services/calls/news';
import { succeeded } from '@app/utilities/replies';
import { ApiHelperService } from './api-helper.service';
import { LogService } from './log.service';
import { SpinnerService } from './spinner.service';

it('covers what is on screen for whoever waits, and not when it is read anew by itself', () => {
  vi.useFakeTimers();
  const spinners = { showSpinner: vi.fn(), removeSpinner: vi.fn() };
  const get = vi.fn((): Observable<unknown> => of(succeeded(7)));
  TestBed.configureTestingModule({
    providers: [
      ...pageProviders(),
      { provide: HttpClient, useValue: { get } },
      { provide: SpinnerService, useValue: spinners },
      { provide: LogService, useValue: {} },
    ],
  });
  const api = TestBed.inject(ApiHelperService);
  const calls = TestBed.runInInjectionContext(() => new BackEndCalls({}, () => true));
  const covered = (action: () => void): boolean[] => {
    vi.clearAllMocks();
    action();
    vi.advanceTimersByTime(1000);
    expect(get).toHaveBeenCalledTimes(1);
    return [spinners.showSpinner, spinners.removeSpinner].map(({ mock }) => !!mock.lastCall?.[0]);
  };
  const wallets = () =>
    shows(['wallets'], api.get<ReturnType<typeof succeeded>>('wallets', null, null, ['card']));
  const read = () => calls.load('wallets', wallets, () => undefined);
  const pull = () => {
    calls.outdate();
    calls.resume();
  };
  expect(covered(read)).toEqual([true, true]);
  expect(covered(() => changed('wallets'))).toEqual([false, false]);
  expect(covered(pull)).toEqual([true, true]);
  // Who pulls while it is read anew waits, too.
  get.mockReturnValueOnce(NEVER);
  changed('wallets');
  vi.advanceTimersByTime(1000);
  expect(covered(pull)).toEqual([true, true]);
  expect(covered(read)).toEqual([true, true]);
  vi.useRealTimers();
});
