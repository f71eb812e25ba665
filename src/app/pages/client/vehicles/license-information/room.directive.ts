import { type AfterViewChecked, Directive, ElementRef, inject, Input } from '@angular/core';

/** Narrows the letters of a drawn text that is longer than its room. */
@Directive({ selector: 'text[room]' })
export class RoomDirective implements AfterViewChecked {
  private readonly host = inject<ElementRef<SVGTextElement>>(ElementRef).nativeElement;
  private fitted?: string | null;

  @Input({ required: true }) room!: number;

  ngAfterViewChecked(): void {
    const { host, room } = this;
    if (host.textContent === this.fitted) {
      return;
    }
    this.fitted = host.textContent;
    host.removeAttribute('textLength');
    if (host.getComputedTextLength() > room) {
      host.setAttribute('lengthAdjust', 'spacingAndGlyphs');
      host.setAttribute('textLength', String(room));
    }
  }
}
