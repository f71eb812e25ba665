/*
 * Draws a small card from SVG markup when the module loads and exports the PNG as base64, so every
 * importer shares one string and nothing is rendered per use.
 */
import { Resvg } from '@resvg/resvg-js';

const paper = `<svg xmlns="http://www.w3.org/2000/svg" width="320" height="200">
  <rect width="320" height="200" rx="14" fill="#e8f0f4"/>
  <circle cx="64" cy="72" r="26" fill="#1b6d8c"/>
  <rect x="34" y="108" width="60" height="48" rx="18" fill="#1b6d8c"/>
  <path d="M124 60h150M124 92h110M124 124h130M124 156h70" stroke="#8aa5b1" stroke-width="12" stroke-linecap="round"/>
</svg>`;

/** A photographed card, as PNG in base64. */
export const picture = Buffer.from(new Resvg(paper).render().asPng()).toString('base64');
