/*
 * Renders a simple head-and-shoulders drawing to PNG once, at import, and exports it as bare
 * base64 without a `data:` prefix.
 */
import { Resvg } from '@resvg/resvg-js';

const drawing = `<svg xmlns="http://www.w3.org/2000/svg" width="240" height="240">
  <rect width="240" height="240" fill="#cfe3ea"/>
  <circle cx="120" cy="96" r="46" fill="#8a5a3c"/>
  <path d="M70 92a50 50 0 0 1 100 0l8 60-22-16V92H84v44l-22 16z" fill="#f7f7f5"/>
  <path d="M36 240a84 84 0 0 1 168 0z" fill="#f7f7f5"/>
</svg>`;

/** A customer's picture, as PNG in base64. */
export const portrait = Buffer.from(new Resvg(drawing).render().asPng()).toString('base64');
