import { HttpErrorResponse } from '@angular/common/http';
import { Injector, runInInjectionContext } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { defer, lastValueFrom, map, NEVER, of, Subject, throwError } from 'rxjs';
import type { Change } from '@app/models/change.model';
import { markUnsent } from '@app/services/calls/lost-answers';
import { succeeded } from '@app/utilities/replies';
import { AuthenticationService } from './authentication.service';
import { ChangeMemory } from './change-memory';
import { MessagesService } from './messages.service';
import { OnceService } from './once.service';

/** What the back end does with an order: it carries it out, before or after its answer gets lost, or not at all. */
type Fate = 'answered' | 'made' | 'made late' | 'not made' | 'unsent' | 'refused';

describe('what is made once', () => {
  let records: { id: string; amount: number }[];
  let fate: Fate;
  let isListLost: boolean;
  let user: string;
  let signOuts: number;
  let asked: string[];
  let wantsAgain: boolean;
  let once: OnceService;
  let memory: ChangeMemory;
  const signedOut = new Subject<void>();

  const start = () => {
    memory = TestBed.runInInjectionContext(() => new ChangeMemory());
    const parent = TestBed.inject(Injector);
    const injector = Injector.create({ parent, providers: [{ provide: ChangeMemory, useValue: memory }] });
    return runInInjectionContext(injector, () => new OnceService());
  };

  beforeEach(() => {
    vi.useFakeTimers();
    localStorage.clear();
    records = [{ id: 'old', amount: 100 }];
    fate = 'answered';
    isListLost = false;
    user = 'a';
    signOuts = 0;
    asked = [];
    wantsAgain = false;
    TestBed.configureTestingModule({
      providers: [
        {
          provide: AuthenticationService,
          useValue: {
            signedOut,
            getUsername: () => user,
            get signOuts() {
              return signOuts;
            },
          },
        },
        {
          provide: MessagesService,
          useValue: {
            confirmRepeat: async (_title: string, question: string) => (asked.push(question), wantsAgain),
          },
        },
      ],
    });
    once = start();
  });
  afterEach(() => vi.useRealTimers());

  const list = () =>
    defer(() => (isListLost ? throwError(() => new HttpErrorResponse({ status: 502 })) : of([...records])));
  const topUp = (amount: number, more: Partial<Change<string, string[]>> = {}): Change<string, string[]> => ({
    things: ['wallet'],
    choice: amount,
    isRepeatable: true,
    before: () => list().pipe(map(all => all.map(({ id }) => id))),
    find: before =>
      list().pipe(
        map(all => all.find(record => record.amount === amount && !before.includes(record.id))?.id),
      ),
    ...more,
  });
  const book = (amount: number) => {
    const record = { id: `new ${records.length}`, amount };
    records.push(record);
    return record.id;
  };
  const order = (amount: number) =>
    defer(() => {
      switch (fate) {
        case 'answered':
          return of(succeeded(book(amount)));
        case 'refused':
          return of({ isSuccess: false, data: '' });
        case 'unsent':
          return throwError(() => markUnsent(new HttpErrorResponse({ status: 0 })));
        case 'made':
          book(amount);
          break;
        case 'made late':
          setTimeout(() => book(amount), 3000);
      }
      return throwError(() => new HttpErrorResponse({ status: 0 }));
    });
  /** Gives the record that is reported as made, "refused", "nothing" after a No, or "unknown". */
  const pay = async (amount: number, more?: Partial<Change<string, string[]>>): Promise<string> => {
    const end = lastValueFrom(
      once.make(topUp(amount, more), () => order(amount)),
      { defaultValue: { isSuccess: true, data: 'nothing' } },
    ).then(
      ({ isSuccess, data }) => (isSuccess ? data : 'refused'),
      () => 'unknown',
    );
    await vi.advanceTimersByTimeAsync(10_000);
    return end;
  };

  it.each<[Fate, string]>([
    ['answered', 'new 1'],
    ['made', 'new 1'],
    ['made late', 'new 1'],
    ['not made', 'unknown'],
    ['unsent', 'unknown'],
    ['refused', 'refused'],
  ])('an order that is %s is reported as %s', async (how, told) => {
    fate = how;
    expect(await pay(100)).toBe(told);
  });

  it('takes nothing for its own when nobody could read what was there before', async () => {
    isListLost = true;
    fate = 'made';
    const end = pay(100);
    isListLost = false;
    expect(await end).toBe('unknown');
  });

  describe('after an order of 100 that nobody knows of', () => {
    const mayBe = 'payments.mayHaveBeenPaid';
    const has = 'payments.hasBeenPaid';
    const paidMeanwhile = () => book(100);
    const restart = () => (once = start());
    const otherUser = () => {
      user = 'b';
      signOuts++;
    };

    it.each<[string, () => unknown, number, boolean, string, string[]]>([
      ['the same again is asked about', () => 0, 100, false, 'nothing', [mayBe]],
      ['is made after a Yes', () => 0, 100, true, 'new 1', [mayBe]],
      ['the same was made by then, and answers for itself', paidMeanwhile, 100, false, 'new 1', [has]],
      ['another amount is never answered by it', paidMeanwhile, 50, false, 'nothing', [has]],
      ['is known after a new start', restart, 100, false, 'nothing', [mayBe]],
      ['is found after a new start', () => (restart(), paidMeanwhile()), 100, false, 'new 1', [has]],
      ['another user hears nothing', otherUser, 100, false, 'new 1', []],
      ['is over after an hour', () => vi.advanceTimersByTime(3_600_000), 100, false, 'new 1', []],
    ])('%s', async (_, meanwhile, amount, yes, told, questions) => {
      fate = 'not made';
      await pay(100);
      meanwhile();
      fate = 'answered';
      wantsAgain = yes;
      expect([await pay(amount), asked]).toEqual([told, questions]);
    });

    it('leaves the storage by itself', async () => {
      fate = 'not made';
      await pay(100);
      expect(localStorage).toHaveLength(1);
      vi.advanceTimersByTime(3_700_000);
      expect(localStorage).toHaveLength(0);
    });
  });

  it.each<Fate>(['unsent', 'refused', 'answered'])('asks nothing after one that was %s', async how => {
    fate = how;
    await pay(100);
    fate = 'answered';
    await pay(100);
    expect(asked).toEqual([]);
  });

  it('asks while the same is under way on another page', async () => {
    once.make(topUp(100), () => NEVER).subscribe();
    expect([await pay(100), asked]).toEqual(['nothing', ['payments.mayHaveBeenPaid']]);
  });

  it('still asks about what is under way after another one was made', async () => {
    once.make(topUp(100), () => NEVER).subscribe();
    wantsAgain = true;
    await pay(50);
    await pay(50);
    expect(asked).toHaveLength(2);
  });

  it('keeps what is known to be made, until the lists say so, and sells it only once', async () => {
    const fine = { isRepeatable: false, showsLate: true };
    expect(await pay(100, fine)).toBe('new 1');
    once = start();
    expect([memory.isMade('wallet'), await pay(100, fine), records.length]).toEqual([true, 'new 1', 2]);
  });

  describe('what can be moved, as a permit,', () => {
    const permit = {
      isRepeatable: false,
      showsLate: true,
      isGivenAway: (id: string) =>
        list().pipe(map(all => all.some(record => record.id === `${id} elsewhere`))),
    };
    const has = ['payments.hasBeenPaid'];

    it.each<[string, () => unknown, boolean, string, string[]]>([
      ['answers while it is still there', () => 0, false, 'new 1', []],
      [
        'is made anew once it has gone elsewhere',
        () => (records[1] = { id: 'new 1 elsewhere', amount: 0 }),
        false,
        'new 2',
        [],
      ],
      ["is asked about when it doesn't show", () => (records[1].amount = 0), false, 'nothing', has],
      ['is asked about when nobody can look', () => (isListLost = true), true, 'new 2', has],
    ])('%s', async (_, meanwhile, yes, told, questions) => {
      await pay(100, permit);
      meanwhile();
      wantsAgain = yes;
      expect([await pay(100, permit), asked]).toEqual([told, questions]);
    });
  });

  it('asks about one of two things after the other one was found', async () => {
    const fine = (thing: string) => ({
      things: [thing],
      choice: undefined,
      isRepeatable: false,
      showsLate: true,
      before: undefined,
    });
    const found = { ...fine('fine 1'), find: () => list().pipe(map(all => all[1]?.id)) };
    fate = 'not made';
    await pay(100, { ...fine('fine 2'), find: () => of(undefined) });
    await pay(100, found);
    book(100);
    await pay(100, { ...fine('fine 1'), things: ['fine 1', 'fine 2'] });
    await pay(100, { ...fine('fine 2'), find: () => of(undefined) });
    expect(asked).toEqual(['payments.mayHaveBeenPaid', 'payments.mayHaveBeenPaid']);
  });

  it.each<[string, number, (read: Subject<string[]>) => Partial<Change<string, string[]>>]>([
    ['what was there before', 100, read => ({ before: () => read })],
    [
      'whether an earlier one has moved',
      50,
      read => ({ isRepeatable: false, isGivenAway: () => read.pipe(map(() => false)) }),
    ],
  ])('sends and asks nothing for somebody who signs out while it reads %s', async (_, amount, more) => {
    await pay(100, { isRepeatable: false, showsLate: true });
    const read = new Subject<string[]>();
    const call = vi.fn(() => NEVER);
    once.make(topUp(amount, more(read)), call).subscribe();
    signOuts++;
    signedOut.next();
    read.next([]);
    await vi.advanceTimersByTimeAsync(10_000);
    expect([call.mock.calls, asked]).toEqual([[], []]);
  });

  it("doesn't take the record of an equal earlier one that was booked late", async () => {
    const late = { showsLate: true };
    const [first] = [await pay(100, late), records.pop()];
    fate = 'not made';
    const second = pay(100, late);
    records.push({ id: first, amount: 100 });
    expect(await second).toBe('unknown');
  });

  it('tells the next user nothing, and looks nothing up in his name', async () => {
    const answer = new Subject<never>();
    const heard = vi.fn();
    const read = vi.fn(() => of(undefined));
    once.make({ ...topUp(100), find: read }, () => answer).subscribe({ next: heard, error: heard });
    user = 'b';
    signOuts++;
    answer.error(new HttpErrorResponse({ status: 0 }));
    await vi.advanceTimersByTimeAsync(10_000);
    expect([heard, read].map(({ mock }) => mock.calls.length)).toEqual([0, 0]);
    user = 'a';
    await pay(100);
    expect(asked).toEqual(['payments.mayHaveBeenPaid']);
  });
});
