import { Directive, ElementRef, inject, Input, type OnDestroy, type OnInit } from '@angular/core';

/**
 * `<ion-button [busy]="isSaving">` keeps its name and the focus while it works, and takes no further tap. A form that
 * it sends waits as well, also for the Enter key.
 */
@Directive({
  selector: 'ion-button[busy]',
  host: { '[attr.aria-busy]': 'busy || null', '[class.busy]': 'busy' },
})
export class BusyDirective implements OnInit, OnDestroy {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly spinner = document.createElement('ion-spinner');
  private form?: HTMLFormElement | null;
  private isBusy = false;

  @Input({ required: true }) set busy(isBusy: boolean | null | undefined) {
    this.isBusy = !!isBusy;
    if (this.isBusy) {
      this.host.prepend(this.spinner);
    } else {
      this.spinner.remove();
    }
  }
  get busy(): boolean {
    return this.isBusy;
  }

  constructor() {
    this.spinner.slot = 'start';
    this.spinner.ariaHidden = 'true';
  }

  ngOnInit(): void {
    this.form = this.host.closest('form');
    this.host.addEventListener('click', this.hold, { capture: true });
    this.form?.addEventListener('submit', this.hold, { capture: true });
  }

  ngOnDestroy(): void {
    this.form?.removeEventListener('submit', this.hold, { capture: true });
  }

  private readonly hold = (event: Event): void => {
    if (this.isBusy) {
      event.preventDefault();
      event.stopImmediatePropagation();
    }
  };
}
