import { Changes, type SendSteps } from './changes';
import type { Call } from './outcome';
import { PageLife } from './page-life';
import { type LoadSteps, Reads } from './reads';

export type { Call, LoadSteps, SendSteps };

/** How a page, widget or service calls the back end: `load` for what it reads, `send` for what it changes. */
export class BackEndCalls extends Reads {
  private readonly changes: Changes;

  constructor(owner: object, isShown?: () => boolean) {
    const page = new PageLife(isShown);
    super(page);
    this.changes = new Changes(owner, page);
  }

  isShown(): boolean {
    return this.page.isShown();
  }

  send<T>(flag: string, call: Call<T>, steps?: SendSteps<T>): boolean {
    return this.changes.send(flag, call, steps);
  }
}
