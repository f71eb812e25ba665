import type { FastifyInstance } from 'fastify';
import { html } from './html';
import { makes, makeWithoutPicture } from './makes';

/** The marks of the vehicle makes, drawn from their names. */
export function makePictures(server: FastifyInstance): void {
  server.get<{ Params: { file: string } }>('/TvrWeb/assets/images/carBrands/:file', (request, reply) => {
    const code = request.params.file.replace(/\.png$/, '');
    const make = makes.find(other => other.code === code);
    if (code !== 'Default' && !make) return reply.code(404).send();
    // Fails in the app without a line on the console, where only real faults shall stand.
    if (code === makeWithoutPicture) return reply.type('image/png').send('none');
    return reply.type('image/svg+xml').send(make ? mark(make.en.slice(0, 2), hue(code)) : mark('–', 210));
  });
}

const hue = (code: string): number =>
  [...code].reduce((sum, letter) => sum + letter.charCodeAt(0) * 47, 0) % 360;

const mark = (letters: string, hue: number): string =>
  html`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 96 96">
    <circle cx="48" cy="48" r="44" fill="hsl(${hue} 35% 94%)" stroke="hsl(${hue} 45% 32%)" stroke-width="4" />
    <text
      x="48"
      y="61"
      text-anchor="middle"
      font-family="sans-serif"
      font-size="36"
      font-weight="600"
      fill="hsl(${hue} 45% 32%)"
    >
      ${letters}
    </text>
  </svg>`;
