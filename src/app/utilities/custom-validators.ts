import { type AbstractControl, type ValidationErrors, type ValidatorFn, Validators } from '@angular/forms';
import { type DateValue, dateText, parseDateText, readDate } from './dates';
import { plainNumber } from './western-digits';

const email =
  /^([^\s@"<>()[\]\\.,;:]+(\.[^\s@"<>()[\]\\.,;:]+)*|".+")@(\[\d{1,3}(\.\d{1,3}){3}\]|([a-z\d-]+\.)+[a-z]{2,})$/i;
// The back end's own rule for new addresses, narrower than the one for addresses that it knows.
const newEmail = /^[\w+-]+(\.[\w-]+)*@[a-z\d-]+(\.[a-z\d]+)*\.[a-z]{2,}$/i;
const emiratesId = /^784\d{12}$/;
const trafficNumber = /^[1-9](\d{7}|\d{9})$/;

const ibanLengths: Record<string, number> = Object.fromEntries(
  (
    'AD24 AE23 AL28 AT20 AZ28 BA20 BE16 BG22 BH22 BR29 CH21 CR21 CY28 CZ24 DE22 DK18 DO28 EE20 ES24 LC30 FI18 ' +
    'FO18 FR27 GB22 GI23 GL18 GR27 GT28 HR21 HU28 IE22 IL23 IS26 IT27 JO30 KW30 KZ20 LB28 LI21 LT20 LU20 LV21 ' +
    'MC27 MD24 ME22 MK19 MR27 MT31 MU30 NL18 NO15 PK24 PL28 PS29 PT25 QA29 RO24 RS22 SA24 SE24 SI19 SK24 SM27 ' +
    'TN24 TR26'
  )
    .split(' ')
    .map(entry => [entry.slice(0, 2), +entry.slice(2)]),
);

const invalid: ValidationErrors = { validateInput: { valid: false } };

/** A typed user name as the back end knows it: a number without what stands between its figures. */
export function signInName(typed: string): string {
  const number = plainNumber(typed);
  return /^\d+$/.test(number) ? number : typed;
}

/** Checks for the fields of forms that are built in code. */
export class CustomValidators {
  /** An e-mail address, an Emirates ID number or a traffic number. */
  static username({ value }: AbstractControl): ValidationErrors | null {
    const text = signInName(String(value ?? ''));
    return [email, emiratesId, trafficNumber].some(form => form.test(text)) ? null : invalid;
  }

  static email({ value }: AbstractControl): ValidationErrors | null {
    return email.test(String(value ?? '')) ? null : invalid;
  }

  /** An address that an account may take. */
  static readonly newEmail = Validators.pattern(newEmail);

  static iban({ value }: AbstractControl): ValidationErrors | null {
    return isIban(value) ? null : invalid;
  }

  /** The field holds a date as "Mar 05 2024", which must lie after `limit`. */
  static minDate(limit: DateValue): ValidatorFn {
    return ({ value }) => {
      const date = parseDateText(value);
      const earliest = readDate(limit);
      return !date || !earliest || date > earliest
        ? null
        : { 'min-date': { 'min-date': dateText(earliest, 'en'), actual: dateText(date, 'en') } };
    };
  }

  /** The remainder of a number of any length, written in digits. */
  static mod97(digits: string): number {
    return [...digits].reduce((rest, digit) => (rest * 10 + +digit) % 97, 0);
  }
}

/** Blanks, hyphens and small letters are as good as the compact form. */
export function isIban(value: unknown): boolean {
  const iban = String(value ?? '')
    .toUpperCase()
    .replace(/[^A-Z0-9]/g, '');
  if (!/^[A-Z]{2}\d{2}[A-Z0-9]+$/.test(iban) || iban.length !== ibanLengths[iban.slice(0, 2)]) {
    return false;
  }
  const digits = (iban.slice(4) + iban.slice(0, 4)).replace(/[A-Z]/g, letter =>
    String(letter.charCodeAt(0) - 55),
  );
  return CustomValidators.mod97(digits) === 1;
}
