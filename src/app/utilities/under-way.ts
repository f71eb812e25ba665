import { defer, finalize, type Observable } from 'rxjs';

let count = 0;

/** Whether a restart of the app would cut something off. */
export function isAnythingUnderWay(): boolean {
  return count > 0;
}

/** For what the user has begun and the app must bring to its end. */
export function countsAsUnderWay<T>(source: Observable<T>): Observable<T> {
  return defer(() => {
    count++;
    return source.pipe(finalize(() => count--));
  });
}
