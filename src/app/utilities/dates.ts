import { LanguageEnum } from '@app/enum/language.enum';

/** What the back end gives as a time. */
export type DateValue = Date | string | null | undefined;

interface DateWords {
  months: string;
  am: string;
  pm: string;
}

/** Month abbreviations and the marks of the two halves of the day. */
const words: Record<string, DateWords> = {
  [LanguageEnum.Arabic]: {
    months: 'يناير فبراير مارس أبريل مايو يونيو يوليو أغسطس سبتمبر أكتوبر نوفمبر ديسمبر',
    am: 'ص',
    pm: 'م',
  },
  [LanguageEnum.English]: { months: 'Jan Feb Mar Apr May Jun Jul Aug Sep Oct Nov Dec', am: 'am', pm: 'pm' },
  [LanguageEnum.Italian]: { months: 'gen feb mar apr mag giu lug ago set ott nov dic', am: 'am', pm: 'pm' },
  [LanguageEnum.French]: {
    months: 'janv. févr. mars avr. mai juin juil. août sept. oct. nov. déc.',
    am: 'am',
    pm: 'pm',
  },
  [LanguageEnum.Chinese]: {
    months: '1月 2月 3月 4月 5月 6月 7月 8月 9月 10月 11月 12月',
    am: '上午',
    pm: '下午',
  },
  [LanguageEnum.Russian]: {
    months: 'янв. февр. март апр. май июнь июль авг. сент. окт. нояб. дек.',
    am: 'AM',
    pm: 'PM',
  },
  [LanguageEnum.Spain]: {
    months: 'ene. feb. mar. abr. may. jun. jul. ago. sept. oct. nov. dic.',
    am: 'a. m.',
    pm: 'p. m.',
  },
  [LanguageEnum.Tagalog]: { months: 'Ene Peb Mar Abr May Hun Hul Ago Set Okt Nob Dis', am: 'am', pm: 'pm' },
  [LanguageEnum.Urdu]: {
    months: 'جنوری فروری مارچ اپریل مئی جون جولائی اگست ستمبر اکتوبر نومبر دسمبر',
    am: 'قبل دوپہر',
    pm: 'بعد دوپہر',
  },
};

const dubaiOffsetMs = 4 * 3_600_000;
const dayOnly = /^(\d{4})-(\d{2})-(\d{2})$/;

/** A text without a time of day names that day, wherever the phone is. Nothing for what is no date. */
export function readDate(value: DateValue): Date | undefined {
  const [, year, month, day] = (typeof value === 'string' && dayOnly.exec(value)) || [];
  const date = year ? new Date(+year, +month - 1, +day) : new Date(value ?? NaN);
  return isNaN(date.getTime()) ? undefined : date;
}

/** The date whose fields on this phone are what the clocks in Dubai show at that instant. */
export function dubaiWallClock(value: DateValue): Date | undefined {
  const date = readDate(value);
  if (!date || (typeof value === 'string' && dayOnly.test(value))) {
    return date;
  }
  const wall = new Date(date.getTime() + dubaiOffsetMs);
  return new Date(
    wall.getUTCFullYear(),
    wall.getUTCMonth(),
    wall.getUTCDate(),
    wall.getUTCHours(),
    wall.getUTCMinutes(),
    wall.getUTCSeconds(),
  );
}

/** From the same day of the last month to the end of today, by the phone's clock. */
export function lastMonth(): { dateFrom: string; dateTo: string } {
  const now = new Date();
  const [year, month, day] = [now.getFullYear(), now.getMonth(), now.getDate()];
  return {
    dateFrom: new Date(year, month - 1, day).toISOString(),
    dateTo: new Date(year, month, day, 23, 59, 59).toISOString(),
  };
}

/** Two whole days, by the phone's clock. */
export function yesterdayAndToday(): { dateFrom: string; dateTo: string } {
  const now = new Date();
  const [year, month, day] = [now.getFullYear(), now.getMonth(), now.getDate()];
  return {
    dateFrom: new Date(year, month, day - 1).toISOString(),
    dateTo: new Date(year, month, day, 23, 59, 59).toISOString(),
  };
}

