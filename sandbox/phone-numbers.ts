/** The international form, "009715…", of a number as people type it. */
export const international = (typed: string): string =>
  typed
    .replace(/^\+/, '00')
    .replace(/\D/g, '')
    .replace(/^0?5(?=\d{8}$)/, '009715');
