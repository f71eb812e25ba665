import type { Profile, ProfileIdentity, ProfileTrafficFile } from '@app/models/profile.model';
import type { AccountKind } from './accounts';
import type { Text } from './texts';

/** All state of a customer hangs here: a copy of an account shares nothing with the one it came from. */
export interface Account {
  kind: AccountKind | 'registered';
  /** The e-mail address. */
  userName: string;
  password: string;
  isClosed: boolean;
  isAdditionalDataDue: boolean;
  isEmailChangeDue: boolean;
  profile: StoredProfile;
}

export interface StoredProfile extends Omit<Profile, 'gender' | 'nationality'> {
  lookupSecondaryAuthenticationCode: string;
  gender: Text;
  nationality: Text;
  trafficFiles: ProfileTrafficFile[];
  userProfile: ProfileIdentity & { identityNumber: string };
}
