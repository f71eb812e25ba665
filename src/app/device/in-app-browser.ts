import { type Observable, distinctUntilChanged, filter, map } from 'rxjs';

export interface BrowserOptions {
  hidden?: boolean;
  addressBar?: boolean;
  clearCache?: boolean;
}

export interface BrowserEvent {
  type: 'loadstart' | 'loadstop' | 'loaderror' | 'exit';
  url: string;
  code?: number;
  message?: string;
}

export interface BrowserWindow {
  /** Ends after "exit". */
  readonly events: Observable<BrowserEvent>;
  show(): void;
  close(): void;
  /** The address shown at this moment, read by a script in the page. */
  address(): Promise<string | undefined>;
}

export abstract class InAppBrowser {
  /** Nothing when the window could not be made. */
  abstract open(url: string, options?: BrowserOptions): BrowserWindow | undefined;
}

/** The phone's own browser, outside the app. */
export abstract class SystemBrowser {
  abstract open(url: string): Promise<void>;
}

/**
 * Each address that the window is sent to, once, whatever event tells it.
 * An address that belongs to another app comes as the start of a page on iOS and as an error on Android.
 */
export function visitedAddresses(window: BrowserWindow): Observable<string> {
  return window.events.pipe(
    filter(event => event.type !== 'exit' && !!event.url),
    map(event => event.url),
    distinctUntilChanged(),
  );
}
