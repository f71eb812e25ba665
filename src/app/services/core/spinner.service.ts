import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';

const lookAgainMs = 300;
const lingerMs = 1000;

interface Spinner {
  calls: number;
  block: HTMLElement;
}

/** Local spinners inside page elements, by element id, shared by all calls that name the same element. */
@Injectable({ providedIn: 'root' })
export class SpinnerService {
  private readonly translate = inject(TranslateService);
  private readonly spinners = new Map<string, Spinner>();

  /** What lies over an element while it loads. */
  createBlock(className = 'spinnerDiv'): HTMLElement {
    const spinner = document.createElement('ion-spinner');
    spinner.ariaLabel = this.translate.instant('general.loading');
    const block = document.createElement('div');
    block.className = className;
    block.append(spinner);
    return block;
  }

  showSpinner(containerIds?: string[] | null): void {
    for (const id of containerIds ?? []) {
      const spinner = this.spinners.get(id) ?? { calls: 0, block: this.blockFor(id) };
      spinner.calls++;
      this.spinners.set(id, spinner);
      // For each call: the page that held the block may have given way to another one.
      queueMicrotask(() => this.place(id, spinner));
    }
  }

  /** The spinner stays a moment longer, so that calls in quick succession don't flicker. */
  removeSpinner(containerIds?: string[] | null): void {
    if (!containerIds?.length) {
      return;
    }
    const spinners = containerIds.map(id => [id, this.spinners.get(id)] as const);
    setTimeout(() => {
      for (const [id, spinner] of spinners) {
        if (spinner && this.spinners.get(id) === spinner && --spinner.calls <= 0) {
          this.forget(id, spinner);
        }
      }
    }, lingerMs);
  }

  /** All spinners, or those inside one element: a page that leaves must not take those of the next one. */
  removeAllSpinners(within?: Element): void {
    for (const [id, spinner] of [...this.spinners]) {
      if (!within || within.contains(spinner.block)) {
        this.forget(id, spinner);
      }
    }
  }

  private blockFor(containerId: string): HTMLElement {
    const block = this.createBlock(containerId === 'profileId' ? 'spinnerDivFixed' : undefined);
    block.id = `spinner-${containerId}`;
    return block;
  }

  private place(id: string, spinner: Spinner): void {
    if (!this.append(id, spinner)) {
      setTimeout(() => this.append(id, spinner), lookAgainMs);
    }
  }

  private append(id: string, spinner: Spinner): boolean {
    if (this.spinners.get(id) !== spinner) {
      return true;
    }
    const container = findContainer(id);
    if (container !== spinner.block.parentElement) {
      container?.append(spinner.block);
    }
    return !!container;
  }

  private forget(id: string, spinner: Spinner): void {
    this.spinners.delete(id);
    spinner.block.remove();
  }
}

/** Several living pages may hold the same id: the page in view counts, else the last one. */
function findContainer(id: string): Element | undefined {
  const found = Array.from(document.querySelectorAll('[id]')).filter(element => element.id === id);
  return found.filter(element => !element.closest('.ion-page-hidden')).pop() ?? found.pop();
}
