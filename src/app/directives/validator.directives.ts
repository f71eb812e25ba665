import { Directive } from '@angular/core';
import { type AbstractControl, NG_VALIDATORS, type ValidationErrors, type Validator } from '@angular/forms';
import { isIban } from '@app/utilities/custom-validators';

/** The field needs more than blanks. */
@Directive({
  selector: '[appNoWhitespace]',
  providers: [{ provide: NG_VALIDATORS, useExisting: NoWhitespaceDirective, multi: true }],
})
export class NoWhitespaceDirective implements Validator {
  validate({ value }: AbstractControl): ValidationErrors | null {
    return String(value ?? '').trim() ? null : { whitespace: true };
  }
}

@Directive({
  selector: '[ibanValidators]',
  providers: [{ provide: NG_VALIDATORS, useExisting: IbanValidatorDirective, multi: true }],
})
export class IbanValidatorDirective implements Validator {
  validate({ value }: AbstractControl): ValidationErrors | null {
    return !value || isIban(value) ? null : { ibanValid: false };
  }
}
