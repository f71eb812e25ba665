/** Writes Arabic and Persian figures as 0 to 9. */
export function westernDigits(text: string): string {
  return text.replace(/[٠-٩۰-۹]/g, figure => String(figure.charCodeAt(0) & 0xf));
}

/** A number as it may be pasted or printed on a card: without blanks, hyphens and invisible marks. */
export function plainNumber(text: string): string {
  return westernDigits(text).replace(/[\s\p{Cf}\p{Pd}]/gu, '');
}
