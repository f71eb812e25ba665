// Cuts the text and plate faces down to the characters that the app shows: node scripts/fonts.mjs
// All three are under the SIL Open Font License.
import { copyFileSync, readFileSync, writeFileSync } from 'node:fs';
import subset from 'subset-font';
import woff2 from 'wawoff2';

const root = new URL('../', import.meta.url);
const source = (family, cut, version = family) =>
  new URL(`node_modules/@fontsource/${version}/files/${family}-${cut}-normal.woff2`, root);
const target = name => new URL(`src/assets/fonts/${name}.woff2`, root);
const span = (from, to) => String.fromCodePoint(...Array.from({ length: to - from + 1 }, (_, i) => from + i));

// Lato's name is reserved for the unchanged face, and the package's Latin cut is small enough.
copyFileSync(source('lato', 'latin-400'), target('lato-regular'));
copyFileSync(source('lato', 'latin-700'), target('lato-bold'));

// Arabic with its vowel signs and both sets of digits, and the letters that Urdu adds.
const arabic = span(0x0621, 0x0670) + span(0x06f0, 0x06f9) + 'ٹڈڑںھہۂۃیےۓگکچپژۀ،؛؟۔';
// The newer version sets the dots as marks of their own: WebKit loses those below a final ي, as in "سكني". In the older one the
// tail of a final ے runs through the dots before it, as in "نیچے". So each language has the one that writes it whole.
for (const [version, name] of [
  ['noto-sans-arabic', 'arabic'],
  ['noto-sans-urdu', 'urdu'],
]) {
  for (const [weight, kind] of [
    [400, 'regular'],
    [700, 'bold'],
  ]) {
    const face = readFileSync(source('noto-sans-arabic', `arabic-${weight}`, version));
    const cut = await subset(face, arabic, { targetFormat: 'sfnt' });
    const file = withLine(cut, { ascender: 1050, descender: -400 });
    writeFileSync(target(`${name}-${kind}`), await woff2.compress(file));
  }
}

const plate = readFileSync(source('barlow-semi-condensed', 'latin-600'));
writeFileSync(target('plate'), await subset(plate, span(0x20, 0x5a), { targetFormat: 'woff2' }));

/**
 * The Arabic face's own line is half again as tall as Lato's, and would make fields and rows taller. Style sheets could set
 * that only for some browsers. In thousandths of the letters' size.
 */
function withLine(font, { ascender, descender }) {
  const view = new DataView(font.buffer, font.byteOffset, font.byteLength);
  const tables = Array.from({ length: view.getUint16(4) }, (_, index) => 12 + 16 * index);
  const startOf = name => view.getUint32(tables.find(at => font.toString('latin1', at, at + 4) === name) + 8);
  const [line, system] = [startOf('hhea'), startOf('OS/2')];
  view.setInt16(line + 4, ascender);
  view.setInt16(line + 6, descender);
  view.setInt16(system + 68, ascender);
  view.setInt16(system + 70, descender);
  view.setUint16(system + 74, ascender);
  view.setUint16(system + 76, -descender);
  return font;
}
