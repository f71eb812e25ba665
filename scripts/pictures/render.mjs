// Draws all pictures of the app into src/assets/images: node scripts/pictures/render.mjs
// What a page shows large or in several sizes is SVG; the other files are PNG at three times the size they show in.
import { Resvg } from '@resvg/resvg-js';
import gifenc from 'gifenc';
import { mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import woff2 from 'wawoff2';
import { hero } from './hero.mjs';
import { maker, parkora, parkoraBadge, wayl, waylBadge } from './marks.mjs';
import { papers } from './papers.mjs';
import { color, line, picture } from './parts.mjs';
import { scenes } from './scenes.mjs';
import { tour } from './tour.mjs';

/**
 * Two folders up from this script, not from the working directory, so the command works from
 * anywhere.
 */
const root = fileURLToPath(new URL('../..', import.meta.url));
const images = join(root, 'src/assets/images');
/**
 * These names must equal keys of `pictures`, folder included and without an extension. A picture
 * that is not listed here becomes a PNG; a listed name without a picture has no effect.
 */
const vector = new Set([
  'apartment',
  'villa',
  'tenant',
  'owner',
  'user-img',
  'video-cover',
  'map-banner',
  'road-service',
  'no-data/no-results',
  'no-data/not-loaded',
  'parking/residential-permit',
  'parking/ticket',
  'parking/limited-term-permit',
  'announcements',
]);

/**
 * Each entry is width, height and drawing under the path of its file. When two sources share a
 * key, the later one wins.
 */
const pictures = {
  ...scenes,
  ...papers,
  ...tour,
  wayl: [340, 100, wayl()],
  parkora: [340, 100, parkora()],
};

// The renderer reads no compressed fonts. One after the other: the decoder gives every answer in the same memory.
const fonts = mkdtempSync(join(tmpdir(), 'fonts-'));
const fontFiles = [];
// This gives four faces: each cut in weight 400 and 700. They must all be on disk before the first
// call of `render`.
for (const face of ['lato-latin', 'noto-sans-arabic-arabic'].flatMap(cut => [`${cut}-400`, `${cut}-700`])) {
  const family = face.startsWith('lato') ? 'lato' : 'noto-sans-arabic';
  const packed = readFileSync(join(root, `node_modules/@fontsource/${family}/files/${face}-normal.woff2`));
  fontFiles.push(join(fonts, `${face}.ttf`));
  writeFileSync(fontFiles.at(-1), await woff2.decompress(packed));
}
/**
 * The height follows from the width. With system fonts off, the text comes out the same on every
 * machine. The result holds raw pixels; callers ask for a PNG or read the pixels themselves.
 */
const render = (svg, width) =>
  new Resvg(svg, {
    fitTo: { mode: 'width', value: width },
    font: { fontFiles, loadSystemFonts: false },
  }).render();

/**
 * `name` is relative to the images folder and carries its extension. Missing folders are made, and
 * an existing file is overwritten.
 */
function save(name, content) {
  mkdirSync(dirname(join(images, name)), { recursive: true });
  writeFileSync(join(images, name), content);
}

for (const [name, [width, height, drawing]] of Object.entries(pictures)) {
  const svg = picture(width, height, drawing);
  // A 64 wide disc becomes 192 pixels wide, a 300 wide scene 600. The limit itself counts as
  // small: 200 gives 600.
  if (vector.has(name)) save(`${name}.svg`, svg);
  else save(`${name}.png`, render(svg, width * (width > 200 ? 2 : 3)).asPng());
}
// From here on the files are written directly as SVG, whatever `vector` says. The hero is not
// wrapped by `picture`.
save('sign-in.svg', hero);
save('icon.svg', picture(100, 100, waylBadge()));
save('maker.svg', picture(64, 64, maker));
save('wayl-white.svg', picture(340, 100, wayl(color.white, waylBadge(color.white, color.navy))));
save('new-app.svg', picture(100, 100, waylBadge('none', color.white, color.white)));
save('parkora-white.svg', picture(340, 100, parkora(color.white, parkoraBadge(color.white, color.teal))));

// The ring that turns until a video shows.
const gif = gifenc.GIFEncoder();
/**
 * The ring below has 64 and its centre 32 written out, so change them together with this.
 */
const size = 64;
// Twelve steps of 30 degrees make a full turn, so the last frame at 330 leads back to the first
// without a jump. At 80 ms each, a turn takes 960 ms.
for (let step = 0; step < 12; step++) {
  // The white ground lets the soft edges blend into white, as a GIF has no half-clear pixels. The
  // arc covers three quarters of the circle; the gap makes the turning visible.
  const ring = `<rect width="64" height="64" fill="#ffffff"/><g transform="rotate(${step * 30} 32 32)">${line('M32 10a22 22 0 1 1-22 22', color.navy, 6)}</g>`;
  const { pixels } = render(picture(size, size, ring), size);
  // Each frame gets its own palette of up to 16 colours, and its pixels are indexes into that
  // palette, so the two must be written together.
  const palette = gifenc.quantize(pixels, 16);
  gif.writeFrame(gifenc.applyPalette(pixels, palette), size, size, { palette, delay: 80 });
}
// This writes the end mark of the GIF and has to come before the bytes are taken.
gif.finish();
save('iframeLoader.gif', gif.bytes());

// Every render reads the font files again, so they may go only after the last one.
rmSync(fonts, { recursive: true });
