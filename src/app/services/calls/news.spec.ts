import { HttpErrorResponse } from '@angular/common/http';
import { ElementRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { defer, NEVER, of, Subject, switchMap, throwError } from 'rxjs';
import { AuthenticationService } from '@app/services/core/authentication.service';
import { MessagesService } from '@app/services/core/messages.service';
import { succeeded } from '@app/utilities/replies';
import { BackEndCalls } from './back-end-calls';
import { changed, changes, news, onBehalf, shows } from './news';
import { isTold, markTold } from './told-failures';

describe('what has changed anywhere', () => {
  let asked: string[];
  let isShown: boolean;
  let calls: BackEndCalls;
  const showErrorToast = vi.fn();
  const showApiError = vi.fn();
  const page = document.createElement('div');
  page.className = 'ion-page';

  const read = (name: string, call = of(succeeded(name))) => onBehalf(defer(() => (asked.push(name), call)));
  const wallets = () => shows(['wallets'], read('wallets'));
  const vehicles = () => shows(['vehicles'], read('vehicles'));
  const show = (call: () => ReturnType<typeof read>) => calls.load('data', call, () => undefined);
  const settle = () => vi.advanceTimersByTime(300);

  beforeEach(() => {
    vi.useFakeTimers();
    asked = [];
    isShown = true;
    TestBed.configureTestingModule({
      providers: [
        { provide: ElementRef, useValue: new ElementRef(page) },
        { provide: AuthenticationService, useValue: { signedOut: NEVER } },
        { provide: MessagesService, useValue: { showErrorToast, showApiError } },
      ],
    });
    calls = TestBed.runInInjectionContext(() => new BackEndCalls({}, () => isShown));
  });
  afterEach(() => vi.useRealTimers());

  it.each<[string, () => ReturnType<typeof read>, string]>([
    ['is read anew where it shows', wallets, 'wallets wallets'],
    ['leaves everything else alone', vehicles, 'vehicles'],
    ['leaves alone what never changes', () => read('emirates'), 'emirates'],
    [
      'counts for all that one answer leads to',
      () => read('permit').pipe(switchMap(wallets)),
      'permit wallets permit wallets',
    ],
    [
      'counts after an answer that came late',
      () => {
        const late = new Subject<ReturnType<typeof succeeded<string>>>();
        setTimeout(() => late.next(succeeded('late')), 1000);
        return read('permit', late).pipe(switchMap(wallets));
      },
      'permit wallets permit',
    ],
  ])('%s', (_, call, expected) => {
    show(call);
    vi.advanceTimersByTime(2000);
    changed('wallets');
    settle();
    expect(asked.join(' ')).toBe(expected);
  });

  it('is read anew at the next entry where it is not on screen', () => {
    show(wallets);
    isShown = false;
    changed('wallets');
    settle();
    expect(asked).toHaveLength(1);
    isShown = true;
    page.dispatchEvent(new Event('ionViewWillEnter'));
    page.dispatchEvent(new Event('ionViewWillEnter'));
    expect(asked).toHaveLength(2);
  });

  it('is read once more when it changes on the way', () => {
    const first = new Subject<ReturnType<typeof succeeded<string>>>();
    show(() => shows(['wallets'], read('wallets', asked.length ? undefined : first)));
    changed('wallets');
    settle();
    expect(asked).toHaveLength(1);
    first.next(succeeded('old'));
    expect(asked).toHaveLength(2);
  });

  it('stays when it is in vain, without a word, and is read once more after a while and at the next entry', () => {
    // About to be told by whoever has met it first.
    const failure = markTold(new HttpErrorResponse({ status: 500 }));
    show(() => shows(['wallets'], read('wallets', asked.length ? throwError(() => failure) : undefined)));
    changed('wallets');
    settle();
    expect([showErrorToast.mock.calls.length, isTold(failure)]).toEqual([0, false]);
    vi.advanceTimersByTime(5 * 60_000);
    expect(asked).toHaveLength(3);
    page.dispatchEvent(new Event('ionViewWillEnter'));
    expect(asked).toHaveLength(4);
  });

  it.each([
    ['stays and', 1],
    ['is missing and', 0],
  ])('%s is asked for with the next news when it could not be had', (_, successes) => {
    const lost = throwError(() => new HttpErrorResponse({ status: 0 }));
    const answers = [...Array<undefined>(successes), lost, lost, undefined];
    show(() => shows(['wallets'], read('wallets', answers.shift())));
    changed('wallets');
    settle();
    vi.advanceTimersByTime(5 * 60_000);
    const before = asked.length;
    // As when the network is back.
    news.next();
    settle();
    news.next();
    settle();
    expect([before, asked.length - before, answers.length]).toEqual([successes + 2, 1, 0]);
  });

  it('tells a refusal once, and not again with every change', () => {
    show(() => shows(['wallets'], read('wallets', of({ ...succeeded('wallets'), isSuccess: false }))));
    changed('wallets');
    settle();
    expect([asked.length, showApiError.mock.calls.length]).toEqual([2, 1]);
  });

  it('is read anew when the phone wakes up after a long sleep', () => {
    show(wallets);
    for (const [minutes, reads] of [
      [9, 1],
      [480, 2],
    ]) {
      vi.setSystemTime(Date.now() + minutes * 60_000);
      news.next();
      settle();
      expect(asked).toHaveLength(reads);
    }
  });

  it('is read anew by a widget when its page enters, also when it was answered before it stood there', () => {
    calls = TestBed.runInInjectionContext(() => new BackEndCalls({}));
    page.className = '';
    show(wallets);
    page.className = 'ion-page';
    document.body.append(page);
    page.dispatchEvent(new Event('ionViewWillEnter'));
    page.dispatchEvent(new Event('ionViewWillLeave'));
    changed('wallets');
    settle();
    expect(asked).toHaveLength(1);
    page.dispatchEvent(new Event('ionViewWillEnter'));
    expect(asked).toHaveLength(2);
    page.remove();
  });

  it('asks for nothing twice when the page reads it by itself', () => {
    show(wallets);
    changed('wallets');
    show(wallets);
    settle();
    expect(asked).toHaveLength(2);
  });

  it('is read anew by a pull, when it was read long ago, and when anything may have changed', () => {
    show(wallets);
    page.dispatchEvent(new Event('ionRefresh'));
    vi.advanceTimersByTime(1000);
    expect(asked).toHaveLength(2);
    vi.advanceTimersByTime(11 * 60_000);
    page.dispatchEvent(new Event('ionViewWillEnter'));
    expect(asked).toHaveLength(3);
    changed();
    settle();
    expect(asked).toHaveLength(4);
  });

  it('is told by whoever changes it, and after a lost answer again', () => {
    show(wallets);
    changes(['wallets'], of(succeeded(1))).subscribe();
    settle();
    expect(asked).toHaveLength(2);
    const lost = throwError(() => new HttpErrorResponse({ status: 0 }));
    changes(['wallets'], lost).subscribe({ error: () => undefined });
    settle();
    expect(asked).toHaveLength(3);
    vi.advanceTimersByTime(60_000);
    expect(asked.length).toBeGreaterThan(3);
  });
});
