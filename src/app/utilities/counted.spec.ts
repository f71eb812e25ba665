import { formFor } from './counted';

describe('a word after a number', () => {
  const russian = 'one:месяц|few:месяца|other:месяцев';
  const arabic = 'one:ساعة|two:ساعتان|few:ساعات|other:ساعة';

  it.each([
    ['ru', russian, 1, 'месяц'],
    ['ru', russian, 3, 'месяца'],
    ['ru', russian, 12, 'месяцев'],
    ['ru', russian, 21, 'месяц'],
    ['ar', arabic, 2, 'ساعتان'],
    ['ar', arabic, 10, 'ساعات'],
    ['ar', arabic, 11, 'ساعة'],
    ['en', 'Hour(s)', 1, 'Hour(s)'],
  ])('in %s, "%s" for %i', (language, text, count, form) =>
    expect(formFor(count, text, language)).toBe(form),
  );
});
