import {
  dateText,
  dateTimeText,
  dayText,
  dubaiWallClock,
  lastMonth,
  monthBefore,
  monthInDate,
  permitExpiry,
  readDate,
  wholeMonth,
} from './dates';

describe('a back-end time, wherever the phone is', () => {
  afterEach(() => vi.unstubAllEnvs());

  describe.each(['America/New_York', 'Asia/Tokyo'])('%s', zone => {
    beforeEach(() => vi.stubEnv('TZ', zone));

    it.each([
      ['2024-03-05T11:07:00Z', 'en', 'Mar 05 2024 , 3:07 pm'],
      ['2024-12-31T22:30:00Z', 'en', 'Jan 01 2025 , 2:30 am'],
      ['2024-12-31T19:59:59Z', 'en', 'Dec 31 2024 , 11:59 pm'],
      ['2024-06-30T20:00:00+00:00', 'ar', 'يوليو 01 2024 , 12:00 ص'],
    ])('shows %s by the clocks of Dubai', (time, language, text) => {
      expect(dateTimeText(dubaiWallClock(time) as Date, language)).toBe(text);
    });

    it('leaves a day without a time as it is', () => {
      expect(dateText(dubaiWallClock('2000-02-29') as Date, 'en')).toBe('Feb 29 2000');
    });
  });

  it('reads nothing from what is no date', () => {
    expect([readDate('soon'), readDate(''), readDate(null)]).toEqual([undefined, undefined, undefined]);
  });
});

describe('the last month', () => {
  afterEach(() => vi.useRealTimers());

  it.each([
    ['2024-01-15', '2023-12-15'],
    // The days that February lacks run over.
    ['2023-03-31', '2023-03-03'],
    ['2024-03-31', '2024-03-02'],
  ])('on %s begins on %s, and has both days whole', (today, firstDay) => {
    vi.useFakeTimers({ now: new Date(`${today}T10:30:00`) });
    expect(lastMonth()).toEqual({
      dateFrom: new Date(`${firstDay}T00:00:00`).toISOString(),
      dateTo: new Date(`${today}T23:59:59`).toISOString(),
    });
  });

  it.each([
    ['2023-03-31', '2023-02-28'],
    ['2024-03-31', '2024-02-29'],
    ['2024-01-15', '2023-12-15'],
  ])('the month before %s begins on %s, at the same time', (today, day) => {
    expect(monthBefore(new Date(`${today}T10:30:00`))).toEqual(new Date(`${day}T10:30:00`));
  });

  it('a month ends on its own last day', () => {
    expect(wholeMonth(2024, 2)).toEqual({
      dateFrom: new Date('2024-02-01T00:00:00').toISOString(),
      dateTo: new Date('2024-02-29T23:59:59').toISOString(),
    });
  });
});

it.each([
  ['some months', '2026-05-10', 3, '2026-08-09'],
  ['a month that the next one is too short for', '2025-01-31', 1, '2025-03-02'],
  ['the same in a leap year', '2028-01-31', 1, '2028-03-01'],
  ['a year from a leap day', '2028-02-29', 12, '2029-02-28'],
])('a permit for %s ends on its last day', (_, start, months, end) => {
  const lateEvening = new Date(`${start}T23:30:00`).toISOString();
  expect(dayText(new Date(permitExpiry(lateEvening, months)))).toBe(end);
});

it.each([
  ['ru', 'Февраль', 'февраля'],
  ['ru', 'Март', 'марта'],
  ['ru', 'Май', 'мая'],
  ['fr', 'Août', 'août'],
  ['en', 'August', 'August'],
])('a month within a date in %s: %s', (language, name, text) =>
  expect(monthInDate(name, language)).toBe(text),
);
