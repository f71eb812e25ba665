import type { Observable } from 'rxjs';

export abstract class NetworkState {
  /** The type reported last ("none", "wifi", "cellular" …), or nothing before the first report. */
  abstract readonly connectionType: string | undefined;
  abstract readonly connected: Observable<void>;
  abstract readonly disconnected: Observable<void>;
}
