import { HttpErrorResponse } from '@angular/common/http';
import { DestroyRef, inject } from '@angular/core';
import {
  catchError,
  defaultIfEmpty,
  defer,
  EMPTY,
  map,
  type Observable,
  of,
  type Subscription,
  take,
  timeout,
} from 'rxjs';
import type { ReplyEnvelope } from '@app/models/reply-envelope.model';
import { AuthenticationService } from '@app/services/core/authentication.service';
import { MessagesService } from '@app/services/core/messages.service';
import { firstError } from './replies';
import { isTold } from './told-failures';

export type Call<T> = Observable<ReplyEnvelope<T>> | (() => Observable<ReplyEnvelope<T>>);

/** "dropped": the call ended without a reply, because the page was left or the user said No. */
export type End = 'done' | 'refused' | 'failed' | 'dropped';

export interface LoadSteps<T> {
  /** In place of the toast with the back end's message. */
  refused?(reply: ReplyEnvelope<T>): void;
  /** Once for each try, however it ends. */
  ended?(how: End): void;
}

export interface SendSteps<T> extends LoadSteps<T> {
  /** What must happen after a success in any case: keys, refresh flags, a toast. */
  done?(data: T, reply: ReplyEnvelope<T>): void;
  /** What belongs to the page on screen: opening the next one, a dialog. */
  steer?(data: T, reply: ReplyEnvelope<T>): void;
  /**
   * Reads the state anew when nobody knows whether the change was made; the flag stays up until then. Answers true if
   * it was made after all, so that no failure is told.
   */
  recheck?(): Observable<unknown>;
  /** True when this success can't be had twice: the flag stays up for good. */
  final?(data: T): boolean;
}

type Outcome<T> =
  | { how: 'done' | 'refused'; reply: ReplyEnvelope<T> }
  | { how: 'failed'; failure: unknown }
  | { how: 'dropped' };

interface Read {
  subscription?: Subscription;
  again(): void;
  ended?(how: End): void;
}

// Some phones wait for ever for an answer that was lost on the way.
const longestReadMs = 60_000;

