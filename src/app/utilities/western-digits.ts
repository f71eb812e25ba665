/** Writes Arabic and Persian figures as 0 to 9. */
export function westernDigits(text: string): string {
  return text.replace(/[٠-٩۰-۹]/g, figure => String(figure.charCodeAt(0) & 0xf));
}
