import { inject } from '@angular/core';
import type { FormGroup } from '@angular/forms';
import { catchError, defer, type Observable, switchMap, tap, throwError } from 'rxjs';
import type { ReplyEnvelope } from '@app/models/reply-envelope.model';
import { isAnswerLost, isRefusal } from '@app/services/calls/lost-answers';
import { isTold, markTold } from '@app/services/calls/told-failures';
import { AuthenticationService } from '@app/services/core/authentication.service';
import type { Grant } from '@app/services/core/grant';
import { MessagesService } from '@app/services/core/messages.service';
import { firstError } from '@app/utilities/replies';

export interface FirstSignInOptions {
  /** Locked while its password is set, or may be. */
  form: FormGroup;
  containerIds?: string[];
  /** As soon as the back end is known to have the password. */
  accepted?(): void;
}

/**
 * A request that gives an account its password, and then the sign-in with it. Such a request can't be sent twice: after
 * it a press only signs in.
 */
export class FirstSignIn {
  private readonly authentication = inject(AuthenticationService);
  private readonly messages = inject(MessagesService);
  /** Whether the back end has the password; "perhaps" when no answer came. */
  isSet: 'no' | 'perhaps' | 'yes' = 'no';

  constructor(private readonly options: FirstSignInOptions) {}

  /** The form counts only as long as it isn't locked. */
  get isReady(): boolean {
    return this.isSet !== 'no' || this.options.form.valid;
  }

  start(
    userName: string | undefined,
    password: string,
    submit: () => Observable<ReplyEnvelope<unknown>>,
  ): Observable<Grant> {
    const login = defer(() =>
      this.authentication.login(userName, encodeURIComponent(password), undefined, this.options.containerIds),
    );
    const both = defer(() => this.submit(submit)).pipe(switchMap(() => login));
    switch (this.isSet) {
      case 'yes':
        return login;
      case 'perhaps':
        return login.pipe(
          tap(() => this.settle('yes')),
          catchError(error => (isRefusal(error) ? both : throwError(() => error))),
        );
      case 'no':
        return both;
    }
  }

  private submit(submit: () => Observable<ReplyEnvelope<unknown>>): Observable<unknown> {
    return submit().pipe(
      tap({
        next: reply => {
          this.settle(reply.isSuccess ? 'yes' : 'no');
          if (!reply.isSuccess) {
            void this.messages.showApiError(firstError(reply));
            throw markTold(new Error('The new password was refused.'));
          }
        },
        error: error => {
          this.settle(isAnswerLost(error) ? 'perhaps' : 'no');
          // Nobody has tried to sign in yet: the words for that would mislead.
          if (!isTold(error)) {
            void this.messages.showErrorToast();
            markTold(error);
          }
        },
      }),
    );
  }

  private settle(isSet: 'no' | 'perhaps' | 'yes'): void {
    const { form, accepted } = this.options;
    this.isSet = isSet;
    if (isSet === 'yes') {
      accepted?.();
    }
    if (isSet === 'no') {
      form.enable();
    } else {
      form.disable();
    }
  }
}
