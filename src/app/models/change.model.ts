import type { Observable } from 'rxjs';

/** What costs money or makes a new record: it is told as made only when it was, and never made twice by chance. */
export interface Change<T, Before = unknown> {
  /** What it concerns, such as "fine 17". */
  things: string[];
  /** All else that the user has chosen, such as amount or period: only an equal earlier change answers for this one. */
  choice?: unknown;
  /** True of what can be wanted several times, such as a top-up. */
  isRepeatable?: boolean;
  /** True of what the back end's own records may tell only some minutes later, such as a card payment. */
  showsLate?: boolean;
  /** For what costs nothing: the question before it is sent once more. */
  repeatQuestion?: string;
  /** Reads what is there that resembles it, by reference or id: what was there before can't be what it has left. */
  before?(): Observable<Before>;
  /** Told when nobody knows whether it was paid, in place of the usual text, to those who have no page where it shows. */
  unconfirmed?: string;
  /**
   * What it has left on the back end; nothing if it isn't there. `made` is what it gave, once that is known: then no other
   * record will do, however much it resembles this one.
   */
  find?(before: Before, made?: T): Observable<T | undefined>;
  /** Whether what it gave serves for something else by now, as a permit that was moved. */
  isGivenAway?(made: T): Observable<boolean>;
}
