import type { PaymentResult } from '@app/models/payment.model';

const fields = [
  'paymentCode',
  'paymentReferenceNumber',
  'txnRef',
  'evaluateServiceCode',
  'permitNum',
] as const satisfies (keyof PaymentResult)[];

/** Origin and path. What follows them can open a payment, so logs hold nothing more. */
export function addressBase(address: string): string {
  try {
    const { origin, pathname } = new URL(address);
    return origin + pathname;
  } catch {
    return address.split(/[?#]/)[0];
  }
}

/** Whether the gateway has sent the user back. It may tell the outcome on a page of its own, too. */
export function isResultAddress(address: string | undefined, closeUrl: string): address is string {
  return !!address && (addressBase(address) === addressBase(closeUrl) || /paymentcode/i.test(address));
}

/** The outcome that an address carries in its query, its fragment, or both. */
export function readPaymentResult(address: string): PaymentResult {
  const query = /\?\??([^#]*)/.exec(address)?.[1];
  const fragment = /#(?:[^?]*\?)?[?#]?(.*)/.exec(address)?.[1];
  const values = new Map([...pairs(query), ...pairs(fragment)]);
  const result: PaymentResult = {};
  for (const field of fields) {
    const name = [...values.keys()].find(key => key.toLowerCase() === field.toLowerCase());
    if (name !== undefined) {
      result[field] = values.get(name);
    }
  }
  return result;
}

function pairs(text = ''): [string, string][] {
  return text
    .split(/&(?!amp;)/)
    .filter(pair => pair)
    .map(pair => {
      // References hold "=" and "+" themselves.
      const [name, ...value] = pair.split('=');
      return [decode(name), decode(value.join('='))];
    });
}

function decode(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}
