import { inject, Injectable } from '@angular/core';
import {
  catchError,
  defaultIfEmpty,
  defer,
  EMPTY,
  type Observable,
  of,
  switchMap,
  take,
  timeout,
} from 'rxjs';
import { Constants } from '@app/constants';
import type { PaymentResult, Purchase } from '@app/models/payment.model';
import { StorageManager } from '@app/utilities/storage-manager';
import { MessagesService } from './messages.service';

const longestLookMs = 30_000;
// By then it shows whether it was booked.
const rememberedMs = 3_600_000;

interface Remembered {
  things: string[];
  at: number;
}

/**
 * The payments that may have been made although nobody said so. Kept beyond a sign-out: the same user may sign in again
 * and pay again. Kept over a start of the app, too: the phone can end it while the user is at the bank's.
 */
@Injectable({ providedIn: 'root' })
export class UnconfirmedPayments {
  private readonly messages = inject(MessagesService);
  private readonly purchases = new Map<string, Purchase>(this.remembered());
  /** Paid for right now, perhaps on a page that the user has left. */
  private readonly underWay = new Map<string, Purchase>();

  begin(purchase: Purchase): void {
    purchase.things.forEach(thing => this.underWay.set(thing, purchase));
    this.remember();
  }

  /** Comes after `add` or `remove`, and for a payment that never began, too. */
  end(purchase: Purchase): void {
    purchase.things
      .filter(thing => this.underWay.get(thing) === purchase)
      .forEach(thing => this.underWay.delete(thing));
    this.remember();
  }

  add(purchase: Purchase): void {
    purchase.things.forEach(thing => this.purchases.set(thing, purchase));
  }

  remove(purchase: Purchase): void {
    for (const thing of purchase.things) {
      this.purchases.delete(thing);
      this.underWay.delete(thing);
    }
  }

  /** What the record tells of its payment; nothing while it is open or can't be read. */
  look(purchase: Purchase): Observable<PaymentResult | undefined> {
    return defer(() => purchase.find?.() ?? of(undefined)).pipe(
      take(1),
      timeout(longestLookMs),
      catchError(() => of(undefined)),
      defaultIfEmpty(undefined),
    );
  }

  /**
   * Comes before each payment. Gives the record's account of it if all has been paid meanwhile, nothing if it may be
   * paid now, and ends without a value if the user rather waits.
   */
  check(purchase: Purchase): Observable<PaymentResult | undefined> {
    return defer(() => {
      const earlier = purchase.things
        .map(thing => this.purchases.get(thing) ?? this.underWay.get(thing))
        .find(Boolean);
      // What an earlier run of the app has left can't look by itself.
      return earlier ? this.checkAfter(earlier.find ? earlier : purchase, purchase) : of(undefined);
    });
  }

  private checkAfter(earlier: Purchase, purchase: Purchase): Observable<PaymentResult | undefined> {
    return this.look(earlier).pipe(
      switchMap(result => {
        if (!result) {
          return this.ask('payments.mayHaveBeenPaid').pipe(
            switchMap(again => (again ? of(undefined) : EMPTY)),
          );
        }
        this.remove(earlier);
        if (purchase.isRepeatable) {
          return this.ask('payments.hasBeenPaid').pipe(switchMap(again => of(again ? undefined : result)));
        }
        const isAllPaid = purchase.things.every(thing => earlier.things.includes(thing));
        return isAllPaid ? of(result) : this.check(purchase);
      }),
    );
  }

  private remember(): void {
    const things = [...this.purchases.keys(), ...this.underWay.keys()];
    const remembered: Remembered = { things, at: Date.now() };
    StorageManager.set(Constants.unconfirmedPaymentsStorageKey, things.length ? remembered : undefined);
  }

  private remembered(): [string, Purchase][] {
    const last = StorageManager.get<Remembered>(Constants.unconfirmedPaymentsStorageKey);
    return last && Date.now() - last.at < rememberedMs
      ? last.things.map(thing => [thing, { things: [thing] }])
      : [];
  }

  private ask(question: string): Observable<boolean> {
    return defer(() =>
      this.messages.confirmRepeat('payments.payAgainTitle', question, 'payments.payAgain', 'general.cancel'),
    );
  }
}
