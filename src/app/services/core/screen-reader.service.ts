import { inject, Injectable } from '@angular/core';
import { Title } from '@angular/platform-browser';

const titles = 'ion-title, h1';

/**
 * Tells who listens to the screen where they are. A page gives its title to the document and is read from there; after
 * a step back, from the button that had led away. A dialog is called by its title or, without one, by its text.
 */
@Injectable({ providedIn: 'root' })
export class ScreenReader {
  private readonly document = inject(Title);
  private readonly leftAt = new WeakMap<HTMLElement, HTMLElement>();
  private readonly titleChanges = new MutationObserver(([{ target }]) => this.nameDocument(target));

  constructor() {
    // The steps of a page don't bubble, but they can be met on their way down.
    listen('ionViewWillLeave', page => this.leave(page), true);
    listen('ionViewDidEnter', page => this.enter(page), true);
    listen('ionModalWillPresent', nameModal);
    listen('ionModalDidPresent', nameModal);
    listen('ionAlertWillPresent', nameAlert);
  }

  private leave(page: HTMLElement): void {
    const focused = focusedElement();
    // A field would open the keyboard.
    if (page.contains(document.activeElement) && focused?.matches('button, a')) {
      this.leftAt.set(page, focused);
    }
  }

  private enter(page: HTMLElement): void {
    // The frame of the signed-in area enters as well, and so does what lies in a modal.
    if (page.querySelector('ion-router-outlet') || !page.closest('ion-router-outlet')) {
      return;
    }
    this.titleChanges.disconnect();
    const title = page.querySelector<HTMLElement>(titles) ?? page.querySelector<HTMLElement>('h2');
    if (title) {
      this.nameDocument(title);
      this.titleChanges.observe(title, { characterData: true, childList: true, subtree: true });
      title.tabIndex = -1;
    }
    afterDrawing(() => this.startReading(page, title));
  }

  private startReading(page: HTMLElement, title: HTMLElement | null): void {
    const focused = document.activeElement;
    const isFree = !focused?.closest('ion-modal, ion-alert, ion-action-sheet, ion-popover');
    if (isFree && !page.contains(focused) && !page.classList.contains('ion-page-hidden')) {
      const start = this.leftAt.get(page);
      (start?.isConnected ? start : title)?.focus({ preventScroll: true });
    }
  }

  private nameDocument(title: Node): void {
    const name = title.textContent?.trim();
    if (name) {
      this.document.setTitle(name);
    }
  }
}

/** To take the focus earlier would have the page laid out twice. */
function afterDrawing(action: () => void): void {
  requestAnimationFrame(() => setTimeout(action));
}

function listen(event: string, use: (element: HTMLElement) => void, capture = false): void {
  document.addEventListener(event, ({ target }) => use(target as HTMLElement), { capture });
}

function focusedElement(): HTMLElement | null {
  const focused = document.activeElement;
  return (focused?.shadowRoot?.activeElement ?? focused) as HTMLElement | null;
}

function nameModal(modal: HTMLElement): void {
  const name = modal.querySelector(`${titles}, h2`)?.textContent?.trim();
  if (name) {
    modal.shadowRoot?.querySelector('[role="dialog"]')?.setAttribute('aria-label', name);
  }
}

function nameAlert(alert: HTMLElement): void {
  const dialog = alert.querySelector('.alert-wrapper:not([aria-labelledby])');
  dialog?.setAttribute('aria-labelledby', dialog.getAttribute('aria-describedby') ?? '');
}
