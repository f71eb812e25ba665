import type { MaskitoElementPredicate, MaskitoOptions } from '@maskito/core';
import { westernDigits } from './western-digits';

/** Puts digits in their places as they are typed or pasted: "000-0" takes three, a hyphen and one more. */
export function digitMask(format: string): MaskitoOptions {
  return {
    mask: [...format].map(sign => (sign === '0' ? /\d/ : sign)),
    preprocessors: [
      ({ elementState, data }) => ({
        elementState: { ...elementState, value: westernDigits(elementState.value) },
        data: westernDigits(data),
      }),
    ],
  };
}

/** For `[maskitoElement]` on an `ion-input`. */
export const innerInput: MaskitoElementPredicate = element =>
  (element as HTMLIonInputElement).getInputElement();
