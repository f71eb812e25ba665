import { StorageManager } from '@app/utilities/storage-manager';

const storageKey = 'identity-attempt';
const longestAttemptMs = 15 * 60_000;

interface Pending {
  state: string;
  startedAt: number;
}

/** The code that the provider gave, or the key of what to tell the user. */
export type IdentityReturn = { code: string } | { refusal: string };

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

  /**
   * Reads the way back from the provider, which ends the attempt. Nothing when none is pending. Anybody can make a link
   * with a code of their own: only the state of this attempt proves that the provider sent it.
   */
  finish(query: URLSearchParams): IdentityReturn | undefined {
    const pending = this.pending();
    if (!pending) {
      return undefined;
    }
    const code = query.get('code');
    const error = query.get('error');
    if (query.get('state') === pending.state) {
      this.giveUp();
      if (code && !error && isUrlSafe(code)) {
        this.acceptedCode = code;
        return { code };
      }
    }
    return {
      refusal: error === 'cancelledOnApp' ? 'login.uaePassCancelledOnApp' : 'login.unableToSignIn',
    };
  }

  /** From now on no return counts. */
  giveUp(): void {
    StorageManager.remove(storageKey);
  }

  /** True once for an accepted code: an address alone signs nobody in. */
  takeCode(code: string): boolean {
    const accepted = !!code && code === this.acceptedCode;
    this.acceptedCode = undefined;
    return accepted;
  }

  private pending(): Pending | undefined {
    const pending = StorageManager.get<Pending>(storageKey);
    return pending && Date.now() - pending.startedAt < longestAttemptMs ? pending : undefined;
  }
}

function isUrlSafe(code: string): boolean {
  return /^[\w.~=-]+$/.test(code);
}