/** How a page, widget or service calls the back end: `load` for what it reads, `send` for what it changes. */
export class BackEndCalls {
  private readonly messages = inject(MessagesService);
  private readonly authentication = inject(AuthenticationService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly reads = new Map<string, Read>();
  private readonly unfinished = new Map<string, Read>();
  private waiting: (() => void)[] = [];

  constructor(
    private readonly owner: object,
    private readonly isShown: () => boolean = () => true,
  ) {
    this.destroyRef.onDestroy(() => this.dropReads());
  }

  /** A read under the same key takes the place of the earlier one. */
  load<T>(
    key: string,
    call: Call<T>,
    use: (data: T, reply: ReplyEnvelope<T>) => void,
    steps: LoadSteps<T> = {},
  ): void {
    this.unfinished.delete(key);
    this.drop(key);
    if (this.destroyRef.destroyed) {
      steps.ended?.('dropped');
      return;
    }
    const read: Read = { again: () => this.load(key, call, use, steps), ended: steps.ended };
    this.reads.set(key, read);
    const subscription = outcomeOf(start(call).pipe(timeout(longestReadMs))).subscribe(outcome => {
      // Taken out first: `use` may ask for the same again.
      this.reads.delete(key);
      try {
        if (outcome.how === 'done') {
          use(outcome.reply.data, outcome.reply);
        } else if (outcome.how === 'refused') {
          this.refuse(outcome.reply, steps);
        }
      } finally {
        this.end(read, outcome.how);
      }
    });
    read.subscription = subscription;
  }

  /**
   * `flag` names the owner's member that is true from the tap to the very end. While it is true nothing is sent
   * and the answer is false.
   */
  send<T>(flag: string, call: Call<T>, steps: SendSteps<T> = {}): boolean {
    const flags = this.owner as Record<string, unknown>;
    if (flags[flag]) {
      return false;
    }
    flags[flag] = true;
    let isSignedOut = false;
    const signOut = this.authentication.signedOut.subscribe(() => (isSignedOut = true));
    outcomeOf(start(call)).subscribe(outcome => {
      let isFinal = false;
      const finish = (wasMade?: unknown): void => {
        signOut.unsubscribe();
        if (outcome.how === 'failed' && wasMade !== true && !isSignedOut && !isTold(outcome.failure)) {
          void this.messages.showErrorToast();
        }
        try {
          steps.ended?.(outcome.how);
        } finally {
          flags[flag] = isFinal;
        }
      };
      try {
        if (outcome.how === 'done') {
          const { reply } = outcome;
          isFinal = steps.final?.(reply.data) ?? false;
          steps.done?.(reply.data, reply);
          if (this.isShown()) {
            steps.steer?.(reply.data, reply);
          }
        } else if (outcome.how === 'refused' && !isSignedOut) {
          this.refuse(outcome.reply, steps);
        }
      } finally {
        if (steps.recheck && mayHaveChanged(outcome)) {
          defer(() => steps.recheck?.() ?? EMPTY)
            .pipe(
              catchError(() => EMPTY),
              defaultIfEmpty(undefined),
              take(1),
            )
            .subscribe(finish);
        } else {
          finish();
        }
      }
    });
    return true;
  }

  /** Ends one read whose answer is no longer wanted. */
  drop(key: string): void {
    const read = this.reads.get(key);
    if (read) {
      this.reads.delete(key);
      read.subscription?.unsubscribe();
      this.end(read, 'dropped');
    }
  }

  /** Ends all reads. Those that had no reply yet are asked again by `resume`. */
  dropReads(): void {
    for (const [key, read] of [...this.reads]) {
      this.unfinished.set(key, read);
      this.drop(key);
    }
  }

  resume(): void {
    for (const read of [...this.unfinished.values()]) {
      read.again();
    }
  }

  /** Settles as soon as no read is under way. */
  readsEnded(): Promise<void> {
    return new Promise(resolve => {
      this.waiting.push(resolve);
      this.tellWaiting();
    });
  }

  private end(read: Read, how: End): void {
    try {
      read.ended?.(how);
    } finally {
      this.tellWaiting();
    }
  }

  private tellWaiting(): void {
    if (!this.reads.size) {
      this.waiting.splice(0).forEach(resolve => resolve());
    }
  }

  private refuse<T>(reply: ReplyEnvelope<T>, { refused }: LoadSteps<T>): void {
    if (refused) {
      refused(reply);
    } else {
      void this.messages.showApiError(firstError(reply));
    }
  }
}

function start<T>(call: Call<T>): Observable<ReplyEnvelope<T>> {
  return defer(() => (typeof call === 'function' ? call() : call));
}

/** Always gives one outcome and never fails. */
function outcomeOf<T>(replies: Observable<ReplyEnvelope<T>>): Observable<Outcome<T>> {
  return replies.pipe(
    take(1),
    // Without the envelope, a body says nothing that counts as a success.
    map((reply): Outcome<T> => ({ how: reply?.isSuccess ? 'done' : 'refused', reply })),
    catchError((failure: unknown) => {
      if (!(failure instanceof HttpErrorResponse) && !isTold(failure)) {
        console.error(failure);
      }
      return of<Outcome<T>>({ how: 'failed', failure });
    }),
    defaultIfEmpty<Outcome<T>, Outcome<T>>({ how: 'dropped' }),
  );
}

function mayHaveChanged(outcome: Outcome<unknown>): boolean {
  return outcome.how === 'failed' && isAnswerLost(outcome.failure);
}

/** Neither a reply nor a clear refusal came: the change may have been made all the same. */
export function isAnswerLost(failure: unknown): boolean {
  return !(failure instanceof HttpErrorResponse) || failure.status === 0 || failure.status >= 500;
}
