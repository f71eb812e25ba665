/*
 * Tests how the profile page deals with changes whose answers come, fail, get lost or come late.
 * The real services run over a stubbed ApiHelperService: each reading of the profile calls the
 * test's read function anew, and each post gets the one answer that the test has chosen. Questions
 * to the user are answered with yes at once.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, Router } from '@angular/router';
import { defer, NEVER, type Observable, of, Subject, throwError } from 'rxjs';
import type { ReplyEnvelope } from '@app/models/reply-envelope.model';
import { pageProviders } from '@app/pages/page-providers';
import { ApiHelperService } from '@app/services/core/api-helper.service';
import { LanguageService } from '@app/services/core/language.service';
import { MessagesService } from '@app/services/core/messages.service';
import { LookupService } from '@app/services/lookup.service';
import { ProfilePage } from './profile.page';

const done: Observable<ReplyEnvelope> = of({ isSuccess: true, data: null });
/**
 * Status 0 is what Angular reports when no answer came, which leaves open whether the back end
 * made the change.
 */
const lost = throwError(() => new HttpErrorResponse({ status: 0 }));

function open(answer: Observable<ReplyEnvelope>, read: () => unknown, language: object = {}): ProfilePage {
  localStorage.clear();
  TestBed.configureTestingModule({
    providers: [
      ...pageProviders(),
      { provide: Router, useValue: {} },
      { provide: ActivatedRoute, useValue: {} },
      { provide: LanguageService, useValue: language },
      { provide: LookupService, useValue: { getAllByCode: () => NEVER } },
      {
        provide: ApiHelperService,
        useValue: {
          getInterceptorHeaders: () => undefined,
          // Deferred, so that read() runs for each subscription and can return a newer state every
          // time. Other addresses stay without an answer.
          get: (address: string) =>
            address.endsWith('/profile') ? defer(() => of({ isSuccess: true, data: read() })) : NEVER,
          post: () => answer,
        },
      },
      {
        provide: MessagesService,
        useValue: {
          afterYes: (_title: string, _question: string, call: () => unknown) => call(),
          showSuccessToast: vi.fn(),
          showErrorToast: vi.fn(),
          showApiError: vi.fn(),
        },
      },
    ],
  });
  const page = TestBed.runInInjectionContext(() => new ProfilePage());
  page.ionViewWillEnter();
  return page;
}

describe('a mobile number that is deleted', () => {
  const [first, second] = ['971-501234567', '971-507654321'];

  it.each([
    ['is gone', done, [first, second], [second], true],
    [
      'stays when the back end refuses',
      of({ isSuccess: false, data: null }),
      [first, second],
      [first, second],
      false,
    ],
    ['is gone when only the answer was lost', lost, [first, second], [second], true],
    ['stays when the request was lost', lost, [first, second], [first, second], false],
    ['is gone when it was the only one and the answer was lost', lost, [first], null, true],
    ['stays once when it was listed twice', done, [first, first], [first], true],
    ['stays once when it was listed twice and the answer was lost', lost, [first, first], [first], true],
  ])('%s', (_, answer, before, heldByThen, isTold) => {
    // The profile as held at each reading: the first on opening, the next after the deletion. A
    // lost answer costs one reading more, to find out what became of the change, hence the third
    // entry.
    const held = [before, heldByThen, heldByThen];
    // A null from the back end is to show as an empty list.
    const shown = heldByThen ?? [];
    const page = open(answer, () => ({ additionalMobileNumbers: held.shift() }));
    page.onDeleteMobileNumberClick(first);
    expect(page.userProfile?.additionalMobileNumbers).toEqual(shown);
    // Entering again reads the profile anew; the numbers must not jump back or lose a further
    // entry.
    page.ionViewWillEnter();
    expect(page.userProfile?.additionalMobileNumbers).toEqual(shown);
    // Number() turns true into one message and false into none.
    expect(TestBed.inject(MessagesService).showSuccessToast).toHaveBeenCalledTimes(Number(isTold));
    page.ionViewWillLeave();
  });
});

it('shows what a sync has brought before the profile is read anew', () => {
  // The sync brings the new address while any reading would still bring the old one, so the
  // expected value can only come from the answer itself.
  const synced = of({ isSuccess: true, data: { email: 'new@wayl.test' } });
  const page = open(synced, () => ({ email: 'old@wayl.test' }));
  page.syncProfile();
  expect(page.userProfile?.email).toBe('new@wayl.test');
  page.ionViewWillLeave();
});

it.each([
  ['by a new start', 'on the page', { restarted: 'ar' }],
  ['at once, and without one', 'elsewhere', { currentLanguage: 'ar' }],
])('the language changes %s for whoever is %s when the answer comes', (_, where, expected) => {
  // A Subject lets the test leave the page between the request and its answer.
  const answer = new Subject<ReplyEnvelope>();
  const language: Record<string, unknown> = {};
  // Notes the restart in the same object that stands in for the language service, so that one
  // comparison shows which of the two ways was taken and that the other was not.
  const changeLanguage = (code: string) => (language['restarted'] = code);
  const page = open(answer, () => ({}), Object.assign(language, { changeLanguage }));
  page.settings.patchValue({ language: 'ar' });
  page.saveProfileSettings('lang');
  if (where === 'elsewhere') {
    page.ionViewWillLeave();
  }
  answer.next({ isSuccess: true, data: null });
  expect(language).toEqual({ changeLanguage, ...expected });
});
