/** A text in the two languages that the back end speaks. */
export interface Text {
  en: string;
  ar: string;
}

export const text = (en: string, ar: string): Text => ({ en, ar });

export type Language = keyof Text;

/** Arabic for "ar", English for everybody else. */
export const languageOf = (acceptLanguage: string | undefined): Language =>
  /^ar\b/i.test(acceptLanguage ?? '') ? 'ar' : 'en';
