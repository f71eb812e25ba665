import { inject, Injectable } from '@angular/core';
import { filter, type Observable, Subject } from 'rxjs';
import { Steps } from '@app/enum/steps.enum';
import { AuthenticationService } from './authentication.service';

/** Carries whole records from one page to the next. What it holds belongs to the signed-in user. */
@Injectable({ providedIn: 'root' })
export class StepperService {
  private readonly values = new Map<Steps, unknown>();
  private readonly timesAsked = new Map<Steps, number>();
  private readonly asked = new Subject<Steps>();

  constructor() {
    inject(AuthenticationService).signedOut.subscribe(() => {
      const tried = this.values.get(Steps.TriedBiometric);
      this.values.clear();
      this.values.set(Steps.TriedBiometric, tried);
    });
  }

  set(key: Steps, value?: unknown): void {
    this.values.set(key, value);
  }

  get<T>(key: Steps): T | undefined {
    return this.values.get(key) as T | undefined;
  }

  /** What `key` names has changed: every page that keeps a `reader` of it reads anew, wherever it lives. */
  askAgain(key: Steps): void {
    this.timesAsked.set(key, (this.timesAsked.get(key) ?? 0) + 1);
    this.asked.next(key);
  }

  /** Each `askAgain` as it comes: whoever has gone back before an answer came is on the page that shows the change. */
  changes(key: Steps): Observable<Steps> {
    return this.asked.pipe(filter(asked => asked === key));
  }

  /** Kept by a page. Its answer is true at the first call, and once after `askAgain`. */
  reader(key: Steps): () => boolean {
    let seen: number | undefined;
    return () => {
      const asked = this.timesAsked.get(key) ?? 0;
      const mustRead = seen !== asked;
      seen = asked;
      return mustRead;
    };
  }
}
