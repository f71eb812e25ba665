import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { FormGroup } from '@angular/forms';
import { throwError } from 'rxjs';
import { pageProviders } from '@app/pages/page-providers';
import { markUnsent } from '@app/services/calls/lost-answers';
import { MessagesService } from '@app/services/core/messages.service';
import { FirstSignIn } from './first-sign-in';

it.each([
  ['had no network', markUnsent(new HttpErrorResponse({ status: 0 })), false],
  ['was refused', new HttpErrorResponse({ status: 400 }), false],
  ['got no answer', new HttpErrorResponse({ status: 0 }), true],
  ['got an answer that nobody can read', new HttpErrorResponse({ status: 200 }), true],
])('after a request for a new account that %s, the form is locked: %s', (_, failure, isLocked) => {
  TestBed.configureTestingModule({
    providers: [...pageProviders(), { provide: MessagesService, useValue: { showErrorToast: vi.fn() } }],
  });
  const form = new FormGroup({});
  const firstSignIn = TestBed.runInInjectionContext(() => new FirstSignIn({ form }));
  firstSignIn.start('me', 'pw', () => throwError(() => failure)).subscribe({ error: () => undefined });
  expect(form.disabled).toBe(isLocked);
});
