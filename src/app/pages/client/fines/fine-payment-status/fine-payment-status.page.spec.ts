/*
 * Checks what the result page makes of a payment reference and of the reply about the fine. The
 * fine service and the navigation are mocks, and the stepper carries what the payment page would
 * have handed over. `open` stores the fine and builds the page without a template, so the cases
 * look at its getters and at the calls it makes.
 */
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { NEVER, of, throwError } from 'rxjs';
import { Steps } from '@app/enum/steps.enum';
import type { Fine } from '@app/models/fine.model';
import { pageProviders } from '@app/pages/page-providers';
import { MessagesService } from '@app/services/core/messages.service';
import { StepperService } from '@app/services/core/stepper.service';
import { FineService } from '@app/services/fine.service';
import { FinePaymentStatusPage } from './fine-payment-status.page';

describe('the result of paying one fine', () => {
  const getByNumber = vi.fn();
  const navigation = { navigateBack: vi.fn(), pop: vi.fn(() => Promise.resolve(true)) };
  let stepper: StepperService;

  beforeEach(() => {
    vi.clearAllMocks();
    TestBed.configureTestingModule({
      providers: [
        ...pageProviders(),
        { provide: ActivatedRoute, useValue: { snapshot: { paramMap: convertToParamMap({ fineId: '7' }) } } },
        { provide: Router, useValue: { url: '/client/fines/fine/7/payment/status' } },
        { provide: NavController, useValue: navigation },
        { provide: MessagesService, useValue: { showApiError: vi.fn() } },
        { provide: FineService, useValue: { getByNumber } },
      ],
    });
    stepper = TestBed.inject(StepperService);
  });

  function open(fine: Partial<Fine>): FinePaymentStatusPage {
    // Comes before the constructor, because the page reads the stepper in its field initializers.
    stepper.set(Steps.FineDetails, fine);
    const page = TestBed.runInInjectionContext(() => new FinePaymentStatusPage());
    page.ngOnInit();
    return page;
  }

  const read = (data?: Partial<Fine>) => of({ isSuccess: true, data });
  const refused = of({ isSuccess: false, data: null });
  const lost = throwError(() => new Error());

  // With a reference the payment counts as done, whatever the reply. Without one the reply
  // decides: a read that has ended, even refused or lost, means failed unless the fine says it is
  // paid. With `NEVER` no read ends, so the result stays open.
  it.each([
    ['R1', 'unpaid', read({ id: 7, isPaid: false }), 'paid'],
    ['-', 'lost', lost, 'paid'],
    ['R1', 'on its way', NEVER, 'paid'],
    [undefined, 'paid', read({ id: 7, isPaid: true }), 'paid'],
    [undefined, 'unpaid', read({ id: 7, isPaid: false }), 'failed'],
    [undefined, 'refused', refused, 'failed'],
    [undefined, 'lost', lost, 'failed'],
    [undefined, 'not found', read(), 'failed'],
    [undefined, 'on its way', NEVER, undefined],
  ])('with the reference %s and a fine that is %s', (reference, _, reply, result) => {
    // Keeps the failing replies from filling the test output.
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    stepper.set(Steps.TransactionNumber, reference);
    getByNumber.mockReturnValue(reply);
    const page = open({ id: 7, isPaid: false });
    expect(page.isKnown ? (page.isPaid ? 'paid' : 'failed') : undefined).toBe(result);
    page.goBack();
    // `navigateBack` belongs to the paid case. A failed or open result goes back another way, so
    // no call may be seen here.
    expect(navigation.navigateBack.mock.calls).toEqual(result === 'paid' ? [['/client/fines']] : []);
  });

  it('tells of the fine that its address names, as the kind that was paid', () => {
    getByNumber.mockReturnValue(NEVER);
    // Fine 8 was stored but the address names 7, so nothing is shown of it, though it is paid.
    expect(open({ id: 8, isPaid: true }).fine).toBeUndefined();
    expect(getByNumber).toHaveBeenLastCalledWith('7', false);

    stepper.set(Steps.IsParkoraFine, 'true');
    expect(open({ pvtNum: '7' }).fine).toEqual({ pvtNum: '7' });
    expect(getByNumber).toHaveBeenLastCalledWith('7', true);
    // The flag was set for the opening before, and the page's constructor cleared it, so this one
    // asks for a toll fine again.
    open({ id: 7 });
    expect(getByNumber).toHaveBeenLastCalledWith('7', false);
  });
});
