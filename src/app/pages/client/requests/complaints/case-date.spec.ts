import { caseDate } from './case-date';

it.each([
  ['2026-03-05T14:07:00', '05/03/2026 14:07'],
  // Browsers would read the 11th of May.
  ['05/11/2025 10:15', '05/11/2025 10:15'],
  ['', '-'],
])('shows "%s" as "%s"', (text, shown) => expect(caseDate(text)).toBe(shown));
