import { TestBed } from '@angular/core/testing';
import { EMPTY, Subject } from 'rxjs';
import { type BrowserEvent, InAppBrowser } from '@app/device/in-app-browser';
import { DevicePlatform } from '@app/device/platform';
import { WaitDialog } from '@app/device/screen';
import type { PaymentResult } from '@app/models/payment.model';
import { LogService } from './log.service';
import { NorvaneInAppBrowser } from './norvane-in-app-browser';

const payment = 'https://pay.example/card?secret=1';
const closeUrl = 'https://toll.example/payment-result';

describe('a visit to the payment gateway', () => {
  let events: Subject<BrowserEvent>;
  let address: string | undefined;
  let canShow: boolean;
  let window: { events: Subject<BrowserEvent>; show(): void; close(): void; address(): Promise<unknown> };
  let waits: boolean;
  let giveUp: AbortController;
  const shown = vi.fn();
  let logged: string[];
  let ending: Promise<PaymentResult | Error>;

  beforeEach(async () => {
    vi.useFakeTimers();
    localStorage.clear();
    events = new Subject();
    address = undefined;
    canShow = true;
    waits = false;
    giveUp = new AbortController();
    shown.mockClear();
    logged = [];
    window = {
      events,
      show: vi.fn(() => {
        if (!canShow) throw new Error('no window');
      }),
      // Closing reports an exit of its own.
      close: vi.fn(() => events.next({ type: 'exit', url: '' })),
      address: () => Promise.resolve(address),
    };
    const addLog = (error: { statusText: string }, ...details: unknown[]) => {
      logged.push(error.statusText);
      expect(JSON.stringify([error, details])).not.toContain('secret');
      return EMPTY;
    };
    TestBed.configureTestingModule({
      providers: [
        { provide: InAppBrowser, useValue: { open: () => window } },
        { provide: DevicePlatform, useValue: { isNative: true, ready: () => Promise.resolve() } },
        { provide: WaitDialog, useValue: { show: () => (waits = true), hide: () => (waits = false) } },
        { provide: LogService, useValue: { addLog } },
      ],
    });
  });
  afterEach(() => vi.useRealTimers());

  async function open(url = payment): Promise<void> {
    ending = TestBed.inject(NorvaneInAppBrowser)
      .open(url, closeUrl, { givenUp: giveUp.signal, shown })
      .catch((error: Error) => error);
    await vi.advanceTimersByTimeAsync(0);
  }
  const emit = (type: BrowserEvent['type'], url = payment) => events.next({ type, url });

  it.each<[string, () => void | Promise<unknown>, PaymentResult, string[]]>([
    ['the page arrives', () => emit('loadstart', `${closeUrl}?paymentCode=1`), { paymentCode: '1' }, []],
    [
      'the result page fails to load',
      () => emit('loaderror', `${closeUrl}?paymentCode=1`),
      { paymentCode: '1' },
      ['IAB_LOAD_ERROR'],
    ],
    [
      'only the address tells it',
      () => {
        address = `${closeUrl}?paymentCode=2`;
        return vi.advanceTimersByTimeAsync(400);
      },
      { paymentCode: '2' },
      [],
    ],
    ['the user closes the window', () => emit('exit'), { paymentCode: '3' }, ['IAB_EXIT_UNHANDLED']],
    [
      'nothing happens',
      () => vi.advanceTimersByTimeAsync(14 * 60_000 + 400),
      { paymentCode: '3' },
      ['IAB_TIMEOUT'],
    ],
  ])('ends once when %s', async (_, happen, result, logs) => {
    await open();
    await happen();
    emit('exit');
    expect([await ending, logged, waits]).toEqual([result, logs, false]);
    expect(window.close).toHaveBeenCalledTimes(1);
  });

  it('shows a page that never finishes loading, with nothing on top of it', async () => {
    await open();
    emit('loadstart');
    await vi.advanceTimersByTimeAsync(8900);
    expect([vi.mocked(window.show).mock.calls.length, shown.mock.calls.length]).toEqual([0, 0]);
    await vi.advanceTimersByTimeAsync(100);
    expect([vi.mocked(window.show).mock.calls.length, shown.mock.calls.length]).toEqual([1, 1]);
    expect(waits).toBe(false);
  });

  it.each(['before', 'after'])('closes a window unseen when the user gives up %s it opens', async when => {
    if (when === 'before') {
      giveUp.abort();
    }
    await open();
    giveUp.abort();
    emit('loadstop');
    expect([await ending, vi.mocked(window.show).mock.calls]).toEqual([expect.any(Error), []]);
    expect(window.close).toHaveBeenCalledTimes(1);
  });

  it('takes the wait dialog away from a later page that never finishes loading', async () => {
    await open();
    emit('loadstop');
    await vi.advanceTimersByTimeAsync(20_000);
    emit('loadstart');
    await vi.advanceTimersByTimeAsync(1000);
    expect(waits).toBe(true);
    await vi.advanceTimersByTimeAsync(8000);
    expect(waits).toBe(false);
  });

  it('tries again to show the window, and fails when nobody could see it', async () => {
    await open();
    canShow = false;
    emit('loadstop');
    await vi.advanceTimersByTimeAsync(9000);
    expect(await ending).toBeInstanceOf(Error);
    expect(logged).toEqual(['IAB_SHOW_FAILED', 'IAB_SHOW_FAILED']);
    expect(window.close).toHaveBeenCalled();
  });

  it.each(['', 'javascript:alert(1)', 'ftp://pay.example/'])('opens no page at "%s"', async url => {
    await open(url);
    expect([await ending, logged]).toEqual([expect.any(Error), ['IAB_EXCEPTION']]);
  });

  it.each([
    [5000, 10_000],
    ['20000', 20_000],
    [9e9, 1_800_000],
    [0, 840_000],
    ['soon', 840_000],
    [null, 840_000],
  ])('reads the time-out %s as %s', (stored, used) => {
    localStorage.setItem('PAYMENT_TIMEOUT', JSON.stringify(stored));
    const browser = TestBed.inject(NorvaneInAppBrowser);
    browser.applyTimeoutFromStorage();
    expect(browser.pollTimeoutMs).toBe(used);
  });
});
