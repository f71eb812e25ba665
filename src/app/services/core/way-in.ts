import { catchError, defer, type Observable, of, shareReplay, tap, timeout } from 'rxjs';
import { markUntold } from '@app/services/calls/told-failures';

// Where the user can only wait. What the way in can do without ends earlier and leaves the rest its time.
const longestWayMs = 15_000;
const forTheRestMs = 5_000;

/** What one person's way into the app has found out. A further try goes on from there, and a late answer counts for it. */
export class WayIn {
  private readonly answers = new Map<string, Observable<unknown>>();
  private end = Date.now() + longestWayMs;

  /** Each try has its own time. */
  tryAgain(): void {
    this.end = Date.now() + longestWayMs;
  }

  /** `what` is asked for once, unless it fails. */
  ask<T>(what: string, request: Observable<T>): Observable<T> {
    return defer(() => this.answerTo(what, request).pipe(timeout({ first: new Date(this.end) })));
  }

  /** For what the way in can do without: nobody hears that it has failed. */
  askIfTimeAllows<T>(what: string, request: Observable<T>, otherwise: T): Observable<T> {
    return defer(() =>
      this.answerTo(what, request.pipe(tap({ error: markUntold }))).pipe(
        timeout({ first: new Date(this.end - forTheRestMs) }),
        catchError(() => of(otherwise)),
      ),
    );
  }

  private answerTo<T>(what: string, request: Observable<T>): Observable<T> {
    const known = this.answers.get(what) as Observable<T> | undefined;
    const answer = known ?? request.pipe(tap({ error: () => this.answers.delete(what) }), shareReplay(1));
    this.answers.set(what, answer);
    return answer;
  }
}
