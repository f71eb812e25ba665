import { DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { delay, type Subscription, takeUntil, tap } from 'rxjs';
import type { ReplyEnvelope } from '@app/models/reply-envelope.model';
import { AuthenticationService } from '@app/services/core/authentication.service';
import { MessagesService } from '@app/services/core/messages.service';
import { news, ReadTopics } from './news';
import { type Call, type CallSteps, type End, type Outcome, outcomeOf, start, tellRefusal } from './outcome';
import { type PageLife, refreshDelayMs } from './page-life';
import { isTold, markUntold } from './told-failures';

const anotherTryMs = 30_000;

export interface LoadSteps<T> extends CallSteps<T> {
  /** In place of the same call when what it gave has changed, as for a list of several pages. */
  again?(): void;
  /** True if the page shows a lost answer where the data would stand, or nobody misses them: no toast tells it then. */
  isFailureShown?(): boolean;
  /** Nobody has asked for it, and nobody hears that it couldn't be had, as on a page that tells of a success. */
  isUnasked?: boolean;
}

/**
 * "asked": the user waits for it. "unasked": news have set it off, or the app itself. "anew": so they have, and what an
 * earlier read gave stands there.
 */
type Occasion = 'asked' | 'unasked' | 'anew';

interface Read {
  state: 'under way' | 'shown' | 'due';
  topics: ReadTopics;
  /** What this read or an earlier one gave stands there. */
  hasData: boolean;
  /** Any news are a reason to ask for it again, whatever they are about. */
  isDueWithNews?: boolean;
  subscription?: Subscription;
  again(): void;
  ended?(how: End): void;
}

/**
 * What an owner reads, and when it is asked for again:
 * - what is shown, when it has changed, and by a pull
 * - what is due, since it was cut off or in vain, at the next entry and by a pull; what has failed, with any news, too
 */
export class Reads {
  private readonly messages = inject(MessagesService);
  private readonly authentication = inject(AuthenticationService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly reads = new Map<string, Read>();
  /** The keys of what was read anew in vain, and is tried once more. */
  private readonly triedAgain = new Set<string>();
  private occasion: Occasion = 'asked';
  private waiting: (() => void)[] = [];

  constructor(protected readonly page: PageLife) {
    const untilDestroyed = takeUntilDestroyed<void>(this.destroyRef);
    this.destroyRef.onDestroy(() => this.dropReads());
    // Whoever has changed something may be about to leave.
    news.pipe(delay(refreshDelayMs), untilDestroyed).subscribe(() => this.showNews());
    page.entering.subscribe(() => this.resume());
    // After the page's own answer to the pull: what that asks for isn't asked for twice.
    const pulls = page.pulled.pipe(
      tap(() => this.outdate()),
      delay(refreshDelayMs),
    );
    pulls.pipe(untilDestroyed).subscribe(() => this.resume());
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
    const standing = steps.again ?? again;
    const occasion = this.occasion === 'asked' && steps.isUnasked ? 'unasked' : this.occasion;
    const hasData = occasion === 'anew';
    const read: Read = {
      state: 'under way',
      topics: new ReadTopics(hasData),
      hasData,
      again: hasData ? standing : again,
      ended: steps.ended,
    };
    this.reads.set(key, read);
    const answer = read.topics.of(start(call)).pipe(takeUntil(this.authentication.signedOut));
    read.subscription = outcomeOf(answer).subscribe(outcome => {
      const isInVain = outcome.how === 'failed' || outcome.how === 'refused';
      const end: End = hasData && isInVain ? 'kept' : outcome.how;
      // First of all: `use` may ask for the same again.
      read.state = end === 'done' ? 'shown' : 'due';
      this.page.follow();
      try {
        if (outcome.how === 'done') {
          this.triedAgain.delete(key);
          read.hasData = true;
          read.again = standing;
          use(outcome.reply.data, outcome.reply);
        } else {
          // What was told as refused isn't told again with all news.
          read.isDueWithNews = end === 'failed' || end === 'kept';
          if (end === 'kept') {
            this.tryAgainLater(key, read);
          }
          this.tell(outcome, occasion, steps);
        }
      } finally {
        this.end(read, end);
        if (end === 'done' && this.page.isShown()) {
          // It may have changed on the way.
          this.repeatAll('shown', isOutdated);
        }
      }
    });
  }

  /** Ends one read whose answer is no longer wanted. */
  drop(key: string): void {
    const read = this.reads.get(key);
    this.reads.delete(key);
    if (read) {
      this.cutOff(read);
    }
  }

  /** Ends all reads. `resume` asks again for what has no data yet. */
  dropReads(): void {
    [...this.reads.values()].forEach(read => this.cutOff(read));
  }

  /** The page enters, or was pulled. */
  resume(): void {
    // First what stands there: a list that is read anew needs no next page.
    if (this.page.isShown()) {
      this.repeatAll('shown', isOutdated);
    }
    this.repeatAll('due', () => true, true);
  }

  /** The user wants to see everything anew; it follows with `resume`. */
  outdate(): void {
    this.reads.forEach(read => {
      if (read.state === 'under way' && read.topics.isAnew) {
        // Nobody has waited for it. Now somebody does.
        this.cutOff(read);
      }
      if (read.state !== 'under way') {
        read.topics.outdate();
      }
    });
  }

  /** Settles as soon as no read is under way. */
  readsEnded(): Promise<void> {
    return new Promise(resolve => {
      this.waiting.push(resolve);
      this.tellWaiting();
    });
  }

  private showNews(): void {
    if (this.page.isShown()) {
      this.repeatAll('shown', isOutdated);
      this.repeatAll('due', read => read.isDueWithNews || isOutdated(read));
    }
  }

  private repeatAll(
    state: Read['state'],
    isWanted: (read: Read) => boolean | undefined,
    isAsked?: boolean,
  ): void {
    for (const [key, read] of [...this.reads].filter(([, read]) => read.state === state)) {
      // One that was repeated before may have dropped it.
      if (isWanted(read) && this.reads.get(key) === read) {
        this.repeat(read, isAsked);
      }
    }
  }

  private repeat({ hasData, topics, again }: Read, isAsked = topics.isPulled): void {
    this.occasion = hasData && !topics.isPulled ? 'anew' : isAsked ? 'asked' : 'unasked';
    try {
      again();
    } finally {
      this.occasion = 'asked';
    }
  }

  /** Only once: after that it waits for the next entry or the next news. */
  private tryAgainLater(key: string, read: Read): void {
    if (!this.triedAgain.has(key)) {
      this.triedAgain.add(key);
      setTimeout(() => {
        if (this.reads.get(key) === read && this.page.isShown()) {
          this.repeat(read);
        }
      }, anotherTryMs);
    }
  }

  private tell<T>(outcome: Outcome<T>, occasion: Occasion, steps: LoadSteps<T>): void {
    if (outcome.how === 'refused') {
      if (occasion === 'asked' || (occasion === 'unasked' && steps.refused)) {
        tellRefusal(this.messages, outcome.reply, steps);
      }
    } else if (outcome.how === 'failed') {
      if (occasion !== 'asked') {
        // A 500 is about to be told, whoever has asked.
        markUntold(outcome.failure);
      } else if (!steps.isFailureShown?.() && !isTold(outcome.failure) && this.page.isShown()) {
        // What fails on a page that has been left is asked for again at the next entry.
        void this.messages.showErrorToast();
      }
    }
  }

  private cutOff(read: Read): void {
    if (read.state === 'under way') {
      read.state = 'due';
      read.subscription?.unsubscribe();
      this.end(read, 'dropped');
    }
  }

  private end(read: Read, how: End): void {
    try {
      read.ended?.(how);
    } finally {
      this.tellWaiting();
    }
  }

  private tellWaiting(): void {
    if (![...this.reads.values()].some(({ state }) => state === 'under way')) {
      this.waiting.splice(0).forEach(resolve => resolve());
    }
  }
}

function isOutdated({ topics }: Read): boolean {
  return topics.isOutdated;
}
