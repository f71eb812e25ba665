import { StorageManager } from '@app/utilities/storage-manager';

const storageKey = 'identity-attempt';
const longestAttemptMs = 15 * 60_000;

interface Pending {
  state: string;
  startedAt: number;
}

/**
 * The sign-in at the identity provider that this phone has begun. It outlives a restart, since the phone may end
 * the app while the provider's is in front.
 */
export class IdentityAttempt {
  private acceptedCode?: string;

  /** Begins an attempt in place of any earlier one; gives the state that the provider has to send back. */
  start(): string {
    const bytes = crypto.getRandomValues(new Uint8Array(18));
    const state = Array.from(bytes, byte => byte.toString(16).padStart(2, '0')).join('');
    StorageManager.set(storageKey, { state, startedAt: Date.now() } satisfies Pending);
    return state;
  }

  get isPending(): boolean {
    return !!this.pending();
  }

  /** Ends the attempt. True when the code belongs to it: a state that comes back must match. */
  accept(code: string | null | undefined, returnedState?: string | null): boolean {
    const pending = this.pending();
    StorageManager.remove(storageKey);
    const belongs =
      !!pending && !!code && isUrlSafe(code) && (!returnedState || returnedState === pending.state);
    this.acceptedCode = belongs ? code : undefined;
    return belongs;
  }

  /** True once for an accepted code: an address alone signs nobody in. */
  takeCode(code: string): boolean {
    const accepted = !!code && code === this.acceptedCode;
    this.acceptedCode = undefined;
    return accepted;
  }

  cancel(): void {
    StorageManager.remove(storageKey);
  }

  private pending(): Pending | undefined {
    const pending = StorageManager.get<Pending>(storageKey);
    return pending && Date.now() - pending.startedAt < longestAttemptMs ? pending : undefined;
  }
}

function isUrlSafe(code: string): boolean {
  return /^[\w.~-]+$/.test(code);
}
