/** Headers by which a request asks for special handling; their value is "true". */
export enum InterceptorEnums {
  /** No bearer token. */
  ExternalUrl = 'externalUrl',
  IgnoreSpinner = 'ignoreSpinner',
  /** No message tells a failure: the caller does. Signing in and checking the token are left to it altogether. */
  IgnoreError = 'ignoreError',
}
