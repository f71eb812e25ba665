import { inject, Injectable } from '@angular/core';
import {
  catchError,
  defer,
  EMPTY,
  filter,
  finalize,
  forkJoin,
  map,
  type Observable,
  of,
  switchMap,
  takeUntil,
  tap,
  throwError,
} from 'rxjs';
import type { Change } from '@app/models/change.model';
import type { ReplyEnvelope } from '@app/models/reply-envelope.model';
import { isAnswerLost, lookFor, orFound } from '@app/services/calls/lost-answers';
import type { Reply } from '@app/services/service-base';
import { succeeded } from '@app/utilities/replies';
import { AuthenticationService } from './authentication.service';
import { ChangeMemory, type Remembered } from './change-memory';
import { MessagesService } from './messages.service';

// Nobody waits longer for a tap to take effect.
const longestReadMs = 5000;

/** Makes changes once, and tells them as made only when they were. */
@Injectable({ providedIn: 'root' })
export class OnceService {
  private readonly authentication = inject(AuthenticationService);
  private readonly messages = inject(MessagesService);
  private readonly memory = inject(ChangeMemory);
  /** How to look for the changes of this run. */
  private readonly changes = new WeakMap<Remembered, Change<unknown>>();
  private readonly underWay = new Set<Remembered>();

  /**
   * A call for `send`. It ends without a reply when the user rather doesn't repeat what may have been made. When nobody
   * knows whether `call` was carried out, it fails with an answer that was lost.
   */
  make<T>(change: Change<T>, call: () => Reply<T>): Reply<T> {
    return this.unlessMade(change, () => this.follow(change, call));
  }

  /** The first half: an earlier change answers for this one, or is asked about. Only then comes `next`. */
  unlessMade<T>(change: Change<T>, next: () => Reply<T>): Reply<T> {
    return defer(() => {
      const { signOuts } = this.authentication;
      const isSameUser = (): boolean => signOuts === this.authentication.signOuts;
      // Where only a part is known to be made, whoever reads the price anew leaves it out.
      const all = this.concerning(change).filter(
        other => !other.isMade || (!change.isRepeatable && covers(other, change)),
      );
      const earlier = all.find(other => answersFor(other, change)) ?? all[0];
      const go = (): Reply<T> => (isSameUser() ? next() : EMPTY);
      return (earlier ? this.settle(earlier, change, go) : go()).pipe(
        filter(isSameUser),
        catchError((failure: unknown) => (isSameUser() ? throwError(() => failure) : EMPTY)),
      );
    });
  }

  /** The second half: carries `call` out, and finds out what became of it. */
  follow<T>(change: Change<T>, call: () => Reply<T>): Reply<T> {
    return defer(() => {
      const begun = this.remember(change);
      let mayBeMade = false;
      return this.readBefore(change, begun).pipe(
        takeUntil(this.authentication.signedOut),
        switchMap(before => {
          begun.before = before;
          this.memory.save();
          const find = this.finder(begun, change);
          const answer = call().pipe(
            tap({ error: (failure: unknown) => (mayBeMade = isAnswerLost(failure)) }),
          );
          return find ? answer.pipe(orFound(find)) : answer;
        }),
        tap(reply => {
          mayBeMade = false;
          if (reply?.isSuccess) {
            this.keepMade(begun, reply.data, change.showsLate);
          }
        }),
        finalize(() => {
          this.underWay.delete(begun);
          if (!begun.isMade && !mayBeMade) {
            this.memory.forget(other => other === begun);
          }
        }),
      );
    });
  }

  /** After a payment whose answer was lost, when nothing was found. */
  tellUnconfirmed(text = 'payments.unconfirmed'): void {
    void this.messages.showAlert('payments.unconfirmedTitle', text);
  }

  private settle<T>(earlier: Remembered, change: Change<T>, next: () => Reply<T>): Reply<T> {
    const isSame = answersFor(earlier, change);
    const { repeatQuestion } = change;
    const question = (): Promise<boolean> =>
      repeatQuestion
        ? this.messages.confirmRepeat('', repeatQuestion, 'general.yes')
        : this.messages.confirmRepeat(
            'payments.payAgainTitle',
            earlier.isMade ? 'payments.hasBeenPaid' : 'payments.mayHaveBeenPaid',
            'payments.payAgain',
          );
    const ask = (found?: ReplyEnvelope<T>): Reply<T> =>
      defer(question).pipe(
        switchMap(isWanted => {
          if (isWanted) {
            return next();
          }
          return found && isSame ? of(found) : EMPTY;
        }),
      );
    return this.result<T>(earlier, change).pipe(
      switchMap((found): Reply<T> => {
        if (found && isSame && !change.isRepeatable) {
          return of(found);
        }
        return this.isOver(earlier, change).pipe(
          switchMap(isOver => (isOver ? this.unlessMade(change, next) : ask(found))),
        );
      }),
    );
  }

