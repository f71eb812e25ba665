import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { EMPTY, lastValueFrom, NEVER, type Observable, of, Subject, throwError } from 'rxjs';
import type { PaymentCheckout, PaymentResult, Purchase } from '@app/models/payment.model';
import type { ReplyEnvelope } from '@app/models/reply-envelope.model';
import { AuthenticationService } from './authentication.service';
import { LogService } from './log.service';
import { MessagesService } from './messages.service';
import { NorvaneInAppBrowser } from './norvane-in-app-browser';
import { OnceService } from './once.service';
import { type PaymentHooks, type PaymentOutcome, PaymentRunner, paysOnce } from './payment-runner.service';

describe('a payment', () => {
  const checkout: ReplyEnvelope<PaymentCheckout> = {
    isSuccess: true,
    data: { postURL: 'https://pay.example/' },
  };
  const open = vi.fn<NorvaneInAppBrowser['open']>();
  const ask = vi.fn<(title: string, question: string) => Promise<boolean>>();
  const signedOut = new Subject<void>();
  const uncover = vi.fn();
  const showWait = vi.fn((_text: string, _giveUp: () => void) => uncover);
  let runner: PaymentRunner;
  let isShown: boolean;
  /** What the app tells and asks, and what the page and the caller hear, in order. */
  let heard: unknown[];

  const fine = (find?: Purchase['find'], ...things: string[]): Purchase => ({
    things: things.length ? things : ['fine 1'],
    showsLate: true,
    find,
  });
  const isOpen = () => of(undefined);
  const isPaid = () => of({ paymentReferenceNumber: 'R7' });
  const isUnreadable = () => throwError(() => new Error('offline'));

  beforeEach(() => {
    localStorage.clear();
    isShown = true;
    heard = [];
    open.mockReset();
    ask.mockReset();
    const tell = (text: string) => heard.push(text);
    TestBed.configureTestingModule({
      providers: [
        { provide: NorvaneInAppBrowser, useValue: { open } },
        {
          provide: MessagesService,
          useValue: {
            showErrorToast: tell,
            showSuccessToast: tell,
            showAlert: tell,
            confirmRepeat: ask,
            showWait,
          },
        },
        {
          provide: AuthenticationService,
          useValue: { signedOut, signOuts: 0, getUsername: () => 'a' },
        },
        { provide: LogService, useValue: { addLog: (text: string) => (tell(text), EMPTY) } },
      ],
    });
    runner = TestBed.inject(PaymentRunner);
    ask.mockImplementation(async (_, question) => (heard.push(question), true));
  });

  const hooks: PaymentHooks = {
    isShown: () => isShown,
    settled: ({ how, reference }) => heard.push(reference ? `${how} ${reference}` : how),
    steer: ({ how }) => heard.push(`result: ${how}`),
  };

  async function hear(payment: Observable<ReplyEnvelope<PaymentOutcome>>): Promise<unknown[]> {
    heard = [];
    await new Promise<void>((complete, error) =>
      payment.subscribe({
        next: ({ isSuccess, data }) => isSuccess && paysOnce.final(data) && heard.push('for good'),
        complete,
        error,
      }),
    );
    return heard;
  }
  const payByCard = (purchase = fine(), reply = of(checkout)) =>
    hear(runner.payByCard(purchase, reply, 'https://toll.example/', hooks));

  it.each<[PaymentResult, Purchase['find'], unknown[]]>([
    [
      { paymentCode: '1', paymentReferenceNumber: 'a+b==', txnRef: 'T' },
      isOpen,
      ['paid a+b==', 'result: paid', 'for good'],
    ],
    [
      { paymentCode: '1', paymentReferenceNumber: '', txnRef: 'T' },
      isOpen,
      ['paid T', 'result: paid', 'for good'],
    ],
    [{ paymentCode: '1' }, isOpen, ['paid -', 'result: paid', 'for good']],
    [{ paymentCode: '2' }, isPaid, ['failed', 'result: failed']],
    [{}, isOpen, ['failed', 'result: failed']],
    [{ paymentCode: '' }, isOpen, ['failed', 'result: failed']],
    [{ paymentCode: '11', txnRef: 'T' }, isOpen, ['Unknown payment code: 11', 'failed', 'result: failed']],
    [{}, isPaid, ['paid R7', 'result: paid', 'for good']],
    [{ paymentCode: '3' }, isPaid, ['paid R7', 'result: paid', 'for good']],
    [{ paymentCode: '3' }, isOpen, ['unknown', 'payments.unconfirmedTitle']],
    [{ paymentCode: '3' }, isUnreadable, ['unknown', 'payments.unconfirmedTitle']],
    [{ paymentCode: '3' }, undefined, ['unknown', 'payments.unconfirmedTitle']],
  ])('by card ends with %j', async (result, find, expected) => {
    open.mockResolvedValue(result);
    expect(await payByCard(fine(find))).toEqual(expected);
  });

  it.each<[string, Observable<ReplyEnvelope<PaymentResult>>, Purchase['find'], unknown[]]>([
    [
      'a reference',
      of({ isSuccess: true, data: { paymentReferenceNumber: 'W1' } }),
      isOpen,
      ['paid W1', 'result: paid', 'for good'],
    ],
    ['a refusal', of({ isSuccess: false, data: {} }), isPaid, ['refused']],
    [
      'no answer, though paid',
      throwError(() => new HttpErrorResponse({ status: 500 })),
      isPaid,
      ['paid R7', 'result: paid', 'for good'],
    ],
    [
      'no answer',
      throwError(() => new HttpErrorResponse({ status: 500 })),
      isOpen,
      ['unknown', 'payments.unconfirmedTitle'],
    ],
  ])('from a wallet ends with %s', async (_, reply, find, expected) => {
    expect(await hear(runner.payAtOnce(fine(find), reply, hooks))).toEqual(expected);
  });

  it('tells a failure in a toast when the user is elsewhere, and opens the result of a success', async () => {
    const leaveAnd = (paymentCode: string) => async () => ((isShown = false), { paymentCode });
    open.mockImplementationOnce(leaveAnd('2')).mockImplementationOnce(leaveAnd('1'));
    expect(await payByCard()).toEqual(['failed', 'payments.paymentFailed']);
    isShown = true;
    expect(await payByCard()).toEqual(['paid -', 'result: paid', 'for good']);
  });

  describe('after one that nobody has confirmed', () => {
    const paidNext = ['paid N', 'result: paid', 'for good'];

    it.each<[string, Purchase['find'], Partial<Purchase>, boolean, unknown[]]>([
      ['is made after a Yes', isOpen, {}, true, ['payments.mayHaveBeenPaid', ...paidNext]],
      ['is not made after a No', isOpen, {}, false, ['payments.mayHaveBeenPaid']],
      ['is asked about when nobody can look', isUnreadable, {}, false, ['payments.mayHaveBeenPaid']],
      [
        'is the first one when that was booked late',
        isPaid,
        {},
        true,
        ['paid R7', 'result: paid', 'for good'],
      ],
      [
        'may be wanted again on purpose',
        isPaid,
        { isRepeatable: true },
        true,
        ['payments.hasBeenPaid', ...paidNext],
      ],
      // Whoever pays for several things reads first which of them are paid.
      ['is made at once for what else is wanted', isPaid, { things: ['fine 1', 'fine 2'] }, false, paidNext],
      ['is made at once for something else', isOpen, { things: ['fine 2'] }, false, paidNext],
    ])('%s', async (_, findLater, other, yes, expected) => {
      const find = vi.fn(findLater).mockImplementationOnce(isOpen);
      open.mockResolvedValueOnce({ paymentCode: '3' }).mockResolvedValue({ paymentCode: '1', txnRef: 'N' });
      await payByCard(fine(find));
      ask.mockImplementation(async (_title, question) => (heard.push(question), yes));
      expect(await payByCard({ ...fine(isOpen), ...other })).toEqual(expected);
    });

    it.each([{}, { paymentCode: '11' }])('is asked about when the gateway returned %j', async result => {
      open.mockResolvedValue(result);
      await payByCard();
      expect((await payByCard())[0]).toBe('payments.mayHaveBeenPaid');
    });

    it('is asked about while it is still under way elsewhere', async () => {
      open.mockResolvedValue({ paymentCode: '2' });
      runner.payAtOnce(fine(isOpen), NEVER, hooks).subscribe();
      ask.mockImplementationOnce(async () => false);
      expect(await payByCard()).toEqual([]);
      expect((await payByCard())[0]).toBe('payments.mayHaveBeenPaid');
    });

    it('is asked about when the phone has ended the app before the outcome was known', async () => {
      open.mockReturnValue(new Promise(() => undefined));
      runner.payByCard(fine(isOpen), of(checkout), '', hooks).subscribe();
      const nextRun = TestBed.runInInjectionContext(() => new OnceService());
      await lastValueFrom(
        nextRun.unlessMade(fine(isOpen), () => EMPTY),
        { defaultValue: undefined },
      );
      expect(heard).toEqual(['payments.mayHaveBeenPaid']);
    });

    it('is still asked about when a card was refused in between', async () => {
      open.mockResolvedValueOnce({ paymentCode: '3' }).mockResolvedValue({ paymentCode: '2' });
      await payByCard();
      await payByCard();
      expect((await payByCard())[0]).toBe('payments.mayHaveBeenPaid');
    });
  });

  it('keeps its result from the next user', async () => {
    const authentication = TestBed.inject(AuthenticationService);
    open.mockImplementation(async () => (authentication.signOuts++, { paymentCode: '1' }));
    expect(await payByCard()).toEqual([]);
  });

  it('can be given up until the gateway shows, and not afterwards', async () => {
    open.mockReturnValueOnce(new Promise(() => undefined));
    const waiting = payByCard();
    showWait.mock.lastCall?.[1]();
    expect([await waiting, open.mock.lastCall?.[2].givenUp.aborted]).toEqual([[], true]);

    open.mockImplementationOnce(async (_url, _closeUrl, { shown }) => {
      shown();
      showWait.mock.lastCall?.[1]();
      return { paymentCode: '1' };
    });
    expect(await payByCard()).toEqual(['paid -', 'result: paid', 'for good']);
    expect(uncover).toHaveBeenCalled();
  });

  it('opens no gateway for somebody who left before the checkout had an answer', async () => {
    isShown = false;
    expect([await payByCard(), open.mock.calls]).toEqual([[], []]);
  });

  it('says when the gateway cannot be opened', async () => {
    open.mockRejectedValue(new Error());
    expect(await payByCard()).toEqual(['errors.fyndoNotAvailable']);
  });

  it('sends no checkout while another payment is at the gateway, and the next one afterwards', async () => {
    open.mockReturnValueOnce(new Promise(() => undefined)).mockResolvedValue({ paymentCode: '2' });
    const first = runner.payByCard(fine(), of(checkout), '', hooks).subscribe();
    expect(await payByCard(fine(isOpen, 'fine 2'), NEVER)).toEqual([]);
    first.unsubscribe();
    expect(await payByCard()).toEqual(['failed', 'result: failed']);
  });

  it('lets a checkout without an answer hold nobody back', async () => {
    vi.useFakeTimers();
    open.mockResolvedValue({ paymentCode: '2' });
    const failed = vi.fn();
    runner.payByCard(fine(), NEVER, '', hooks).subscribe({ error: failed });
    expect(await payByCard()).toEqual(['failed', 'result: failed']);
    vi.advanceTimersByTime(60_000);
    expect(failed).toHaveBeenCalled();
    vi.useRealTimers();
  });
});
