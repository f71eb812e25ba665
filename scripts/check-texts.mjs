// Checks the texts of all languages. There is no fall-back language: a key that one file lacks
// would be shown to its users as it is.
import { readFileSync, readdirSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';

const languages = ['ar', 'en', 'es', 'fr', 'it', 'ru', 'tl', 'ur', 'zh'];

/** Beginnings of keys that the code completes with a value, and the values known to follow. */
const composedKeys = {
  'errors.': [], // codes of the back end: one without a text of its own shows as it is
  'issueParkingPermit.': [
    'billAttachment',
    'companyApprovalAttachment',
    'companyApprovalNote',
    'contractAttachment',
    'otherAttachment',
    'proofOfKinshipAttachment',
  ],
  'mapNavigation.': [
    'appSelectionOptions.cancelButtonText',
    'appSelectionOptions.dialogHeaderText',
    'rememberChoiseText.bodyText',
    'rememberChoiseText.headerText',
    'rememberChoiseText.noButtonText',
    'rememberChoiseText.yesButtonText',
  ],
  'mediaComponent.': ['file', 'image', 'video', 'selectImageSource', 'selectVideoSource'],
  'months.': [
    ...['january', 'february', 'march', 'april', 'may', 'june'],
    ...['july', 'august', 'september', 'october', 'november', 'december'],
  ],
  'permits.': [
    'AllSectorPermits',
    'Apartment',
    'ExpiredInPVTGracePeriod',
    'ExpiredInRenewalPeriod',
    'InProcess',
    'Issued',
    'Seasonal',
    'Villa',
  ],
  // A tour's steps have a point or more, and a title or none.
  'tour.': [
    ...tourPoints('dashboard', [3, 3, 1, 2, 2]),
    ...tourPoints('registration', [1, 2, 2, 1, 1, 2, 1]),
    ...tourPoints('migration', [2, 1, 1, 1, 1, 1]),
  ],
};

function tourPoints(tour, points) {
  return points.flatMap((count, step) =>
    Array.from({ length: count }, (_, point) => `${tour}.step${step + 1}.point${point + 1}`),
  );
}

/** Where the texts ({ language: content }) are empty or differ from the English ones in more than words. */
export function textFaults(files) {
  const { en, ...others } = Object.fromEntries(
    Object.entries(files).map(([language, content]) => [language, flatten(content)]),
  );
  const empty = Object.entries({ en, ...others }).flatMap(([language, texts]) =>
    Object.keys(texts)
      .filter(key => !texts[key].trim())
      .map(key => `${language}: ${key} is empty`),
  );
  const different = Object.entries(others).flatMap(([language, texts]) => [
    ...Object.keys(en)
      .filter(key => !(key in texts))
      .map(key => `${language}: ${key} is missing`),
    ...Object.keys(texts)
      .filter(key => !(key in en))
      .map(key => `${language}: ${key} is not in English`),
    ...Object.keys(en)
      .filter(key => key in texts && marks(texts[key]) !== marks(en[key]))
      .map(key => `${language}: ${key} has "${marks(texts[key])}" where English has "${marks(en[key])}"`),
  ]);
  const torn = Object.entries(others.ur ?? {})
    .filter(([, text]) => isTorn(text))
    .map(
      ([key]) =>
        `ur: ${key} mixes scripts or begins or ends without a letter: put it between \\u2067 and \\u2069`,
    );
  const unknownForms = Object.entries({ en, ...others }).flatMap(([language, texts]) => {
    const categories = new Intl.PluralRules(language).resolvedOptions().pluralCategories;
    return Object.entries(texts)
      .filter(([, text]) => text.includes('|'))
      .flatMap(([key, text]) => text.split('|').map(form => [key, form.split(':')[0]]))
      .filter(([, category]) => !categories.includes(category))
      .map(
        ([key, category]) => `${language}: ${key} has a form for "${category}", which is no plural category`,
      );
  });
  return [...empty, ...different, ...torn, ...unknownForms];
}

/** Keys that the code uses and the texts lack. */
export function keyFaults(content, sources) {
  const texts = flatten(content);
  const groups = Object.keys(content).join('|');
  // 'group.key', `group.key`, and label="group.key" in templates (but not [label]="group.member").
  const whole = new RegExp(`(?:['\`]|\\s[\\w-]+=")((?:${groups})(?:\\.\\w+)+)['"\`]`, 'g');
  // A group that no file has yet shows only where the key is translated.
  const translated = /'(\w+(?:\.\w+)+)'\s*\| translate/g;
  const begun = new RegExp(`['"\`]((?:${groups})\\.(?:\\w+\\.)*)(?:['"\`]|\\w*\\$\\{)`, 'g');
  const find = (pattern, source) => [...source.matchAll(pattern)].map(match => match[1]);
  return Object.entries(sources).flatMap(([path, source]) => [
    ...[...new Set([...find(whole, source), ...find(translated, source)])]
      .filter(key => !(key in texts))
      .map(key => `${path}: no text for ${key}`),
    ...find(begun, source).flatMap(start =>
      start in composedKeys
        ? composedKeys[start]
            .filter(end => !(start + end in texts))
            .map(end => `${path}: no text for ${start}${end}`)
        : [`${path}: list what may follow '${start}' in scripts/check-texts.mjs`],
    ),
  ]);
}

function flatten(content, path = '') {
  const texts = Object.entries(content).flatMap(([key, value]) =>
    typeof value === 'string' ? [[path + key, value]] : Object.entries(flatten(value, `${path}${key}.`)),
  );
  return Object.fromEntries(texts);
}

/** Placeholders, marks, line breaks and numbers. Blanks at the ends may differ, as word order does. */
function marks(text) {
  return (text.match(/\{\{.*?\}\}|#+|\*\*|-email-|-mobile-|\n|\d+/g) ?? []).sort().join(' ');
}

/**
 * Urdu pages run from left to right: a number or mark at either end of a text moves to the other one, and the halves
 * around a Latin word change places. A text that ends with a blank or colon has something appended, and must bear it.
 */
function isTorn(text) {
  const isUrdu = /^[^\u2067|]*[\u0600-\u06ff][^|]*$/.test(text);
  return isUrdu && !/[\s:]$/.test(text) && !/^\s*[\u0600-\u06ff][^a-z{]*[\u0600-\u06ff\u2069]$/i.test(text);
}

function checkProject() {
  const root = fileURLToPath(new URL('..', import.meta.url));
  const read = path => readFileSync(join(root, path), 'utf8');
  const texts = Object.fromEntries(
    languages.map(language => [language, JSON.parse(read(`src/assets/i18n/${language}.json`))]),
  );
  const code = readdirSync(join(root, 'src/app'), { recursive: true })
    .map(name => `src/app/${name}`)
    .filter(path => /(?<!\.spec)\.(ts|html)$/.test(path));
  const sources = Object.fromEntries(code.map(path => [path, read(path)]));
  return [...textFaults(texts), ...keyFaults(texts.en, sources)];
}

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  const faults = checkProject();
  faults.forEach(fault => console.error(fault));
  process.exitCode = faults.length ? 1 : 0;
}
