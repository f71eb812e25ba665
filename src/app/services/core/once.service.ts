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
import { Constants } from '@app/constants';
import type { Change } from '@app/models/change.model';
import type { ReplyEnvelope } from '@app/models/reply-envelope.model';
import type { Reply } from '@app/services/service-base';
import { isAnswerLost, lookFor, orFound } from '@app/utilities/lost-answers';
import { succeeded } from '@app/utilities/replies';
import { StorageManager } from '@app/utilities/storage-manager';
import { AuthenticationService } from './authentication.service';
import { MessagesService } from './messages.service';

/** An earlier change that was made, or of which nobody knows. */
interface Remembered {
  user?: string;
  things: string[];
  choice?: string;
  /** By the phone's clock, which is compared with nobody else's. */
  at: number;
  before?: unknown;
  isMade?: boolean;
  result?: unknown;
}

const rememberedMs = 3_600_000;
// Nobody waits longer for a tap to take effect.
const longestReadMs = 5000;
const questions = {
  payment: {
    title: 'payments.payAgainTitle',
    mayBeMade: 'payments.mayHaveBeenPaid',
    isMade: 'payments.hasBeenPaid',
    again: 'payments.payAgain',
  },
  request: {
    title: '',
    mayBeMade: 'roadServicePatrol.mayHaveArrived',
    isMade: 'roadServicePatrol.mayHaveArrived',
    again: 'general.yes',
  },
};

/**
 * Remembers for an hour what was made and what may have been, beyond the page, a sign-out and the run of the app: the
 * phone can end it while the user is at the bank's. Each user hears of his own changes only.
 */
