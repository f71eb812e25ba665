import { Injectable, NgZone, inject } from '@angular/core';
import { Subject } from 'rxjs';
import {
  type BrowserEvent,
  type BrowserOptions,
  type BrowserWindow,
  InAppBrowser,
  SystemBrowser,
} from '../in-app-browser';

/**
 * A frame over the app. It sees the addresses of pages on the app's own origin only,
 * which is where the development server shows the sandbox.
 */
@Injectable()
export class FrameBrowser extends InAppBrowser {
  private readonly zone = inject(NgZone);

  open(url: string, options: BrowserOptions = {}): BrowserWindow {
    const events = new Subject<BrowserEvent>();
    const report = (type: BrowserEvent['type']) =>
      this.zone.run(() => events.next({ type, url: addressOf(frame) ?? url }));

    const layer = document.createElement('div');
    layer.className = 'development-browser';
    layer.hidden = !!options.hidden;
    layer.style.cssText =
      'position: fixed; inset: 0; z-index: 30000; flex-direction: column; background: white';
    layer.style.display = options.hidden ? 'none' : 'flex';

    const closeButton = document.createElement('button');
    closeButton.textContent = 'Close';
    closeButton.style.cssText = 'align-self: flex-end; padding: 12px 16px; min-height: 44px';
    closeButton.onclick = () => close();

    const frame = document.createElement('iframe');
    frame.title = 'Browser';
    frame.style.cssText = 'flex: 1; border: 0';
    frame.onload = () => {
      report('loadstop');
      frame.contentWindow?.addEventListener('pagehide', () => setTimeout(() => report('loadstart')));
    };
    frame.src = url;

    const close = () => {
      if (!layer.isConnected) return;
      report('exit');
      layer.remove();
      events.complete();
    };
    layer.append(closeButton, frame);
    document.body.append(layer);
    setTimeout(() => report('loadstart'));
    return {
      events,
      show: () => (layer.style.display = 'flex'),
      close,
      address: async () => addressOf(frame),
    };
  }
}

function addressOf(frame: HTMLIFrameElement): string | undefined {
  try {
    return frame.contentWindow?.location.href;
  } catch {
    return undefined;
  }
}

@Injectable()
export class BrowserSystemBrowser extends SystemBrowser {
  async open(url: string): Promise<void> {
    window.open(url, '_blank', 'noopener');
  }
}
