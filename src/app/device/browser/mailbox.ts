import { Observable, Subject, defer, from, merge } from 'rxjs';

/** A stream that keeps what comes before anybody listens, as the phone does with what opened the app. */
export class Mailbox<T> {
  private readonly sent = new Subject<T>();
  private kept: T[] = [];

  readonly mail: Observable<T> = defer(() => merge(from(this.kept.splice(0)), this.sent));

  send(message: T): void {
    if (this.sent.observed) this.sent.next(message);
    else this.kept.push(message);
  }
}
