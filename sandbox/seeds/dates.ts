const day = 24 * 60 * 60 * 1000;

/** Seeds are dated from today, so that every default date window shows data. */
export const daysFromNow = (days: number): string => new Date(Date.now() + days * day).toISOString();

export const minutesFromNow = (minutes: number): string =>
  new Date(Date.now() + minutes * 60 * 1000).toISOString();
