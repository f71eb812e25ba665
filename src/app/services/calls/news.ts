import { Observable, Subject, tap } from 'rxjs';
import { isAnswerLost } from './lost-answers';

/** What the back end's records are about. REST clients name it beside each call that reads or changes some. */
export type Topic =
  | 'cards'
  | 'content'
  | 'fines'
  | 'notifications'
  | 'parking'
  | 'permits'
  | 'profile'
  | 'requests'
  | 'tolls'
  | 'vehicles'
  | 'visitors'
  | 'wallets';

// Nobody tells of what other phones and the operator change.
const staysTrueMs = 10 * 60_000;
// The back end may still be at work, or the bank.
const laterMs = [7_000, 30_000];

/** Counts the news, so that each read can tell what came after it. */
let count = 0;
let latestOfAll = 0;
const latest = new Map<Topic, number>();
let reader: ReadTopics | undefined;

/** Something was told by `changed`, or the app is back on screen, where all may be old by now. */
export const news = new Subject<void>();

/** Without topics, anything may have changed. */
export function changed(...topics: Topic[]): void {
  count++;
  latestOfAll = topics.length ? latestOfAll : count;
  topics.forEach(topic => latest.set(topic, count));
  news.next();
}

/** For what may show, or be made, only some time after its answer. */
export function changesSoon(...topics: Topic[]): void {
  changed(...topics);
  laterMs.forEach(ms => setTimeout(() => changed(...topics), ms));
}

/** A call that changes something. A refusal tells, too, that what is on screen may be outdated. */
export function changes<T>(topics: Topic[], call: Observable<T>): Observable<T> {
  return call.pipe(
    tap({
      next: () => changed(...topics),
      error: (failure: unknown) => isAnswerLost(failure) && changesSoon(...topics),
    }),
  );
}

/** A call that reads: whoever shows what it gives reads it anew when that has changed. */
export function shows<T>(topics: Topic[], call: Observable<T>): Observable<T> {
  return new Observable(subscriber => {
    reader?.add(topics);
    return call.subscribe(subscriber);
  });
}

/** Whether what is asked for takes the place of what stands there, and nobody waits for it. */
export function isReadAnew(): boolean {
  return !!reader?.isAnew;
}

/** Keeps in mind for whom a request is made, so that the ones that follow from its answer count, too. */
export function onBehalf<T>(source: Observable<T>): Observable<T> {
  return new Observable(subscriber => {
    const asking = reader;
    return source.subscribe({
      next: value => within(asking, () => subscriber.next(value)),
      error: error => within(asking, () => subscriber.error(error)),
      complete: () => within(asking, () => subscriber.complete()),
    });
  });
}

/** What one read shows, and whether that may have changed since it began. */
export class ReadTopics {
  private readonly topics = new Set<Topic>();
  private began = count;
  // The clock that runs on while the phone sleeps.
  private readonly at = Date.now();

  constructor(readonly isAnew = false) {}

  get isOutdated(): boolean {
    // Also after the clock was set back.
    const isOld = Math.abs(Date.now() - this.at) > staysTrueMs;
    const newest = Math.max(latestOfAll, ...[...this.topics].map(topic => latest.get(topic) ?? 0));
    return this.topics.size > 0 && (isOld || newest > this.began);
  }

  /** The user wants to see it anew, whatever the news. */
  get isPulled(): boolean {
    return this.began < 0;
  }

  outdate(): void {
    this.began = -1;
  }

  add(topics: Topic[]): void {
    topics.forEach(topic => this.topics.add(topic));
  }

  /** All that `source` asks for belongs to this read. */
  of<T>(source: Observable<T>): Observable<T> {
    return new Observable(subscriber => within(this, () => source.subscribe(subscriber)));
  }
}

function within<T>(next: ReadTopics | undefined, action: () => T): T {
  const before = reader;
  reader = next;
  try {
    return action();
  } finally {
    reader = before;
  }
}
