import { HttpErrorResponse } from '@angular/common/http';
import { catchError, defaultIfEmpty, defer, map, type Observable, of, take } from 'rxjs';
import type { ReplyEnvelope } from '@app/models/reply-envelope.model';
import type { MessagesService } from '@app/services/core/messages.service';
import { firstError } from '@app/utilities/replies';
import { isTold } from './told-failures';

export type Call<T> = Observable<ReplyEnvelope<T>> | (() => Observable<ReplyEnvelope<T>>);

/** "dropped": the call ended without a reply, because the page was left, or the user said No or has signed out. */
export type Outcome<T> =
  | { how: 'done' | 'refused'; reply: ReplyEnvelope<T> }
  | { how: 'failed'; failure: unknown }
  | { how: 'dropped' };

/** "kept": a reading anew was in vain, and what an earlier one gave stands there as before. */
export type End = Outcome<unknown>['how'] | 'kept';

export interface CallSteps<T> {
  /** In place of the toast with the back end's message. */
  refused?(reply: ReplyEnvelope<T>): void;
  /** Once for each try, however it ends. */
  ended?(how: End): void;
}

export function start<T>(call: Call<T>): Observable<ReplyEnvelope<T>> {
  return defer(() => (typeof call === 'function' ? call() : call));
}

/** Always gives one outcome and never fails. */
export function outcomeOf<T>(replies: Observable<ReplyEnvelope<T>>): Observable<Outcome<T>> {
  return replies.pipe(
    take(1),
    // Without the envelope, a body says nothing that counts as a success.
    map((reply): Outcome<T> => ({ how: reply?.isSuccess ? 'done' : 'refused', reply })),
    catchError((failure: unknown) => {
      if (!(failure instanceof HttpErrorResponse) && !isTold(failure)) {
        console.error(failure);
      }
      return of<Outcome<T>>({ how: 'failed', failure });
    }),
    defaultIfEmpty<Outcome<T>, Outcome<T>>({ how: 'dropped' }),
  );
}

export function tellRefusal<T>(
  messages: MessagesService,
  reply: ReplyEnvelope<T>,
  { refused }: CallSteps<T>,
): void {
  if (refused) {
    refused(reply);
  } else {
    void messages.showApiError(firstError(reply));
  }
}

/** What `app-list-state` shows in place of records, or of a single one. */
export type ListState = 'none' | 'loading' | 'failed' | 'loaded';

/** After a read, of a single record, too: `ended: how => (this.state = stateAfter(how))`. */
export function stateAfter(how: End): ListState {
  return how === 'done' || how === 'kept' ? 'loaded' : how === 'dropped' ? 'none' : 'failed';
}
