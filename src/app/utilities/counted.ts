/**
 * The form of a word that a language uses after a number. A text lists them by plural category, and "other" serves the
 * rest: "one:месяц|few:месяца|other:месяцев". A text without such a list suits any number.
 */
export function formFor(count: number, text: string, language: string | null): string {
  const forms = Object.fromEntries(text.split('|').map(form => form.split(':')));
  return forms[new Intl.PluralRules(language ?? 'en').select(count)] ?? forms.other ?? text;
}
