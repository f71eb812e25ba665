import { Directive, ElementRef, inject, Input } from '@angular/core';
import { SpinnerService } from '@app/services/core/spinner.service';

/** Lays a spinner over the element while the flag is true. */
@Directive({ selector: '[app-spinner]' })
export class SpinnerDirective {
  private readonly spinners = inject(SpinnerService);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private block?: HTMLElement;

  @Input('app-spinner') set isBusy(isBusy: boolean | null | undefined) {
    this.block?.remove();
    this.block = isBusy ? this.spinners.createBlock() : undefined;
    if (this.block) {
      this.host.append(this.block);
    }
  }
}
