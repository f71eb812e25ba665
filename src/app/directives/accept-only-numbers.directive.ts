import { Directive, ElementRef, inject, Input } from '@angular/core';
import { mobileNumber, readMobileNumber } from '@app/utilities/mobile-number';
import { plainNumber, westernDigits } from '@app/utilities/western-digits';

// Also fired by soft keyboards, which raise no key press.
const typed = ['insertText', 'insertCompositionText', 'insertFromPaste', 'insertFromDrop'];

const mobileLength = 10;

/**
 * A text field that takes digits only. What a mask, the page or the phone's autofill sets stays as it is, but for a
 * "mobile", whose country code goes. That field has no `maxlength`, which would cut the number before it is read.
 */
@Directive({ selector: '[AcceptOnlyNumbers]' })
export class AcceptOnlyNumbers {
  @Input('AcceptOnlyNumbers') kind: '' | 'mobile' = '';
  private valueBefore?: string;

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // On the way down, before a mask on the same field has its turn.
    host.addEventListener('beforeinput', event => this.check(event), true);
    host.addEventListener('input', event => this.correct(event.target as HTMLInputElement), true);
  }

  private check(event: InputEvent): void {
    const text = event.data ?? '';
    const field = event.target as HTMLInputElement;
    const digits = this.kind === 'mobile' ? readMobileNumber(text) : plainNumber(text);
    const isRefused = !/^\d+$/.test(digits) || (text.length === 1 && this.isFull(field));
    this.valueBefore = undefined;
    // WebKit asks about the text that is inserted here, too: then all is marked.
    const isWhole = this.kind === 'mobile' && mobileNumber.test(digits) && !isAllMarked(field);
    if (!typed.includes(event.inputType) || !text || (text === digits && !isRefused && !isWhole)) {
      return;
    }
    if (!event.cancelable) {
      // The keyboard composes the text: it can only be put right afterwards.
      this.valueBefore = isRefused ? field.value : undefined;
      return;
    }
    event.preventDefault();
    event.stopPropagation();
    if (isWhole) {
      // A whole number takes the place of the one that is there.
      field.select();
    }
    if (!isRefused) {
      // The one way to insert text that masks and undo take notice of.
      document.execCommand('insertText', false, digits);
    }
  }

  private isFull({ value, selectionStart, selectionEnd }: HTMLInputElement): boolean {
    return this.kind === 'mobile' && value.length >= mobileLength && selectionStart === selectionEnd;
  }

  private correct(field: HTMLInputElement): void {
    const read = this.kind === 'mobile' ? readMobileNumber : westernDigits;
    const value = this.valueBefore ?? read(field.value);
    this.valueBefore = undefined;
    if (value !== field.value) {
      field.value = value;
    }
  }
}

function isAllMarked({ value, selectionStart, selectionEnd }: HTMLInputElement): boolean {
  return selectionStart === 0 && selectionEnd === value.length;
}
