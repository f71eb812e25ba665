/** Fixed names and limits of the app. */
export const Constants = {
  appId: 'com.vsk.rizuDodi',
  storeAndroidAppId: 'com.vsk.rizuDodi',
  storeIosAppId: 'id7263048159',

  defualtLanguage: 'en',
  translationsPath: 'assets/i18n/',

  languageStorageKey: 'language',
  tokenStorageKey: 'auth-token',
  refreshTokenStorageKey: 'refresh-token',
  tokenExpires: 'token-expires',
  userProfileStorageKey: 'user-profile',
  credentialStorageKey: 'credential',
  fingerprintStorageKey: 'fingerprint',
  deviceTokenStorageKey: 'device-token',
  leaversStorageKey: 'leavers',
  ownCredentialStorageKey: 'own-credential',
  reflectedUsersStorageKey: 'reflected-users',
  loggedInBeforeStorageKey: 'loggedInBefore',
  requiredUpdateStorageKey: 'Required-Update',
  paymentTimeoutStorageKey: 'PAYMENT_TIMEOUT',
  unconfirmedPaymentsStorageKey: 'unconfirmed-payments',
  colorBlindStorageKey: 'blind',

  passwordMinLength: 8,
  passwordMaxLength: 126,
  numberOfAllowedAttachments: 6,
  /** For requests that carry files. */
  longestUploadMs: 300_000,
} as const;