@Injectable({ providedIn: 'root' })
export class OnceService {
  private readonly authentication = inject(AuthenticationService);
  private readonly messages = inject(MessagesService);
  private remembered = this.stored();
  /** How to look for the changes of this run. */
  private readonly changes = new WeakMap<Remembered, Change<unknown>>();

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
      const all = this.concerning(change).filter(({ isMade }) => !isMade || !change.isRepeatable);
      const earlier = all.find(other => answersFor(other, change)) ?? all[0];
      return (earlier ? this.settle(earlier, change, next) : next()).pipe(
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
        switchMap(before => {
          begun.before = before;
          this.save();
          const find = this.finder(begun, change);
          const answer = call().pipe(
            tap({ error: (failure: unknown) => (mayBeMade = isAnswerLost(failure)) }),
          );
          return find ? answer.pipe(orFound(find)) : answer;
        }),
        tap(reply => {
          mayBeMade = false;
          if (reply?.isSuccess) {
            this.keepMade(begun, change, reply.data);
          }
        }),
        finalize(() => begun.isMade || mayBeMade || this.forget(begun)),
      );
    });
  }

  /** For records that don't show yet what was paid for. */
  isMade(thing: string): boolean {
    return this.concerning({ things: [thing] }).some(({ isMade }) => isMade);
  }

  /** After a lost answer, when nothing was found. */
  tellUnconfirmed({ isRequest }: Pick<Change<unknown>, 'isRequest'>): void {
    void (isRequest
      ? this.messages.showErrorToast()
      : this.messages.showAlert('payments.unconfirmedTitle', 'payments.unconfirmed'));
  }

  private settle<T>(earlier: Remembered, change: Change<T>, next: () => Reply<T>): Reply<T> {
    const isSame = answersFor(earlier, change);
    const { title, mayBeMade, isMade, again } = questions[change.isRequest ? 'request' : 'payment'];
    return this.result<T>(earlier, change).pipe(
      switchMap((found): Reply<T> => {
        if (found && isSame && !change.isRepeatable) {
          return of(found);
        }
        return defer(() =>
          this.messages.confirmRepeat(title, found ? isMade : mayBeMade, again, 'general.cancel'),
        ).pipe(
          switchMap(isWanted => {
            if (isWanted) {
              return next();
            }
            return found && isSame ? of(found) : EMPTY;
          }),
        );
      }),
    );
  }

  /** What is known by now of an earlier change; nothing if it isn't there or nobody can tell. */
  private result<T>(earlier: Remembered, change: Change<T>): Observable<ReplyEnvelope<T> | undefined> {
    if (earlier.isMade) {
      return of(succeeded(earlier.result as T));
    }
    const find = this.finder(earlier, change);
    return find
      ? lookFor(find).pipe(
          tap(found => found !== undefined && this.keepMade(earlier, change, found)),
          map(found => (found === undefined ? undefined : succeeded<T>(found))),
        )
      : of(undefined);
  }

  /** None when nothing that is found would prove anything. What an earlier run has left is found by an equal change alone. */
  private finder<T>(earlier: Remembered, change: Change<T>): (() => Observable<T | undefined>) | undefined {
    const own = this.changes.get(earlier) ?? (answersFor(earlier, change) ? change : undefined);
    return own?.find && (!own.before || earlier.before !== undefined)
      ? () =>
          earlier.user === this.user
            ? (own.find?.(earlier.before) as Observable<T | undefined>).pipe(
                takeUntil(this.authentication.signedOut),
              )
            : EMPTY
      : undefined;
  }

  /** Nothing when it can't be had in time, or when an equal change was made that doesn't show yet: it would pass for this one. */
  private readBefore<T>(change: Change<T>, begun: Remembered): Observable<unknown> {
    const { before } = change;
    if (!before) {
      return of(undefined);
    }
    const made = this.concerning(change).filter(other => other !== begun && answersFor(other, change));
    const areShown = made.length
      ? forkJoin(made.map(other => lookFor(this.finder(other, change) ?? (() => of(undefined))))).pipe(
          map(found => found.every(one => one !== undefined)),
        )
      : of(true);
    return lookFor(
      () => areShown.pipe(switchMap(isComplete => (isComplete ? before.call(change) : of(undefined)))),
      longestReadMs,
    );
  }

  private get user(): string | undefined {
    return this.authentication.getUsername();
  }

  /** The user's own of the last hour, the newest first. */
  private concerning({ things }: Pick<Change<unknown>, 'things'>): Remembered[] {
    return this.remembered
      .filter(isRecent)
      .filter(other => other.user === this.user && other.things.some(thing => things.includes(thing)))
      .reverse();
  }

  private remember<T>(change: Change<T>): Remembered {
    const { things, choice } = change;
    const begun = { user: this.user, things, choice: JSON.stringify(choice), at: Date.now() };
    this.changes.set(begun, change as Change<unknown>);
    this.remembered.push(begun);
    this.save();
    setTimeout(() => this.save(), rememberedMs + 1);
    return begun;
  }

  private keepMade<T>(made: Remembered, { things, showsLate }: Change<T>, result: T): void {
    Object.assign(made, { isMade: true, result });
    // Whatever was unknown of the same is settled with it.
    this.remembered = this.remembered.filter(
      other =>
        (other === made && showsLate) ||
        (other !== made && other.isMade) ||
        other.user !== made.user ||
        !other.things.every(thing => things.includes(thing)),
    );
    this.save();
  }

  private forget(begun: Remembered): void {
    this.remembered = this.remembered.filter(other => other !== begun);
    this.save();
  }

  private save(): void {
    this.remembered = this.remembered.filter(isRecent);
    StorageManager.set(
      Constants.unconfirmedPaymentsStorageKey,
      this.remembered.length ? this.remembered : undefined,
    );
  }

  private stored(): Remembered[] {
    const stored = StorageManager.get<Remembered[]>(Constants.unconfirmedPaymentsStorageKey);
    return Array.isArray(stored) ? stored.filter(isRecent) : [];
  }
}

/** A clock that was set back doesn't keep anything for longer. */
function isRecent({ at }: Remembered): boolean {
  return Math.abs(Date.now() - at) < rememberedMs;
}

/** The earlier change covers all that this one would do. */
function answersFor(earlier: Remembered, { things, choice }: Change<unknown>): boolean {
  return (
    things.every(thing => earlier.things.includes(thing)) &&
    (earlier.choice ?? undefined) === JSON.stringify(choice)
  );
}
