/** Headers by which a request asks for special handling; their value is "true". */
export enum InterceptorEnums {
  /** No bearer token. */
  ExternalUrl = 'externalUrl',
  IgnoreSpinner = 'ignoreSpinner',
  /** Every failure is left to the caller. */
  IgnoreError = 'ignoreError',
  File = 'file',
}
