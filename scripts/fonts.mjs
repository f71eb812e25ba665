// Cuts the text and plate faces down to the characters that the app shows: node scripts/fonts.mjs
// All three are under the SIL Open Font License.
import { copyFileSync, readFileSync, writeFileSync } from 'node:fs';
import subset from 'subset-font';

const root = new URL('../', import.meta.url);
const source = (family, cut) =>
  new URL(`node_modules/@fontsource/${family}/files/${family}-${cut}-normal.woff2`, root);
const target = name => new URL(`src/assets/fonts/${name}.woff2`, root);
const span = (from, to) => String.fromCodePoint(...Array.from({ length: to - from + 1 }, (_, i) => from + i));

// Lato's name is reserved for the unchanged face, and the package's Latin cut is small enough.
copyFileSync(source('lato', 'latin-400'), target('lato-regular'));
copyFileSync(source('lato', 'latin-700'), target('lato-bold'));

// Arabic with its vowel signs and both sets of digits, and the letters that Urdu adds.
const arabic = span(0x0621, 0x0670) + span(0x06f0, 0x06f9) + 'ٹڈڑںھہۂۃیےۓگکچپژۀ،؛؟۔';
for (const [weight, name] of [
  [400, 'arabic-regular'],
  [700, 'arabic-bold'],
]) {
  const face = readFileSync(source('noto-sans-arabic', `arabic-${weight}`));
  writeFileSync(target(name), await subset(face, arabic, { targetFormat: 'woff2' }));
}

const plate = readFileSync(source('barlow-semi-condensed', 'latin-600'));
writeFileSync(target('plate'), await subset(plate, span(0x20, 0x5a), { targetFormat: 'woff2' }));
