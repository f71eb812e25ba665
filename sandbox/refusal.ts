import type { Text } from './texts';

/** Thrown by an endpoint that says no. The app shows the message as it comes. */
export class Refusal extends Error {
  constructor(
    readonly text: Text | undefined,
    readonly code = 'REFUSED',
  ) {
    super(text?.en ?? 'refused without a message');
  }
}
