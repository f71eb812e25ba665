import { TestBed } from '@angular/core/testing';
import { EMPTY, NEVER, of, throwError } from 'rxjs';
import type { PaymentCheckout, PaymentResult } from '@app/models/payment.model';
import type { ReplyEnvelope } from '@app/models/reply-envelope.model';
import { LogService } from './log.service';
import { MessagesService } from './messages.service';
import { NorvaneInAppBrowser } from './norvane-in-app-browser';
import { type PaymentHooks, type PaymentOutcome, PaymentRunner, paysOnce } from './payment-runner.service';

describe('a card payment', () => {
  const checkout: ReplyEnvelope<PaymentCheckout> = {
    isSuccess: true,
    data: { postURL: 'https://pay.example/' },
  };
  const open = vi.fn<NorvaneInAppBrowser['open']>();
  let runner: PaymentRunner;
  let isShown: boolean;
  let told: string[];

  beforeEach(() => {
    isShown = true;
    told = [];
    const tell = (text: string) => told.push(text);
    TestBed.configureTestingModule({
      providers: [
        { provide: NorvaneInAppBrowser, useValue: { open } },
        { provide: MessagesService, useValue: { showErrorToast: tell, showSuccessToast: tell } },
        { provide: LogService, useValue: { addLog: (text: string) => (tell(text), EMPTY) } },
      ],
    });
    runner = TestBed.inject(PaymentRunner);
  });

  /** Everything that the hooks and the caller hear, in order. */
  async function pay(reply = of(checkout), hooks: Partial<PaymentHooks> = {}): Promise<unknown[]> {
    const heard: unknown[] = [];
    const tell = (what: string) => (outcome: PaymentOutcome) => heard.push(`${what} ${outcome.how}`);
    await new Promise<void>(resolve =>
      runner
        .payByCard(reply, 'https://toll.example/', {
          isShown: () => isShown,
          settled: tell('settled'),
          steer: tell('steer'),
          recheck: () => (heard.push('recheck'), throwError(() => new Error('offline'))),
          ...hooks,
        })
        .subscribe({
          next: ({ isSuccess, data }) => heard.push(isSuccess ? { again: !paysOnce.final(data) } : 'refused'),
          complete: resolve,
        }),
    );
    return heard;
  }

  it.each<[PaymentResult, unknown[], string[]]>([
    [{ paymentCode: '1' }, ['settled paid', 'steer paid', { again: false }], []],
    [{ paymentCode: '2' }, ['settled failed', 'steer failed', { again: true }], []],
    [{ paymentCode: '3' }, ['settled unknown', 'recheck', { again: true }], []],
    [{}, ['settled failed', 'steer failed', { again: true }], []],
    [{ paymentCode: '' }, ['settled failed', 'steer failed', { again: true }], []],
    [
      { paymentCode: '11', txnRef: 'T' },
      ['settled failed', 'steer failed', { again: true }],
      ['Unknown payment code: 11'],
    ],
  ])('judges %j', async (result, heard, texts) => {
    open.mockResolvedValue(result);
    expect([await pay(), told]).toEqual([heard, texts]);
  });

  it.each<[PaymentResult, string]>([
    [{ paymentCode: '1', paymentReferenceNumber: 'a+b==', txnRef: 'T' }, 'a+b=='],
    [{ paymentCode: '1', paymentReferenceNumber: '', txnRef: 'T' }, 'T'],
    [{ paymentCode: '1' }, '-'],
  ])('finds a reference in %j', async (result, reference) => {
    open.mockResolvedValue(result);
    const settled = vi.fn();
    await pay(undefined, { settled });
    expect(settled).toHaveBeenCalledWith({ how: 'paid', reference, result });
  });

  it('tells the outcome in a toast when the user is elsewhere', async () => {
    open.mockImplementation(async () => {
      isShown = false;
      return { paymentCode: '1' };
    });
    expect([await pay(), told]).toEqual([['settled paid', { again: false }], ['payments.paymentSucceed']]);
  });

  it('opens no gateway for somebody who left before the checkout had an answer', async () => {
    open.mockClear();
    isShown = false;
    expect([await pay(), open.mock.calls]).toEqual([[], []]);
  });

  it('hands a refused checkout on and says when the gateway cannot be opened', async () => {
    open.mockRejectedValue(new Error());
    expect(await pay(of({ isSuccess: false, data: {} }))).toEqual(['refused']);
    expect([await pay(), told]).toEqual([[], ['errors.fyndoNotAvailable']]);
  });

  it('sends no checkout while another payment is at the gateway, and the next one afterwards', async () => {
    open.mockReturnValueOnce(new Promise(() => undefined)).mockResolvedValue({ paymentCode: '2' });
    const first = runner.payByCard(of(checkout), '', { isShown: () => true }).subscribe();
    expect(await pay(NEVER)).toEqual([]);
    first.unsubscribe();
    expect(await pay()).toHaveLength(3);
  });

  it('lets a checkout without an answer hold nobody back', async () => {
    vi.useFakeTimers();
    open.mockResolvedValue({ paymentCode: '2' });
    const failed = vi.fn();
    runner.payByCard(NEVER, '', { isShown: () => false }).subscribe({ error: failed });
    expect(await pay()).toHaveLength(3);
    vi.advanceTimersByTime(60_000);
    expect(failed).toHaveBeenCalled();
    vi.useRealTimers();
  });
});
