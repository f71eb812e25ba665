import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { defer, of, throwError } from 'rxjs';
import { Steps } from '@app/enum/steps.enum';
import type { PermitRequest } from '@app/models/permit.model';
import { pageProviders } from '@app/pages/page-providers';
import { LogService } from '@app/services/core/log.service';
import { MessagesService } from '@app/services/core/messages.service';
import { NorvaneInAppBrowser } from '@app/services/core/norvane-in-app-browser';
import { StepperService } from '@app/services/core/stepper.service';
import { ContentService } from '@app/services/content.service';
import { FineService } from '@app/services/fine.service';
import { ParkoraService } from '@app/services/parkora.service';
import { PaymentService } from '@app/services/payment.service';
import { VehicleService } from '@app/services/vehicle.service';
import { ReviewPermitDetailsPage } from './review-permit-details.page';

type Answer = 'succeeds' | 'is refused' | 'gets lost';

describe('Confirm, tapped until the permit is there', () => {
  let sent: string[];
  let request: PermitRequest | undefined;
  /** What becomes of the first calls; all others succeed. */
  let answers: Record<string, Answer[]>;
  let codes: string[];
  /** When it has changed since the period was chosen. */
  let feeNow: number | undefined;
  const others = [
    { permitNum: 'PK8', utilityBillNo: '1010101', endDT: '2026-06-09T19:59:59Z' },
    { permitNum: 'PK9', utilityBillNo: null, endDT: '2026-06-09T20:00:00Z' },
    { permitNum: 'PK6', utilityBillNo: null, endDT: '2026-06-09T19:59:59Z' },
  ];

  const call = (name: string, data: unknown) =>
    defer(() => {
      sent.push(name);
      const answer = answers[name]?.shift() ?? 'succeeds';
      return answer === 'gets lost'
        ? throwError(() => new HttpErrorResponse({ status: 500 }))
        : of({ isSuccess: answer === 'succeeds', data: answer === 'succeeds' ? data : undefined });
    });

  function open(fee: number, permits: object[]): ReviewPermitDetailsPage {
    const address = '/client/issue-limited-term-permit/permit-details/review-permit-details';
    TestBed.configureTestingModule({
      providers: [
        ...pageProviders(),
        { provide: ActivatedRoute, useValue: {} },
        { provide: Router, useValue: { url: address, navigate: vi.fn() } },
        {
          provide: MessagesService,
          useValue: {
            showAlert: vi.fn(),
            showApiError: vi.fn(),
            showErrorToast: vi.fn(),
            showWait: () => vi.fn(),
            confirmRepeat: async () => true,
          },
        },
        {
          provide: NorvaneInAppBrowser,
          useValue: { open: async () => ({ paymentCode: codes.shift() ?? '1' }) },
        },
        {
          provide: ParkoraService,
          useValue: {
            createPermit: (body: PermitRequest) => {
              request = body;
              return call('create', { permitNumber: 'PK1', tempId: 7 });
            },
            payByCredit: () => call('pay', { postURL: 'https://pay.example/' }),
            searchPermits: () => call('look', { items: sent.includes('create') ? permits : others }),
            validatePermit: () =>
              of({ isSuccess: true, data: { permitCharges: [{ duration: 1, charges: feeNow ?? fee }] } }),
          },
        },
        ...[NavController, LogService, ContentService, FineService, PaymentService, VehicleService].map(
          provide => ({ provide, useValue: {} }),
        ),
      ],
    });
    const stepper = TestBed.inject(StepperService);
    stepper.set(Steps.IsSeasonalPermit, true);
    stepper.set(Steps.IssueParkoraPermitVehicle, { id: 3, ownerId: 4 });
    stepper.set(Steps.PermitDuration, {
      permitType: 'Seasonal',
      permitDuration: 1,
      permitCharges: fee,
      ruleId: 0,
      issuedDate: '2026-05-10T08:00:00Z',
      permitStartDate: '2026-05-10T08:00:00Z',
      permitExpiryDate: '2026-06-09T08:00:00Z',
    });
    return TestBed.runInInjectionContext(() => new ReviewPermitDetailsPage());
  }

  beforeEach(() => {
    localStorage.clear();
    sent = [];
    answers = {};
    codes = [];
    feeNow = undefined;
  });

  /** Once more after the success: nothing must follow. */
  async function confirm(page: ReviewPermitDetailsPage, times: number): Promise<void> {
    page.isAcceptTermsAndConditions = true;
    for (let time = 0; time <= times; time++) {
      page.confirm(page.choices!);
      await vi.waitFor(() => expect(page.isBusy).toBe(false));
    }
  }

  it.each<[string, Record<string, Answer[]>, string[], string]>([
    ['all goes well', {}, [], 'create pay look'],
    ['the creation gets no answer', { create: ['gets lost'] }, [], 'create | create pay look'],
    ['the checkout gets no answer', { pay: ['gets lost'] }, [], 'create pay | pay look'],
    ['the checkout is refused', { pay: ['is refused'] }, [], 'create pay | create pay look'],
    ['the card is refused', {}, ['2'], 'create pay look | pay look'],
    ['the window is closed', {}, ['3'], 'create pay look look | look pay look'],
  ])('when %s', async (_, fates, results, expected) => {
    answers = fates;
    codes = results;
    await confirm(open(250, []), expected.split('|').length);
    expect(sent.join(' ')).toBe(expected.replace(' |', ''));
  });

  it('looks for a free permit whose answer got lost, before it asks for another one', async () => {
    answers = { create: ['gets lost'], look: ['succeeds', 'gets lost'] };
    const page = open(0, [
      ...others,
      { permitNum: 'PK7', utilityBillNo: null, endDT: '2026-06-09T19:59:59Z' },
    ]);
    await confirm(page, 2);
    expect(sent.join(' ')).toBe('look create look look');
    expect(TestBed.inject(StepperService).get(Steps.PermitNumber)).toBe('PK7');
  });

  it('charges nothing else than the fee on screen', async () => {
    const page = open(250, []);
    feeNow = 0;
    await confirm(page, 0);
    expect([sent, page.totalCharges]).toEqual([[], 0]);
    await confirm(page, 0);
    expect(sent).toEqual(['look', 'create']);
  });

  it('sends a limited-term permit without a home, and its days as the phone shows them', async () => {
    await confirm(open(250, []), 1);
    const { contact, extraData, attachments } = JSON.parse(JSON.stringify(request));
    expect(contact.cutAddress).toEqual({
      lezanaNumber: null,
      cpmsPermits: {
        issuedDate: '05/10/2026',
        permitStartDate: '05/10/2026',
        permitExpiryDate: '06/09/2026',
        permitType: 'Seasonal',
        ruleId: 0,
        permitCharges: '250',
        permitDuration: '1',
      },
    });
    expect(extraData).toMatchObject({ permitHolderType: '', vehicleId: 3, ownerId: 4 });
    expect(attachments).toEqual([]);
  });
});
