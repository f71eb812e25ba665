import { type Observable, tap } from 'rxjs';
import type { ReplyEnvelope } from '@app/models/reply-envelope.model';
import type { BaseComponent } from '@app/pages/base.component';
import type { SendSteps } from '@app/services/calls/back-end-calls';
import { isRefusal } from '@app/services/calls/lost-answers';
import type { OtpComponent } from './otp.component';

export interface CodeStepOptions<P, V, R> {
  /** The page's own member that is true while a code is checked or asked for. */
  flag: keyof P & string;
  verify(otp: string): Observable<ReplyEnvelope<V>>;
  verified: SendSteps<V>;
  request(): Observable<ReplyEnvelope<R>>;
  /** Runs after a success only: what belongs to the last code sent stays until there is a new one. */
  requested?(data: R, reply: ReplyEnvelope<R>): void;
  /** In place of the toast with the back end's message. */
  requestRefused?(reply: ReplyEnvelope<R>): void;
  /** What becomes of the typed digits when a new code was sent. Without one all stays as it is, for another try. */
  afterRequest(): 'empty' | 'keep';
}

/**
 * A page's side of `app-otp`: checks a code, asks for a new one, and gives the boxes free again on every end. A refused
 * code is taken out of them; one that may not have arrived stays for another try.
 * `<app-otp (verify)="code.verify($event)" (resend)="code.request()" />`
 */
export class CodeStep<P extends BaseComponent, V, R> {
  /** The widget may not be there yet. */
  constructor(
    private readonly page: P,
    private readonly widget: () => OtpComponent | undefined,
    private readonly options: CodeStepOptions<P, V, R>,
  ) {}

  verify(otp: string): void {
    const { flag, verify, verified } = this.options;
    let isRefused = false;
    const check = () => verify(otp).pipe(tap({ error: failure => (isRefused = isRefusal(failure)) }));
    const isSent = this.page.send(flag, check, {
      ...verified,
      ended: how => {
        this.widget()?.enableControls();
        if (isRefused || how === 'refused') {
          this.widget()?.clear();
        } else if (how === 'failed') {
          // The code may be spent.
          this.widget()?.allowResend();
        }
        verified.ended?.(how);
      },
    });
    if (!isSent) {
      this.widget()?.enableControls();
    }
  }

  request(): void {
    const { flag, request, requested, requestRefused, afterRequest } = this.options;
    const isSent = this.page.send(flag, request, {
      done: requested,
      refused: requestRefused,
      ended: how => {
        this.widget()?.enableControls();
        if (how === 'done') {
          this.widget()?.startResendTimer();
          if (afterRequest() === 'empty') {
            this.widget()?.clear();
          }
        }
      },
    });
    if (!isSent) {
      this.widget()?.enableControls();
    }
  }
}
