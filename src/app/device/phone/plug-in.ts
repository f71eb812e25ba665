import { NgZone, inject } from '@angular/core';
import { Capacitor, type PluginListenerHandle } from '@capacitor/core';
import { Observable, share } from 'rxjs';

/** False in an ordinary browser, where most plug-ins have nothing behind them. */
export const isPhone = Capacitor.isNativePlatform();

/** The events of a plug-in, which calls its listeners outside Angular's zone. */
export function pluginEvents<T>(
  listen: (report: (event: T) => void) => Promise<PluginListenerHandle>,
): Observable<T> {
  const zone = inject(NgZone);
  return new Observable<T>(subscriber => {
    const listener = listen(event => zone.run(() => subscriber.next(event)));
    listener.catch(() => undefined);
    return () => void listener.then(handle => handle.remove()).catch(() => undefined);
  }).pipe(share());
}
