import { plainNumber } from './western-digits';

/** A mobile of the country as people type it, with or without the leading zero: for `Validators.pattern`. */
export const mobileNumber = /^0?5[0124568]\d{7}$/;

/** The form that people know, "05…", of a number as phones and chats write it. Those of other countries keep their code. */
export function readMobileNumber(text: string): string {
  return plainNumber(text)
    .replace(/[().]/g, '')
    .replace(/^\+/, '00')
    .replace(/^(00)?9710?(?=5)/, '0');
}

/** The back end's form, "009715…", of a number that is typed or listed. Any other number stays as it is. */
export function internationalMobileNumber(typed: string): string {
  return typed.replace(/^0?5/, '009715');
}

/** The form that people know, "05…", of a number that the back end gives. Any other number stays as it is. */
export function localMobileNumber(international: string): string {
  return international.replace(/^(009715|5)/, '05');
}

/** However the back end lists it: "052-1234567", "971521234567" and "0521234567" are one number. */
export function isSameMobileNumber(one = '', other = ''): boolean {
  const plain = (number: string): string =>
    number.replace(/\D/g, '').replace(/^(00971|971|0)(?=5\d{8}$)/, '');
  return !!plain(one) && plain(one) === plain(other);
}
