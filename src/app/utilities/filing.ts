import { catchError, map, type Observable, of, switchMap, tap, throwError } from 'rxjs';
import type { Reply } from '@app/services/service-base';
import { orFound } from './lost-answers';
import { succeeded } from './replies';

/**
 * For a form whose record nobody can tell from one that was filed before. When its answer gets lost, the number of records
 * says whether it was filed: at once, or before the same is filed again.
 */
export class Filing {
  private unsettled?: { content: string; before: number };

  /** `count` fails when the number can't be had. */
  constructor(private readonly count: () => Observable<number>) {}

  file(body: object, send: () => Reply<unknown>): Reply<unknown> {
    // Files are told apart by their names.
    const content = JSON.stringify(body, (key, value: unknown) => (key === 'file' ? undefined : value));
    const earlier = this.unsettled?.content === content ? this.unsettled.before : undefined;
    return this.count().pipe(
      catchError((failure: unknown) => (earlier === undefined ? of(undefined) : throwError(() => failure))),
      switchMap(now => {
        if (earlier !== undefined && now !== undefined && now > earlier) {
          return of(succeeded<unknown>(undefined));
        }
        this.unsettled = now === undefined ? undefined : { content, before: now };
        return send().pipe(orFound<unknown>(() => this.filedSince(now)));
      }),
      tap(() => (this.unsettled = undefined)),
    );
  }

  private filedSince(before?: number): Observable<true | undefined> {
    return before === undefined ? of(undefined) : this.count().pipe(map(now => now > before || undefined));
  }
}
