// The launcher icon, the splash screen and the icon of notifications, drawn from the app's own mark.
import { mkdirSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { crc32, deflateSync } from 'node:zlib';
import { Resvg } from '@resvg/resvg-js';
import { waylBadge } from '../scripts/pictures/marks.mjs';
import { at, box, circle, color, picture } from '../scripts/pictures/parts.mjs';

/** The ground of the start page. */
export const startColor = '#033450';

/** The mark on a canvas of 100 units, `size` units wide. */
const mark = (size, ink = color.white, light = color.red) =>
  at((100 - size) / 2, (100 - size) / 2, waylBadge('none', ink, light), size / 100);
const ground = box(0, 0, 100, 100, 0, startColor);

export const pictures = {
  square: picture(100, 100, ground + mark(86)),
  /** Older Android phones show these two as they are. */
  rounded: picture(100, 100, at(4, 4, box(0, 0, 100, 100, 22, startColor) + mark(86), 0.92)),
  round: picture(100, 100, circle(50, 50, 46, startColor) + mark(68)),
  /** A phone cuts its own shape out of the middle two thirds. */
  foreground: picture(100, 100, mark(64)),
  monochrome: picture(100, 100, mark(64, color.white, color.white)),
  notification: picture(100, 100, mark(124, color.white, color.white)),
  /** The start screen of newer Android phones shows a circle of two thirds. */
  start: picture(100, 100, mark(56)),
  splashMark: picture(100, 100, mark(100)),
  splash: picture(100, 100, ground + mark(17)),
};

export function savePicture(file, svg, width) {
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(file, new Resvg(svg, { fitTo: { mode: 'width', value: width } }).render().asPng());
}

/** Without transparency, which the App Store refuses in an icon. */
export function saveOpaquePicture(file, svg, size) {
  const { pixels } = new Resvg(svg, { fitTo: { mode: 'width', value: size } }).render();
  const rows = Buffer.alloc(size * (size * 3 + 1));
  for (let y = 0, to = 0; y < size; y++) {
    to++; // No filter in this row.
    for (let x = 0; x < size; x++, to += 3) {
      pixels.copy(rows, to, (y * size + x) * 4, (y * size + x) * 4 + 3);
    }
  }
  const header = Buffer.from([0, 0, 0, 0, 0, 0, 0, 0, 8, 2, 0, 0, 0]);
  header.writeUInt32BE(size, 0);
  header.writeUInt32BE(size, 4);
  const signature = Buffer.from([0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a]);
  writeFileSync(
    file,
    Buffer.concat([signature, chunk('IHDR', header), chunk('IDAT', deflateSync(rows)), chunk('IEND')]),
  );
}

function chunk(type, content = Buffer.alloc(0)) {
  const body = Buffer.concat([Buffer.from(type), content]);
  const ends = Buffer.alloc(8);
  ends.writeUInt32BE(content.length, 0);
  ends.writeUInt32BE(crc32(body), 4);
  return Buffer.concat([ends.subarray(0, 4), body, ends.subarray(4)]);
}
