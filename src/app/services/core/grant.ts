import type { SignInProfile, TokenReply } from '@app/models/sign-in.model';

/** What the user has to do next after a granted sign-in. */
export type GrantStep = 'changeEmail' | 'secondFactor' | 'additionalData' | 'signedIn';

export function signInProfile(reply: TokenReply): SignInProfile {
  const profile = (JSON.parse(reply.data ?? '') as { data?: SignInProfile } | null)?.data;
  if (!profile || typeof profile !== 'object') {
    throw new Error('The token reply holds no profile.');
  }
  return profile;
}

export function stepAfterGrant(profile: SignInProfile): GrantStep {
  if (profile.isNeedToChangeEmail) {
    return 'changeEmail';
  }
  if (profile.needSecondaryAuthentication) {
    return 'secondFactor';
  }
  return profile.isNeedAdditionalData ? 'additionalData' : 'signedIn';
}
