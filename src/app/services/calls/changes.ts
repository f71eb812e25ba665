import { inject } from '@angular/core';
import { take } from 'rxjs';
import type { ReplyEnvelope } from '@app/models/reply-envelope.model';
import { AuthenticationService } from '@app/services/core/authentication.service';
import { MessagesService } from '@app/services/core/messages.service';
import { type Call, type CallSteps, outcomeOf, start, tellRefusal } from './outcome';
import type { PageLife } from './page-life';
import { isTold } from './told-failures';
import { UnderWay } from './under-way';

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

/** What an owner changes: sent once, and to the end even if its page is left. */
export class Changes {
  private readonly messages = inject(MessagesService);
  private readonly authentication = inject(AuthenticationService);
  private readonly underWay = inject(UnderWay);
  private missedSteps: (() => void)[] = [];
  /** What the user was told when a change failed, by the change's flag. */
  private readonly errors = new Map<string, string>();

  constructor(
    private readonly owner: object,
    private readonly page: PageLife,
  ) {
    page.entered.subscribe(() => this.missedSteps.splice(0).forEach(step => step()));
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
          if (this.page.isShown()) {
            steps.steer?.(reply.data, reply);
          } else if (steps.steer) {
            staysUp = true;
            this.missedSteps.push(() => {
              flags[flag] = isFinal;
              steps.steer?.(reply.data, reply);
            });
            this.page.follow();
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

  /** Who tries again knows of the last failure, which would stay beside the success. */
  private forgetError(flag: string): void {
    const error = this.errors.get(flag);
    if (error) {
      this.errors.delete(flag);
      this.messages.closeToast(error);
    }
  }
}
