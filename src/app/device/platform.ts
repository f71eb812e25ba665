import type { Observable } from 'rxjs';

export type PlatformKind = 'android' | 'ios' | 'desktop';

/** What the back end reads in the header "OS". */
export const osHeader: Record<PlatformKind, string> = { android: 'Android', ios: 'iOS', desktop: '' };

/** The phone or browser that the app runs on. */
export abstract class DevicePlatform {
  abstract readonly kind: PlatformKind;
  /** True where the phone's plug-ins, or their stand-ins, answer. */
  abstract readonly isNative: boolean;
  abstract readonly paused: Observable<void>;
  abstract readonly resumed: Observable<void>;
  abstract ready(): Promise<void>;
  abstract exitApp(): void;
  /** Loads the app's start page again, which starts everything afresh. */
  abstract reloadStartPage(): void;
}
