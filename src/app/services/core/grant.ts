import type { CredentialVm, SignInProfile, TokenReply } from '@app/models/sign-in.model';
import { WayIn } from './way-in';

/** What the user has to do next after a granted sign-in. */
export type GrantStep = 'changeEmail' | 'secondFactor' | 'additionalData' | 'signedIn';

export interface Grant {
  step: GrantStep;
  profile: SignInProfile;
  /** What the user proved it with. */
  credential: CredentialVm;
  wayIn: WayIn;
}

export function readGrant(reply: TokenReply, credential: CredentialVm): Grant {
  const profile = (JSON.parse(reply.data ?? '') as { data?: SignInProfile } | null)?.data;
  if (!profile || typeof profile !== 'object') {
    throw new Error('The token reply holds no profile.');
  }
  return { step: stepAfter(profile, credential), profile, credential, wayIn: new WayIn() };
}

function stepAfter(profile: SignInProfile, { otpValue }: CredentialVm): GrantStep {
  if (profile.isNeedToChangeEmail) {
    return 'changeEmail';
  }
  // That the account has a second factor may still be said after its code.
  if (profile.needSecondaryAuthentication && !otpValue) {
    return 'secondFactor';
  }
  return profile.isNeedAdditionalData ? 'additionalData' : 'signedIn';
}
