import { HttpErrorResponse } from '@angular/common/http';
import {
  createEnvironmentInjector,
  ElementRef,
  EnvironmentInjector,
  runInInjectionContext,
} from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { defer, EMPTY, NEVER, of, Subject, throwError } from 'rxjs';
import type { ReplyEnvelope } from '@app/models/reply-envelope.model';
import { AuthenticationService } from '@app/services/core/authentication.service';
import { MessagesService } from '@app/services/core/messages.service';
import { BackEndCalls } from './back-end-calls';
import { markTold } from './told-failures';

type Reply = ReplyEnvelope<number>;

const success: Reply = { isSuccess: true, data: 7 };
const refusal: Reply = { isSuccess: false, data: 0, errors: [{ message: 'No.' }] };
const failure = (status: number) => new HttpErrorResponse({ status });

const owner = { busy: false, other: false };
let log: string[];
let isShown: boolean;
let signedOut: Subject<void>;
let calls: BackEndCalls;
let page: HTMLElement;

beforeEach(() => {
  log = [];
  isShown = true;
  owner.busy = false;
  signedOut = new Subject();
  page = document.createElement('div');
  page.className = 'ion-page';
  TestBed.configureTestingModule({
    providers: [
      {
        provide: MessagesService,
        useValue: {
          lastError: '',
          showApiError(text = '') {
            this.lastError = text;
            log.push(`told "${text}"`);
          },
          showErrorToast: () => log.push('told a failure'),
          closeToast: (text: string) => log.push(`closed "${text}"`),
        },
      },
      { provide: AuthenticationService, useValue: { signedOut } },
      { provide: ElementRef, useValue: new ElementRef(page) },
    ],
  });
  calls = TestBed.runInInjectionContext(() => new BackEndCalls(owner, () => isShown));
});

const ended = (how: string) => log.push(how);

describe('a read', () => {
  it.each([
    ['a success', of(success), ['used 7', 'done']],
    ['a refusal', of(refusal), ['told "No."', 'refused']],
    ['a refusal without a reason', of({ isSuccess: false, data: 0 }), ['told ""', 'refused']],
    ['a body that is no reply', of(null as unknown as Reply), ['told ""', 'refused']],
    ['a lost answer', throwError(() => failure(0)), ['told a failure', 'failed']],
    ['a failure that was told', throwError(() => markTold(failure(500))), ['failed']],
  ])('ends by %s', (_, call, expected) => {
    calls.load('key', call, data => log.push(`used ${data}`), { ended });
    expect(log).toEqual(expected);
  });

  it('gives way to a newer one under the same key', () => {
    const slow = new Subject<Reply>();
    calls.load('key', slow, () => log.push('old'), { ended });
    calls.load('key', of(success), () => log.push('new'), { ended });
    slow.next(success);
    expect(log).toEqual(['dropped', 'new', 'done']);
  });

  it('that has failed is asked again by a pull and at the next entry, until there are data', () => {
    const answers = [throwError(() => failure(0)), of(refusal), of(success)];
    const read = defer(() => answers.shift() ?? NEVER);
    vi.useFakeTimers();
    calls.load('key', read, () => log.push('used'), { isFailureShown: () => true, ended });
    for (const event of ['ionRefresh', 'ionViewWillEnter', 'ionViewWillEnter']) {
      page.dispatchEvent(new Event(event));
      vi.runAllTimers();
    }
    vi.useRealTimers();
    expect(log).toEqual(['failed', 'told "No."', 'refused', 'used', 'done']);
  });

  it('is asked again after the page was left in between, unless the page has done so', () => {
    const asked = vi.fn(() => NEVER);
    calls.load('unfinished', asked, () => undefined);
    calls.load('asked anew', asked, () => undefined);
    calls.load('finished', of(success), () => log.push('used'));
    calls.dropReads();
    calls.load('asked anew', asked, () => undefined);
    calls.resume();
    expect(asked).toHaveBeenCalledTimes(4);
    expect(log).toEqual(['used']);
  });
});

