import { catchError, type MonoTypeOperatorFunction, type Observable, of, switchMap, throwError } from 'rxjs';
import type { ReplyEnvelope } from '@app/models/reply-envelope.model';
import { isAnswerLost } from './back-end-calls';
import { succeeded } from './replies';

/**
 * For a change whose answer may get lost although it was made: `find` gives what the change has left on the back end,
 * and the caller goes on as after any other success. Without it the failure stays one.
 */
export function orFound<T>(
  find: () => Observable<T | undefined>,
): MonoTypeOperatorFunction<ReplyEnvelope<T>> {
  return catchError((failure: unknown) =>
    isAnswerLost(failure)
      ? find().pipe(
          catchError(() => of(undefined)),
          switchMap(found => (found === undefined ? throwError(() => failure) : of(succeeded(found)))),
        )
      : throwError(() => failure),
  );
}
