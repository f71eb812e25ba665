/*
 * Pastes numbers into a field that carries the directive and checks what it holds afterwards,
 * imitating how WebKit asks before each insertion.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { AcceptOnlyNumbers } from './accept-only-numbers.directive';

@Component({ template: '<div AcceptOnlyNumbers="mobile"><input /></div>', imports: [AcceptOnlyNumbers] })
class MobileField {}

describe('a field for a mobile number', () => {
  let asked: number;

  /** As WebKit does it: the field is asked about a script's text, too. */
  function insert(field: HTMLInputElement, inputType: string, data: string): void {
    asked++;
    const event = new InputEvent('beforeinput', { inputType, data, bubbles: true, cancelable: true });
    // False when the directive has cancelled the event; the text then stays out, as in a browser.
    if (field.dispatchEvent(event)) {
      field.setRangeText(data, field.selectionStart ?? 0, field.selectionEnd ?? 0, 'end');
    }
  }

  it.each([
    ['0501234567', '', '0501234567'],
    ['0501234567', '0527654321', '0501234567'],
    ['+971 50 123 4567', '052', '0501234567'],
    ['4567', '050123', '0501234567'],
  ])('takes %j, which is pasted behind %j, on an iPhone', (pasted, before, after) => {
    const field = TestBed.createComponent(MobileField).nativeElement.querySelector('input');
    // The directive's own insertion comes back as another event, which it has to let through.
    const insertText = (_command: string, _ui?: boolean, text = '') => insert(field, 'insertText', text);
    Object.assign(document, { execCommand: insertText });
    // Setting the value puts the cursor at its end, so "4567" lands behind "050123".
    field.value = before;
    asked = 0;
    insert(field, 'insertFromPaste', pasted);
    expect(field.value).toBe(after);
    // One question for the paste and at most one for the insertion it causes. More would mean that
    // the directive keeps answering itself.
    expect(asked).toBeLessThan(3);
  });
});
