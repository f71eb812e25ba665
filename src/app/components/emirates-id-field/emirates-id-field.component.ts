import { booleanAttribute, Component, Input } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  type ControlValueAccessor,
  FormControl,
  NG_VALIDATORS,
  NG_VALUE_ACCESSOR,
  type ValidationErrors,
  type Validator,
} from '@angular/forms';
import { MaskitoDirective } from '@maskito/angular';
import { maskitoTransform } from '@maskito/core';
import { SharedModule } from '@app/shared.module';
import { digitMask, innerInput } from '@app/utilities/digit-mask';

const length = 15;
const format = '000-0000-0000000-0';
const mask = digitMask(format);

/** As the card shows it. */
export function emiratesIdText(digits?: string | null): string {
  return maskitoTransform(digits ?? '', mask);
}

/** A form control for an Emirates ID: it shows the hyphens that the card has, and holds the digits alone. */
@Component({
  selector: 'app-emirates-id-field',
  templateUrl: './emirates-id-field.component.html',
  imports: [MaskitoDirective, SharedModule],
  providers: [
    { provide: NG_VALUE_ACCESSOR, useExisting: EmiratesIdFieldComponent, multi: true },
    { provide: NG_VALIDATORS, useExisting: EmiratesIdFieldComponent, multi: true },
  ],
})
export class EmiratesIdFieldComponent implements ControlValueAccessor, Validator {
  /** A translation key. */
  @Input() label = 'register.emirateId';
  /** Shows the mark of a required field; the rule is the form's. */
  @Input({ transform: booleanAttribute }) isRequired = false;

  readonly format = format;
  readonly mask = mask;
  readonly innerInput = innerInput;
  /** With hyphens. Touched from the start, so that it tells an incomplete number at once. */
  readonly text = new FormControl('', {
    nonNullable: true,
    validators: ({ value }) => (value && value.length < format.length ? { emiratesId: true } : null),
  });
  touch: () => void = () => undefined;
  private change: (digits: string) => void = () => undefined;

  constructor() {
    this.text.markAsTouched();
    this.text.valueChanges.pipe(takeUntilDestroyed()).subscribe(text => this.change(digitsOf(text)));
  }

  writeValue(digits?: string | null): void {
    this.text.setValue(emiratesIdText(digits), { emitEvent: false });
  }

  validate({ value }: { value?: string | null }): ValidationErrors | null {
    return value && digitsOf(value).length !== length ? { emiratesId: true } : null;
  }

  registerOnChange(change: (digits: string) => void): void {
    this.change = change;
  }

  registerOnTouched(touch: () => void): void {
    this.touch = touch;
  }

  setDisabledState(isDisabled: boolean): void {
    if (isDisabled) {
      this.text.disable({ emitEvent: false });
    } else {
      this.text.enable({ emitEvent: false });
    }
  }
}

function digitsOf(text: string): string {
  return text.replace(/\D/g, '');
}
