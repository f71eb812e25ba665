import { inject, Injectable } from '@angular/core';
import { defer, map, type Observable } from 'rxjs';
import { Constants } from '@app/constants';
import type { Paged, ReplyEnvelope } from '@app/models/reply-envelope.model';
import { StorageManager } from '@app/utilities/storage-manager';
import { AuthenticationService } from './authentication.service';

/** A change that was made, or of which nobody knows. */
export interface Remembered {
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

/**
 * Keeps the changes of the last hour beyond the page, a sign-out and the run of the app: the phone can end it while the
 * user is at the bank's. Each user hears of his own only. `OnceService` writes it.
 */
@Injectable({ providedIn: 'root' })
export class ChangeMemory {
  private readonly authentication = inject(AuthenticationService);
  private all = this.stored();

  get user(): string | undefined {
    return this.authentication.getUsername();
  }

  /** For records that don't show yet what was paid for. */
  isMade(thing: string): boolean {
    return this.concerning([thing]).some(({ isMade }) => isMade);
  }

  /** The newest first. */
  concerning(things: string[]): Remembered[] {
    return this.own.filter(other => other.things.some(thing => things.includes(thing))).reverse();
  }

  /**
   * One page of what is still to be paid for. What has just been paid for may stand in the back end's pages for some
   * minutes more: all are asked for, so that the page is full without it. `things` is how the names of their kind begin.
   */
  searchUnpaid<T, C extends { pageNo: number; pageSize: number }>(
    things: string,
    criteria: C,
    search: (criteria: C) => Observable<ReplyEnvelope<Paged<T>>>,
    isPaid: (record: T) => boolean,
  ): Observable<ReplyEnvelope<Paged<T>>> {
    const { pageNo, pageSize } = criteria;
    return defer(() => {
      const isOfKind = (thing: string): boolean => thing.startsWith(things);
      if (!this.own.some(paid => paid.isMade && paid.things.some(isOfKind))) {
        return search(criteria);
      }
      return search({ ...criteria, pageNo: 0, pageSize: 0 }).pipe(
        map(reply => {
          if (!reply.data?.items) {
            return reply;
          }
          const unpaid = reply.data.items.filter(record => !isPaid(record));
          const page = pageSize ? unpaid.slice((pageNo - 1) * pageSize, pageNo * pageSize) : unpaid;
          return { ...reply, data: { items: page, totalCount: unpaid.length } };
        }),
      );
    });
  }

  add(things: string[], choice?: string): Remembered {
    const begun = { user: this.user, things, choice, at: Date.now() };
    this.all.push(begun);
    this.save();
    setTimeout(() => this.save(), rememberedMs + 1);
    return begun;
  }

  forget(isOver: (change: Remembered) => boolean): void {
    this.all = this.all.filter(change => !isOver(change));
    this.save();
  }

  /** After each change to what is remembered. */
  save(): void {
    this.all = this.all.filter(isRecent);
    StorageManager.set(Constants.unconfirmedPaymentsStorageKey, this.all.length ? this.all : undefined);
  }

  private get own(): Remembered[] {
    return this.all.filter(isRecent).filter(({ user }) => user === this.user);
  }

  private stored(): Remembered[] {
    const stored = StorageManager.get<Remembered[]>(Constants.unconfirmedPaymentsStorageKey);
    return Array.isArray(stored) ? stored.filter(change => change?.things && isRecent(change)) : [];
  }
}

/** A clock that was set back doesn't keep anything for longer. */
function isRecent({ at }: Remembered): boolean {
  return Math.abs(Date.now() - at) < rememberedMs;
}