/** The same time one month earlier; the last day of that month when it is too short. */
export function monthBefore(date: Date): Date {
  const lastDay = new Date(date.getFullYear(), date.getMonth(), 0).getDate();
  const before = new Date(date);
  before.setMonth(date.getMonth() - 1, Math.min(date.getDate(), lastDay));
  return before;
}

/**
 * The last day of a permit for so many months, as ISO text, with the start's time of day. A start on a day that the last
 * month lacks runs on into the next one.
 */
export function permitExpiry(start: string, months: number): string {
  const end = new Date(start);
  end.setMonth(end.getMonth() + months);
  end.setDate(end.getDate() - 1);
  return end.toISOString();
}

/** The days of a month, 1 to 12, by the phone's clock. */
export function wholeMonth(year: number, month: number): { dateFrom: string; dateTo: string } {
  return {
    dateFrom: new Date(year, month - 1, 1).toISOString(),
    dateTo: new Date(year, month, 0, 23, 59, 59).toISOString(),
  };
}

/** "2024-03-05" */
export function dayText(date: Date): string {
  return `${date.getFullYear()}-${twoDigits(date.getMonth() + 1)}-${twoDigits(date.getDate())}`;
}

/** "03/05/2024": month, day and year. */
export function americanDate(date: Date): string {
  const [year, month, day] = dayText(date).split('-');
  return `${month}/${day}/${year}`;
}

const monthNames = 'january february march april may june july august september october november december';

/** The translation key of a month's full name, 1 to 12. */
export function monthKey(month: number): string {
  return `months.${monthNames.split(' ')[month - 1]}`;
}

/** A month's full name as it stands within a date: four languages write it small there, and Russian bends it. */
export function monthInDate(name: string, language: string): string {
  const small = ['es', 'fr', 'it', 'ru'].includes(language) ? name.toLowerCase() : name;
  return small.replace(/[ьй]$/, 'я').replace(/т$/, 'та');
}

function monthAbbreviation(month: number, language: string): string {
  return wordsOf(language).months.split(' ')[month];
}

/** "Mar 05 2024" */
export function dateText(date: Date, language: string): string {
  const month = monthAbbreviation(date.getMonth(), language);
  return `${month} ${twoDigits(date.getDate())} ${date.getFullYear()}`;
}

/** Reads what `dateText` has written, in any of the languages. */
export function parseDateText(text: unknown): Date | undefined {
  const [, month, day, year] = /^(\S+) (\d{1,2}) (\d{4})$/.exec(String(text ?? '')) ?? [];
  const index = Object.values(words)
    .map(({ months }) => months.split(' ').indexOf(month))
    .find(found => found >= 0);
  return index === undefined ? undefined : new Date(+year, index, +day);
}

/** "Mar 05 2024 , 3:07 pm" */
export function dateTimeText(date: Date, language: string): string {
  return `${dateText(date, language)} , ${clockText(date, language)}`;
}

/** "3:07:09 pm" */
export function timeText(date: Date, language: string): string {
  return clockText(date, language, `:${twoDigits(date.getSeconds())}`);
}

/** "05/03/2024", with the time "05/03/2024, 15:07:09": the same in every language. */
export function figuresText(date: Date, withTime = false): string {
  const day = dayText(date).split('-').reverse().join('/');
  const time = [date.getHours(), date.getMinutes(), date.getSeconds()].map(twoDigits).join(':');
  return withTime ? `${day}, ${time}` : day;
}

function clockText(date: Date, language: string, seconds = ''): string {
  const { am, pm } = wordsOf(language);
  const hours = date.getHours();
  return `${hours % 12 || 12}:${twoDigits(date.getMinutes())}${seconds} ${hours < 12 ? am : pm}`;
}

function wordsOf(language: string): DateWords {
  return words[language] ?? words[LanguageEnum.English];
}

function twoDigits(value: number): string {
  return String(value).padStart(2, '0');
}
