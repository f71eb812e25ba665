import { DestroyRef, ElementRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { delay, fromEvent, merge, type Subscription, take, takeUntil, tap } from 'rxjs';
import type { ReplyEnvelope } from '@app/models/reply-envelope.model';
import { AuthenticationService } from '@app/services/core/authentication.service';
import { MessagesService } from '@app/services/core/messages.service';
import { news, ReadTopics } from './news';
import { type Call, type CallSteps, type End, outcomeOf, start, tellRefusal } from './outcome';
import { isTold, markUntold } from './told-failures';
import { UnderWay } from './under-way';

export type { Call };

/** A pull first shows that it was seen; then the page asks anew. */
export const refreshDelayMs = 300;
const anotherTryMs = 30_000;

export interface LoadSteps<T> extends CallSteps<T> {
  /** In place of the same call when what it gave has changed, as for a list of several pages. */
  again?(): void;
  /** True if the page shows a lost answer where the data would stand, or nobody misses them: no toast tells it then. */
  isFailureShown?(): boolean;
  /** Nobody has asked for it, and nobody hears that it couldn't be had, as on a page that tells of a success. */
  isUnasked?: boolean;
}

export interface SendSteps<T> extends CallSteps<T> {
  /** What must happen after a success in any case: keys, refresh flags, a toast. */
  done?(data: T, reply: ReplyEnvelope<T>): void;
  /**
   * What belongs to the page on screen: opening the next one, a dialog. If the page was left meanwhile, it follows at
   * the next entry, and the flag stays up until then: what has been sent can't be sent again.
   */
  steer?(data: T, reply: ReplyEnvelope<T>): void;
  /** True when this success can't be had twice: the flag stays up for good. */
  final?(data: T): boolean;
}

interface Read {
  subscription?: Subscription;
  topics: ReadTopics;
  /** What an earlier read gave stands there: nobody has asked for this one, and nobody hears of its failure. */
  hasData: boolean;
  /** It was in vain. With the next news it is asked for again, whatever they are about. */
  isDue?: boolean;
  again(): void;
  ended?(how: End): void;
}

/** How a page, widget or service calls the back end: `load` for what it reads, `send` for what it changes. */
export class BackEndCalls {
  private readonly messages = inject(MessagesService);
  private readonly authentication = inject(AuthenticationService);
  private readonly underWay = inject(UnderWay);
  private readonly destroyRef = inject(DestroyRef);
  /** None for a service. */
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef, { optional: true })?.nativeElement;
  private readonly reads = new Map<string, Read>();
  /** What has arrived, and may change. */
  private readonly shown = new Map<string, Read>();
  /** What has no data yet, because the page was left or the read has failed. */
  private readonly unfinished = new Map<string, Read>();
  private missedSteps: (() => void)[] = [];
  private isReadingAnew = false;
  /** News have set it off, and nobody waits for it. */
  private isUnasked = false;
  /** The keys of what was read anew in vain, and is tried once more. */
  private readonly triedAgain = new Set<string>();
  /** What the user was told when a change failed, by the change's flag. */
  private readonly errors = new Map<string, string>();
  private isListening = false;
  /** The page is on its way out, though still to be seen. */
  private isLeaving = false;
  private waiting: (() => void)[] = [];

  constructor(
    private readonly owner: object,
    readonly isShown = (): boolean =>
      !this.destroyRef.destroyed && !this.isLeaving && !this.host?.closest('.ion-page-hidden'),
  ) {
    this.destroyRef.onDestroy(() => this.dropReads());
    // Whoever has changed something may be about to leave.
    news.pipe(delay(refreshDelayMs), takeUntilDestroyed(this.destroyRef)).subscribe(() => this.showNews());
  }

  /** A read under the same key takes the place of the earlier one. */
  load<T>(
    key: string,
    call: Call<T>,
    use: (data: T, reply: ReplyEnvelope<T>) => void,
    steps: LoadSteps<T> = {},
  ): void {
    this.drop(key);
    if (this.destroyRef.destroyed) {
      steps.ended?.('dropped');
      return;
    }
    const again = () => this.load(key, call, use, steps);
    const hasData = this.isReadingAnew;
    const isQuiet = hasData || this.isUnasked || !!steps.isUnasked;
    const standing = steps.again ?? again;
    const read: Read = {
      topics: new ReadTopics(),
      hasData,
      again: hasData ? standing : again,
      ended: steps.ended,
    };
    this.reads.set(key, read);
    const answer = read.topics.of(start(call)).pipe(takeUntil(this.authentication.signedOut));
    const subscription = outcomeOf(answer).subscribe(outcome => {
      // Taken out first: `use` may ask for the same again.
      this.reads.delete(key);
      try {
        if (outcome.how === 'done') {
          this.triedAgain.delete(key);
          this.shown.set(key, { ...read, hasData: true, again: standing });
          this.listenToPage();
          use(outcome.reply.data, outcome.reply);
          return;
        }
        // What was told as refused isn't told again with all news.
        read.isDue = outcome.how === 'failed' || (hasData && outcome.how === 'refused');
        this.unfinished.set(key, read);
        this.listenToPage();
        if (isQuiet && outcome.how === 'failed') {
          // A 500 is about to be told, whoever has asked.
          markUntold(outcome.failure);
        }
        if (hasData) {
          if (outcome.how !== 'dropped') {
            this.tryAgainLater(key, read);
          }
        } else if (outcome.how === 'refused' && (!isQuiet || steps.refused)) {
          tellRefusal(this.messages, outcome.reply, steps);
        } else if (outcome.how === 'failed' && !isQuiet && !steps.isFailureShown?.()) {
          this.tellFailure(outcome.failure);
        }
      } finally {
        this.end(read, hasData && read.isDue ? 'kept' : outcome.how);
        if (outcome.how === 'done' && this.isShown()) {
          // It may have changed on the way.
          this.repeatAll(this.shown, ({ topics }) => topics.isOutdated);
        }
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
    this.forgetError(flag);
    let isSignedOut = false;
    const signOut = this.authentication.signedOut.pipe(take(1)).subscribe(() => {
      isSignedOut = true;
      flags[flag] = false;
    });
    outcomeOf(this.underWay.add(start(call))).subscribe(outcome => {
      // The answer is another user's; the flag may be the next one's by now.
      if (isSignedOut) {
        steps.ended?.('dropped');
        return;
      }
      let staysUp = false;
      try {
        if (outcome.how === 'done') {
          const { reply } = outcome;
          const isFinal = (staysUp = steps.final?.(reply.data) ?? false);
          steps.done?.(reply.data, reply);
          if (this.isShown()) {
            steps.steer?.(reply.data, reply);
          } else if (steps.steer) {
            staysUp = true;
            this.missedSteps.push(() => {
              flags[flag] = isFinal;
              steps.steer?.(reply.data, reply);
            });
            this.listenToPage();
          }
        } else if (outcome.how === 'refused') {
          tellRefusal(this.messages, outcome.reply, steps);
        }
      } finally {
        signOut.unsubscribe();
        if (outcome.how === 'failed' && !isTold(outcome.failure)) {
          void this.messages.showErrorToast();
        }
        if (outcome.how === 'failed' || outcome.how === 'refused') {
          // A 500 is told a moment later.
          queueMicrotask(() => this.messages.lastError && this.errors.set(flag, this.messages.lastError));
        }
        try {
          steps.ended?.(outcome.how);
        } finally {
          if (!isSignedOut) {
            flags[flag] = staysUp;
          }
        }
      }
    });
    return true;
  }

  /** Ends one read whose answer is no longer wanted. */
  drop(key: string): void {
    this.unfinished.delete(key);
    this.shown.delete(key);
    const read = this.reads.get(key);
    if (read) {
      this.reads.delete(key);
      read.subscription?.unsubscribe();
      this.end(read, 'dropped');
    }
  }

  /** Ends all reads. `resume` asks again for what has no data yet. */
  dropReads(): void {
    for (const [key, read] of [...this.reads]) {
      this.drop(key);
      this.unfinished.set(key, read);
    }
  }

  resume(): void {
    // First what stands there: a list that is read anew needs no next page.
    if (this.isShown()) {
      this.repeatAll(this.shown, ({ topics }) => topics.isOutdated);
    }
    this.repeatAll(this.unfinished, () => true, true);
  }

  /** The user wants to see everything anew; it follows with `resume`. */
  outdate(): void {
    [...this.shown.values(), ...this.unfinished.values()].forEach(({ topics }) => topics.outdate());
  }

  private showNews(): void {
    if (this.isShown()) {
      this.repeatAll(this.shown, ({ topics }) => topics.isOutdated);
      this.repeatAll(this.unfinished, ({ topics, isDue }) => isDue || topics.isOutdated);
    }
  }

  private repeatAll(reads: Map<string, Read>, isWanted: (read: Read) => boolean, isAsked?: boolean): void {
    for (const [key, read] of [...reads]) {
      // One that was repeated before may have dropped it.
      if (isWanted(read) && reads.get(key) === read) {
        this.repeat(read, isAsked);
      }
    }
  }

  /** Only once: after that it waits for the next entry or the next news. */
  private tryAgainLater(key: string, read: Read): void {
    if (!this.triedAgain.has(key)) {
      this.triedAgain.add(key);
      setTimeout(() => {
        if (this.unfinished.get(key) === read && this.isShown()) {
          this.repeat(read);
        }
      }, anotherTryMs);
    }
  }

  private repeat({ hasData, topics, again }: Read, isAsked = topics.isPulled): void {
    this.isReadingAnew = hasData && !topics.isPulled;
    this.isUnasked = !isAsked;
    try {
      again();
    } finally {
      this.isReadingAnew = this.isUnasked = false;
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

  /** Parts of a page aren't told that it enters, and know nothing of a pull. They see its events. */
  private listenToPage(): void {
    if (!this.host || this.isListening || this.destroyRef.destroyed) {
      return;
    }
    this.isListening = true;
    const untilDestroyed = takeUntilDestroyed<Event>(this.destroyRef);
    const page = this.host.closest('.ion-page');
    if (!page) {
      // What was answered from memory is there before the widget stands in its page.
      const capture = { capture: true };
      merge(fromEvent(document, 'ionViewWillEnter', capture), fromEvent(document, 'ionRefresh', capture))
        .pipe(take(1), untilDestroyed)
        .subscribe(() => {
          this.isListening = false;
          this.listenToPage();
        });
      return;
    }
    // After the page's own answer to the pull: what that asks for isn't asked for twice.
    const pulls = fromEvent(page, 'ionRefresh').pipe(
      tap(() => this.outdate()),
      delay(refreshDelayMs),
    );
    fromEvent(page, 'ionViewWillLeave')
      .pipe(untilDestroyed)
      .subscribe(() => (this.isLeaving = true));
    const entries = fromEvent(page, 'ionViewWillEnter').pipe(tap(() => (this.isLeaving = false)));
    merge(entries, pulls)
      .pipe(untilDestroyed)
      .subscribe(() => this.resume());
    // Another page can open only when this one has.
    fromEvent(page, 'ionViewDidEnter')
      .pipe(untilDestroyed)
      .subscribe(() => this.missedSteps.splice(0).forEach(step => step()));
  }

  /** Who tries again knows of the last failure, which would stay beside the success. */
  private forgetError(flag: string): void {
    const error = this.errors.get(flag);
    if (error) {
      this.errors.delete(flag);
      this.messages.closeToast(error);
    }
  }

  /** What fails on a page that has been left is asked for again at the next entry. */
  private tellFailure(failure: unknown): void {
    if (!isTold(failure) && this.isShown()) {
      void this.messages.showErrorToast();
    }
  }
}
