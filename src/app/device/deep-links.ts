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

/** Reads an address of the app's own scheme, whose host counts as the first part of the path, or a web address. */
export function readDeepLink(url: string): DeepLink {
  const [, scheme, host, path, query] = /^([^:]*):(?:\/\/)?([^/?#]*)([^?#]*)\??([^#]*)/.exec(url) ?? [];
  const isWebAddress = /^https?$/i.test(scheme ?? '');
  const fullPath = isWebAddress || !host ? path : `/${host}${path}`;
  return {
    path: fullPath.length > 1 ? fullPath.replace(/\/$/, '') : fullPath,
    query: new URLSearchParams(query),
  };
}
