import type { FAQFilter } from '@app/models/content.model';
import { groupQuestions } from './questions';

describe('groupQuestions', () => {
  const groups = ['TOLLS', 'FINES', 'CONTENT_GROUP_OTHER'].map(code => ({ code, name: code }));
  const question = (contentGroupLookupCode: string | null, title: string, description: string) => ({
    contentGroupLookupCode,
    title,
    description,
  });
  const questions = [
    question(null, 'Language', '<p>In the settings.</p>'),
    question('FINES', 'Object to a fine', '<b>Requests</b>'),
    question('TOLLS', 'Do I stop?', 'Cameras read the plate.'),
    question('RETIRED', 'Nobody sees this', 'Cameras'),
    question('CONTENT_GROUP_OTHER', 'Paper bills', 'There are none.'),
    question('TOLLS', 'Peak hours', null as unknown as string),
  ];

  it.each<[string, FAQFilter | undefined, string[]]>([
    [
      'all in the order of the groups',
      undefined,
      [
        'TOLLS: Do I stop?, Peak hours',
        'FINES: Object to a fine',
        'CONTENT_GROUP_OTHER: Language, Paper bills',
      ],
    ],
    [
      'a group, with those that name none',
      { category: 'CONTENT_GROUP_OTHER' },
      ['CONTENT_GROUP_OTHER: Language, Paper bills'],
    ],
    ['an answer in other letters', { keyword: 'CAMERAS' }, ['TOLLS: Do I stop?']],
    ['blanks as they were typed', { keyword: 'a ' }, ['FINES: Object to a fine']],
    ['group and keyword together', { category: 'FINES', keyword: 'cameras' }, []],
  ])('gives %s', (_, filter, expected) => {
    const shown = groupQuestions(groups, questions, filter);
    expect(shown.map(({ name, data }) => `${name}: ${data.map(({ title }) => title).join(', ')}`)).toEqual(
      expected,
    );
  });
});
