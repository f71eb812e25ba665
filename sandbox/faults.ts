import { BareReply } from './api';
import { Refusal } from './refusal';
import type { Account } from './state';
import { text } from './texts';
import type { World } from './world';

export const faultKinds = [
  'refuse',
  'refuse-silently',
  'refuse-after',
  'status',
  'reply',
  'no-answer',
  'lose-answer',
  'slow',
] as const;

/** What goes wrong on purpose, told by path and, if wanted, for one account alone. */
export interface Fault {
  id: number;
  /** As the app calls it below the base address, without its query; a "*" at the end stands for any rest. */
  path: string;
  kind: (typeof faultKinds)[number];
  account?: string;
  /** So many calls pass before the fault begins. */
  after: number;
  /** So many calls fail; without it all do, until the fault is taken away. */
  times?: number;
  status: number;
  milliseconds: number;
  message?: string;
  /** The refusal's code. */
  code?: string;
  reply?: unknown;
}

export function faultFor(
  world: World,
  path: string,
  account: Account | undefined,
  body: unknown,
): Fault | undefined {
  const fault = world.faults.find(
    other => matches(other.path, path) && (!other.account || concerns(other.account, account, body)),
  );
  if (!fault) return undefined;
  if (fault.after > 0) {
    fault.after--;
    return undefined;
  }
  if (fault.times !== undefined && --fault.times <= 0) {
    world.faults = world.faults.filter(other => other !== fault);
  }
  return fault;
}

/** Runs the endpoint as the fault wants it, or not at all. */
export async function inject(fault: Fault, run: () => Promise<unknown>): Promise<unknown> {
  switch (fault.kind) {
    case 'refuse':
      throw refusal(fault);
    case 'refuse-after':
      await run();
      throw refusal(fault);
    case 'refuse-silently':
      throw new Refusal(undefined);
    case 'status':
      return new BareReply(fault.reply ?? '', fault.status);
    case 'reply':
      return new BareReply(fault.reply, fault.status);
    case 'no-answer':
      return undefined;
    case 'slow':
      try {
        return await run();
      } finally {
        await new Promise(resolve => setTimeout(resolve, fault.milliseconds));
      }
    case 'lose-answer':
      return run();
  }
}

const refusal = ({ message, code }: Fault) =>
  new Refusal(text(message ?? 'Refused by the sandbox', message ?? 'مرفوض من الخادم التجريبي'), code);

const matches = (pattern: string, path: string): boolean =>
  pattern.endsWith('*') ? path.startsWith(pattern.slice(0, -1)) : path === pattern;

/** Before a sign-in the user name stands in the body only. */
function concerns(userName: string, account: Account | undefined, body: unknown): boolean {
  if (account) return account.userName === userName;
  const sent = typeof body === 'string' ? body : JSON.stringify(body ?? '');
  return sent.includes(userName) || sent.includes(encodeURIComponent(userName));
}
