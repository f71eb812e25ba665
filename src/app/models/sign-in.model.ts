/** What one token request says of the user. The password is percent-encoded. */
export interface CredentialVm {
  username?: string;
  password?: string;
  grant_type: 'password';
  otpValue?: string;
  /** The identity provider's authorisation code. */
  code?: string;
  uaePassProfile?: object;
}

/** Kept on the phone for signing in by finger or face. `owner` is the account's own name, however its user has typed it. */
export interface KeptCredential extends CredentialVm {
  owner?: string;
}

export interface TokenReply {
  access_token?: string;
  refresh_token?: string;
  '.expires'?: string;
  /** JSON text of an object whose own `data` is the `SignInProfile`. */
  data?: string;
}

export interface SignInProfile {
  isNeedAdditionalData?: boolean;
  isNeedToChangeEmail?: boolean;
  needSecondaryAuthentication?: boolean;
  ownerLoginInfo?: { username?: string } | null;
  uaePassProfile?: object | null;
  preferredLanguage?: string | null;
  userId?: number | string;
  username?: string;
  fullArabicName?: string;
  fullEnglishName?: string;
  mobileNumber?: string | null;
  identityNumber?: string | null;
}

/** The pending change of an identity-provider account's e-mail address. */
export interface UaePassChangeEmail {
  email?: string;
  code?: string;
  uaePassProfile?: object | null;
}

export interface FingerprintChoice {
  hasPermission: boolean;
}
