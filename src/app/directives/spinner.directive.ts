import { Directive, ElementRef, inject, Input } from '@angular/core';

/** Lays a spinner over the element while the flag is true. */
@Directive({ selector: '[app-spinner]' })
export class SpinnerDirective {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private block?: HTMLElement;

  @Input('app-spinner') set isBusy(isBusy: boolean | null | undefined) {
    this.block?.remove();
    this.block = isBusy ? document.createElement('div') : undefined;
    if (this.block) {
      this.block.className = 'spinnerDiv';
      this.block.append(document.createElement('ion-spinner'));
      this.host.append(this.block);
    }
  }
}
