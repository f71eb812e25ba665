import type { Observable } from 'rxjs';

export interface DeepLink {
  /** "/wayl-mobile-login" for "scheme://wayl-mobile-login?code=1", "" or "/" for a bare link. */
  path: string;
  query: URLSearchParams;
}

export abstract class DeepLinks {
  /** Links that opened the app or brought it to the front; the one that started it comes first. */
  abstract readonly opened: Observable<DeepLink>;
}
