import { HttpErrorResponse } from '@angular/common/http';
import {
  catchError,
  defer,
  type Observable,
  of,
  switchMap,
  take,
  takeUntil,
  throwError,
  timeout,
  timer,
} from 'rxjs';
import type { ReplyEnvelope } from '@app/models/reply-envelope.model';
import { succeeded } from '@app/utilities/replies';
import { markUntold } from './told-failures';

// The back end may still be at work when the first look is answered.
const looksAfterMs = [0, 2000, 4000];
const longestLookMs = 30_000;
const unsent = new WeakSet<object>();

/** Marks the failure of a request that can't have left the phone. */
export function markUnsent<T extends object>(failure: T): T {
  unsent.add(failure);
  return failure;
}

/**
 * For what goes before a change, such as reading its price: without an answer to that, nothing was made. It ends with the
 * sign-out, and the change with it: nobody wants that any more, and it would be sent in the next user's name.
 */
export function beforeSending<T>(signedOut: Observable<unknown>) {
  return (read: Observable<T>): Observable<T> =>
    read.pipe(
      takeUntil(signedOut),
      catchError((failure: object) => throwError(() => markUnsent(failure))),
    );
}

export function isUnsent(failure: unknown): boolean {
  return typeof failure === 'object' && !!failure && unsent.has(failure);
}

/** Neither a reply nor a clear refusal came: the change may have been made all the same. */
export function isAnswerLost(failure: unknown): boolean {
  return !isUnsent(failure) && !isRefusal(failure);
}

/** A sign-in is refused by its status, not by a reply. */
export function isRefusal(failure: unknown): boolean {
  return failure instanceof HttpErrorResponse && failure.status >= 400 && failure.status < 500;
}

/** What `find` gives; nothing when it can't be read in time, which nobody is told. */
export function lookFor<T>(
  find: () => Observable<T | undefined>,
  longestMs = longestLookMs,
): Observable<T | undefined> {
  return defer(find).pipe(
    take(1),
    timeout(longestMs),
    catchError((failure: unknown) => {
      markUntold(failure);
      return of(undefined);
    }),
  );
}

/**
 * For a change whose answer may get lost although it was made: `find` gives what the change has left on the back end,
 * and the caller goes on as after any other success. Without it the failure stays one, and only then is it told.
 * For what costs money or makes a new record there is `OnceService`.
 */
export function orFound<T>(find: () => Observable<T | undefined>) {
  return catchError<ReplyEnvelope<T>, Observable<ReplyEnvelope<T>>>((failure: unknown) => {
    if (!isAnswerLost(failure)) {
      return throwError(() => failure);
    }
    markUntold(failure);
    // A 500 is an answer, as is a closed window.
    const isStillAtWork = failure instanceof HttpErrorResponse && failure.status !== 500;
    const look = ([afterMs, ...later]: number[]): Observable<ReplyEnvelope<T>> =>
      (afterMs ? timer(afterMs) : of(0)).pipe(
        switchMap(() => lookFor(find)),
        switchMap(found => {
          if (found !== undefined) {
            return of(succeeded(found));
          }
          return later.length && isStillAtWork ? look(later) : throwError(() => failure);
        }),
      );
    return look(looksAfterMs);
  });
}