  /** What is known by now of an earlier change; nothing if it isn't there, or no longer, or nobody can tell. */
  private result<T>(earlier: Remembered, change: Change<T>): Observable<ReplyEnvelope<T> | undefined> {
    // What needs no look before it is for good, as a paid fine.
    if (earlier.isMade && !change.before) {
      return of(succeeded(earlier.result as T));
    }
    const find = this.finder(earlier, change);
    return find
      ? lookFor(find).pipe(
          tap(found => {
            if (found !== undefined && !earlier.isMade) {
              this.keepMade(earlier, found, change.showsLate);
            }
          }),
          map(found => (found === undefined ? undefined : succeeded(earlier.result as T))),
        )
      : of(undefined);
  }

  /** Whether an earlier change that is made says nothing of what is wanted now. */
  private isOver<T>(earlier: Remembered, change: Change<T>): Observable<boolean> {
    if (!earlier.isMade || !covers(earlier, change)) {
      return of(!!earlier.isMade);
    }
    const { isGivenAway } = change;
    return isGivenAway
      ? lookFor(
          () => isGivenAway(earlier.result as T).pipe(takeUntil(this.authentication.signedOut)),
          longestReadMs,
        ).pipe(
          map(isGone => !!isGone),
          tap(isGone => isGone && this.memory.forget(other => other === earlier)),
        )
      : of(false);
  }

  /** None when nothing that is found would prove anything. What an earlier run has left is found by an equal change alone. */
  private finder<T>(earlier: Remembered, change: Change<T>): (() => Observable<T | undefined>) | undefined {
    const own = this.changes.get(earlier) ?? (answersFor(earlier, change) ? change : undefined);
    return own?.find && (!own.before || earlier.before !== undefined)
      ? () =>
          earlier.user === this.memory.user
            ? (own.find?.(earlier.before, earlier.result as T) as Observable<T | undefined>).pipe(
                takeUntil(this.authentication.signedOut),
              )
            : EMPTY
      : undefined;
  }

  /** Nothing when it can't be had in time, or when an equal change doesn't show yet: it would pass for this one. */
  private readBefore<T>(change: Change<T>, begun: Remembered): Observable<unknown> {
    const { before } = change;
    if (!before) {
      return of(undefined);
    }
    const equal = this.concerning(change).filter(other => other !== begun && answersFor(other, change));
    const areShown = equal.length
      ? forkJoin(equal.map(other => lookFor(this.finder(other, change) ?? (() => of(undefined))))).pipe(
          map(found => found.every(one => one !== undefined)),
        )
      : of(true);
    return lookFor(
      () => areShown.pipe(switchMap(isComplete => (isComplete ? before.call(change) : of(undefined)))),
      longestReadMs,
    );
  }

  private concerning({ things }: Change<unknown>): Remembered[] {
    return this.memory.concerning(things);
  }

  private remember<T>(change: Change<T>): Remembered {
    const begun = this.memory.add(change.things, JSON.stringify(change.choice));
    this.changes.set(begun, change as Change<unknown>);
    this.underWay.add(begun);
    return begun;
  }

  private keepMade(made: Remembered, result: unknown, showsLate?: boolean): void {
    Object.assign(made, { isMade: true, result });
    // Whatever was unknown of the same is settled with it.
    this.memory.forget(
      other =>
        (other === made ? !showsLate : !other.isMade && !this.underWay.has(other)) &&
        other.user === made.user &&
        other.things.every(thing => made.things.includes(thing)),
    );
  }
}

function covers(earlier: Remembered, { things }: Change<unknown>): boolean {
  return things.every(thing => earlier.things.includes(thing));
}

/** The earlier change covers all that this one would do, in the same way. */
function answersFor(earlier: Remembered, change: Change<unknown>): boolean {
  return covers(earlier, change) && (earlier.choice ?? undefined) === JSON.stringify(change.choice);
}
