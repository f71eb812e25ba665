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

/** Reads an address of the app's own scheme, whose host is the first part of the path, or a web address. */
export function readDeepLink(url: string): DeepLink {
  const [, scheme = '', host = '', rest = '', query] =
    /^([^:]*):(?:\/\/)?([^/?#]*)([^?#]*)\??([^#]*)/.exec(url) ?? [];
  const path = host && !/^https?$/i.test(scheme) ? `/${host}${rest}` : rest;
  return {
    path: path === '/' ? path : path.replace(/\/$/, ''),
    query: new URLSearchParams(query),
  };
}
