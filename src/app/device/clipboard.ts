export abstract class Clipboard {
  /** Fails when the text could not be copied. */
  abstract copy(text: string): Promise<void>;
}
