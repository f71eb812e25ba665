import { Directive, ElementRef, inject } from '@angular/core';
import { plainNumber, westernDigits } from '@app/utilities/western-digits';

// Also fired by soft keyboards, which raise no key press.
const typed = ['insertText', 'insertCompositionText', 'insertFromPaste', 'insertFromDrop'];

/** A text field that takes digits only. What a mask, the page or the phone's autofill sets stays as it is. */
@Directive({ selector: '[AcceptOnlyNumbers]', host: { '(keydown.enter)': 'holdEnter($event)' } })
export class AcceptOnlyNumbers {
  private valueBefore?: string;

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // On the way down, before a mask on the same field has its turn.
    host.addEventListener('beforeinput', event => this.check(event), true);
    host.addEventListener('input', event => this.correct(event.target as HTMLInputElement), true);
  }

  /** Buttons within the field still take the key. */
  holdEnter(event: Event): void {
    if (event.target instanceof HTMLInputElement) {
      event.preventDefault();
    }
  }

  private check(event: InputEvent): void {
    const text = event.data ?? '';
    const digits = plainNumber(text);
    this.valueBefore = undefined;
    if (!typed.includes(event.inputType) || !text || /^\d+$/.test(text)) {
      return;
    }
    const isRefused = !/^\d+$/.test(digits);
    if (!event.cancelable) {
      // The keyboard composes the text: it can only be put right afterwards.
      this.valueBefore = isRefused ? (event.target as HTMLInputElement).value : undefined;
      return;
    }
    event.preventDefault();
    event.stopPropagation();
    if (!isRefused) {
      // The one way to insert text that masks and undo take notice of.
      document.execCommand('insertText', false, digits);
    }
  }

  private correct(field: HTMLInputElement): void {
    const value = this.valueBefore ?? westernDigits(field.value);
    this.valueBefore = undefined;
    if (value !== field.value) {
      field.value = value;
    }
  }
}
