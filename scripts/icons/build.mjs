// Builds the two icon fonts and the list of their glyphs from glyphs.json: node scripts/icons/build.mjs
// Each font's glyphs stand at consecutive code points from U+E900 on, in the order of that file. A drawing is named
// as in the icon package (https://phosphoricons.com), or "own/…" for one of ours in drawings/. Append, never insert:
// styles use the glyphs by code point.
import { readFileSync, writeFileSync } from 'node:fs';
import { Readable } from 'node:stream';
import { text } from 'node:stream/consumers';
import svg2ttf from 'svg2ttf';
import { SVGIcons2SVGFontStream } from 'svgicons2svgfont';
import woff2 from 'wawoff2';

const root = new URL('../../', import.meta.url);
const fonts = JSON.parse(readFileSync(new URL('glyphs.json', import.meta.url), 'utf8'));

function read(drawing) {
  const [, own] = drawing.split('own/');
  const path = own
    ? `scripts/icons/drawings/${own}.svg`
    : `node_modules/@phosphor-icons/core/assets/regular/${drawing}.svg`;
  return readFileSync(new URL(path, root));
}

let styles = '// Written by scripts/icons/build.mjs from glyphs.json: the glyphs of each icon font.\n';
for (const [fontName, glyphs] of Object.entries(fonts)) {
  // The descent puts the middle of an icon at the middle of the small letters beside it.
  const font = new SVGIcons2SVGFontStream({ fontName, fontHeight: 1024, descent: 144, log() {} });
  const svg = text(font);
  Object.entries(glyphs).forEach(([name, drawing], index) => {
    const glyph = Readable.from([read(drawing)]);
    glyph.metadata = { name, unicode: [String.fromCodePoint(0xe900 + index)] };
    font.write(glyph);
  });
  font.end();
  // A fixed date keeps the file the same as long as the drawings are.
  const ttf = svg2ttf(await svg, { ts: 0 }).buffer;
  writeFileSync(new URL(`src/assets/fonts/${fontName.toLowerCase()}.woff2`, root), await woff2.compress(ttf));
  const entries = Object.keys(glyphs).map(
    (name, index) => `  '${name}': '\\${(0xe900 + index).toString(16)}',\n`,
  );
  styles += `$${fontName.toLowerCase()}: (\n${entries.join('')});\n`;
}
writeFileSync(new URL('src/theme/_glyphs.scss', root), styles);
