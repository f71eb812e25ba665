import { nameByLanguage } from './name-by-language';

it.each([
  ['ar', 'سارة', 'Sara', 'سارة'],
  ['fr', 'سارة', 'Sara', 'Sara'],
  ['ar', '', 'Sara', 'Sara'],
  ['en', 'سارة', null, 'سارة'],
])('in %s "%s" and "%s" read "%s"', (language, arabicName, englishName, expected) => {
  expect(nameByLanguage(language, arabicName, englishName)).toBe(expected);
});
