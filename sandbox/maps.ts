import type { FastifyInstance } from 'fastify';
import { html, Markup } from './html';
import { languageOf, text } from './texts';

type Point = [latitude: number, longitude: number];

/** The land south of the Gulf, as roughly as a pencil draws it. */
const land: Point[] = [
  [24.25, 51.6],
  [24.15, 52.6],
  [24.1, 53.6],
  [24.3, 54.2],
  [24.48, 54.31],
  [24.55, 54.42],
  [24.62, 54.7],
  [25.08, 55.1],
  [25.42, 55.42],
  [25.8, 55.95],
  [26.35, 56.25],
  [26.1, 56.4],
  [25.6, 56.35],
  [24.9, 56.55],
  [24.3, 57.0],
  [23.6, 58.6],
  [10, 58.8],
  [10, 50],
  [24.3, 50.9],
];

const roads: Point[][] = [
  [
    [24.1, 51.8],
    [24.05, 53.6],
    [24.34, 54.52],
    [24.43, 54.58],
    [24.95, 55.07],
    [25.35, 55.48],
    [25.78, 56.0],
  ],
  [
    [24.48, 54.35],
    [24.4139, 54.4896],
    [24.34, 54.63],
    [24.2, 55.75],
  ],
  [
    [24.4739, 54.4123],
    [24.5052, 54.4204],
    [24.5446, 54.4812],
    [24.43, 54.58],
  ],
  [
    [25.2, 55.3],
    [25.13, 56.33],
  ],
];

const places: { at: Point; name: ReturnType<typeof text> }[] = [
  { at: [24.45, 54.38], name: text('Abu Dhabi', 'أبوظبي') },
  { at: [25.2, 55.28], name: text('Dubai', 'دبي') },
  { at: [24.2, 55.75], name: text('Al Ain', 'العين') },
  { at: [25.13, 56.33], name: text('Fujairah', 'الفجيرة') },
];

// The sides of a block, and the scales from which its streets and their names show.
const blockDegrees = 0.004;
const streetZoom = 13;
const nameZoom = 15;

/** The blocks that a tile shows, and those beside it, whose names may reach into it. */
function blocksOf(x: number, y: number, z: number): Point[] {
  const latitude = (row: number) =>
    (Math.atan(Math.sinh(Math.PI * (1 - row / 2 ** (z - 1)))) * 180) / Math.PI;
  const longitude = (column: number) => (column / 2 ** z) * 360 - 180;
  const numbers = (from: number, to: number) => {
    const first = Math.floor(from / blockDegrees) - 1;
    return Array.from({ length: Math.ceil(to / blockDegrees) - first + 1 }, (_, index) => first + index);
  };
  return numbers(latitude(y + 1), latitude(y)).flatMap(row =>
    numbers(longitude(x), longitude(x + 1)).map((column): Point => [row, column]),
  );
}

/** A street map for the app's map page, in tiles of the usual web projection. */
export function mapTiles(server: FastifyInstance): void {
  server.get<{ Params: Record<'map' | 'z' | 'y' | 'x', string> }>(
    '/TvrWeb/maps/:map/MapServer/tile/:z/:y/:x',
    (request, reply) => {
      const { map, z, y, x } = request.params;
      const language = languageOf(map.split('_').pop());
      const size = 256 * 2 ** Number(z);
      const place = ([latitude, longitude]: Point) => {
        const sine = Math.sin((latitude * Math.PI) / 180);
        const across = (longitude + 180) / 360;
        const down = 0.5 - Math.log((1 + sine) / (1 - sine)) / (4 * Math.PI);
        return [across * size - Number(x) * 256, down * size - Number(y) * 256].map(Math.round);
      };
      const line = (points: Point[]) => points.map(place).join(' ');
      const width = Math.max(2, Number(z) - 6);
      const streets = roads.map(
        road =>
          html`<polyline points="${line(road)}" stroke="#d9b77e" stroke-width="${width + 2}" />
            <polyline points="${line(road)}" stroke="#fff" stroke-width="${width}" />`,
      );
      const block = (row: number, column: number) => place([row * blockDegrees, column * blockDegrees]);
      const blocks = Number(z) < streetZoom ? [] : blocksOf(Number(x), Number(y), Number(z));
      const grid = blocks.map(
        ([row, column]) =>
          html`<polyline
            points="${[block(row + 1, column), block(row, column), block(row, column + 1)].join(' ')}"
          />`,
      );
      const streetNames = (Number(z) < nameZoom ? [] : blocks).map(([row, column]) => {
        const [left, top] = block(row, column + 0.5);
        const [side, middle] = block(row + 0.5, column);
        const street = text(`Street ${row % 100}`, `شارع ${row % 100}`)[language];
        const avenue = text(`Avenue ${column % 100}`, `جادة ${column % 100}`)[language];
        return html`<text x="${left}" y="${top + 4}">${street}</text>
          <text transform="translate(${side + 4} ${middle}) rotate(-90)">${avenue}</text>`;
      });
      const names = places.map(({ at, name }) => {
        const [left, top] = place(at);
        return html`<text x="${left}" y="${top}">${name[language]}</text>`;
      });
      return reply
        .type('image/svg+xml')
        .header('cache-control', 'max-age=3600')
        .send(
          html`<svg xmlns="http://www.w3.org/2000/svg" width="256" height="256" viewBox="0 0 256 256">
            <rect width="256" height="256" fill="#bcd9e6" />
            <polygon points="${line(land)}" fill="#f3efe6" />
            <clipPath id="land"><polygon points="${line(land)}" /></clipPath>
            <g
              clip-path="url(#land)"
              font-family="sans-serif"
              font-size="11"
              fill="#6b777f"
              text-anchor="middle"
            >
              <g fill="none" stroke="#fff" stroke-width="${width + 6}">${new Markup(grid)}</g>
              ${new Markup(streetNames)}
            </g>
            <g fill="none" stroke-linejoin="round" stroke-linecap="round">${new Markup(streets)}</g>
            <g font-family="sans-serif" font-size="13" fill="#44525c" text-anchor="middle">
              ${new Markup(names)}
            </g>
          </svg>`,
        );
    },
  );
}
