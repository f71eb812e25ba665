import type { CredentialVm, TokenReply, UaePassChangeEmail } from '@app/models/sign-in.model';
import type { Grant } from './grant';

// The provider's code is taken up again by a mere tap, which somebody else may make later.
const codeStaysGoodMs = 60_000;

/** A granted sign-in that could not be led into the app, with its tokens. */
export interface Withheld {
  grant: Grant;
  tokens: TokenReply;
}

/**
 * What is known of somebody who wants to get in. Each entry of the sign-in page begins a new one: who is back there has given
 * the last one up.
 */
export class SignInAttempt {
  /** The address that the account must change before its owner may go in. */
  uaePassChangeEmailRequired?: UaePassChangeEmail;
  uaePassOldEmail?: string;
  private withheld?: Withheld & { since: number };

  /** For whoever brings the same proof next: a code that is spent can't be sent twice. */
  withhold(withheld: Withheld): void {
    this.withheld = { ...withheld, since: Date.now() };
  }

  /** The same proof is still as good as before. */
  get isWithheld(): boolean {
    return !!this.withheld;
  }

  /** The provider's code whose way into the app has just failed. */
  get withheldCode(): string | undefined {
    const { grant, since = 0 } = this.withheld ?? {};
    return Date.now() - since < codeStaysGoodMs ? grant?.credential.code : undefined;
  }

  /** Another proof ends what was withheld. */
  takeUpAgain(credential: CredentialVm): Withheld | undefined {
    const { withheld } = this;
    this.withheld = undefined;
    const isSame = JSON.stringify(withheld?.grant.credential) === JSON.stringify(credential);
    return isSame ? withheld : undefined;
  }
}
