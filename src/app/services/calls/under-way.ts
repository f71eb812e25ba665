import { Injectable } from '@angular/core';
import { defer, finalize, type Observable } from 'rxjs';

/** What the user has begun and the app must bring to its end: a restart of the app would cut it off. */
@Injectable({ providedIn: 'root' })
export class UnderWay {
  private count = 0;

  get isAnything(): boolean {
    return this.count > 0;
  }

  add<T>(source: Observable<T>): Observable<T> {
    return defer(() => {
      this.count++;
      return source.pipe(finalize(() => this.count--));
    });
  }
}