describe('a change', () => {
  const steps = {
    done: () => log.push('done step'),
    steer: () => log.push('steered'),
    ended: (how: string) => log.push(`${how}, ${owner.busy ? 'busy' : 'free'}`),
  };

  it.each([
    ['a success', of(success), ['done step', 'steered', 'done, busy']],
    ['a refusal', of(refusal), ['told "No."', 'refused, busy']],
    ['a lost answer', throwError(() => failure(0)), ['told a failure', 'failed, busy']],
    ['an error that was told', throwError(() => markTold(failure(500))), ['failed, busy']],
    ['a clear no by status', throwError(() => failure(400)), ['told a failure', 'failed, busy']],
    ['a user who says No', EMPTY, ['dropped, busy']],
  ])('ends by %s', (_, call, expected) => {
    expect(calls.send('busy', call, steps)).toBe(true);
    expect(log).toEqual(expected);
    expect(owner.busy).toBe(false);
  });

  it('is not sent twice', () => {
    const call = vi.fn(() => NEVER);
    expect([calls.send('busy', call), calls.send('busy', call)]).toEqual([true, false]);
    expect(call).toHaveBeenCalledTimes(1);
  });

  it('takes only its own failure away when it is tried again', async () => {
    const refusalOf = (message: string) => of({ ...refusal, errors: [{ message }] });
    calls.send('busy', refusalOf('Too little.'));
    await Promise.resolve();
    calls.send('other', refusalOf('Too late.'));
    await Promise.resolve();
    calls.send('busy', of(success));
    expect(log).toEqual(['told "Too little."', 'told "Too late."', 'closed "Too little."']);
  });

  it('runs on after the page was left, and can not be sent again before the next entry has steered', () => {
    const slow = new Subject<Reply>();
    calls.send('busy', slow, steps);
    calls.dropReads();
    isShown = false;
    slow.next(success);
    expect(log).toEqual(['done step', 'done, busy']);
    expect(calls.send('busy', of(success), steps)).toBe(false);
    isShown = true;
    page.dispatchEvent(new Event('ionViewDidEnter'));
    page.dispatchEvent(new Event('ionViewDidEnter'));
    expect(log.slice(2)).toEqual(['steered']);
    expect(owner.busy).toBe(false);
  });

  it('opens nothing for a widget that went with its page', () => {
    const widget = createEnvironmentInjector([], TestBed.inject(EnvironmentInjector));
    const slow = new Subject<Reply>();
    runInInjectionContext(widget, () => new BackEndCalls(owner)).send('busy', slow, steps);
    widget.destroy();
    slow.next(success);
    expect(log).toEqual(['done step', 'done, busy']);
  });

  it.each([success, refusal])('ends for the user who sent it with the sign-out', reply => {
    const slow = new Subject<Reply>();
    calls.send('busy', slow, steps);
    signedOut.next();
    const next = new Subject<Reply>();
    expect(calls.send('busy', next)).toBe(true);
    slow.next(reply);
    expect([log, owner.busy]).toEqual([['dropped, busy'], true]);
  });

  it('keeps the flag up after a success that can not be had twice', () => {
    calls.send('busy', of(success), { final: data => data === 7 });
    expect(owner.busy).toBe(true);
  });

  it.each([
    ['lowers the flag', false],
    ['keeps the flag of what can not be had twice', true],
  ])('%s although a step throws', (_, isFinal) => {
    vi.useFakeTimers();
    calls.send('busy', of(success), {
      final: () => isFinal,
      done: () => {
        throw new Error('a fault of the page');
      },
      ended,
    });
    expect(() => vi.runAllTimers()).toThrow('a fault of the page');
    vi.useRealTimers();
    expect(log).toEqual(['done']);
    expect(owner.busy).toBe(isFinal);
  });
});
