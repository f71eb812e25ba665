// What the pictures are made of: one palette and the things that return from scene to scene.
// Every part is drawn around its own origin; `at` puts it in its place.
export const color = {
  navy: '#034060',
  deep: '#022c43',
  blue: '#2f7fa3',
  sky: '#a9cfe0',
  mist: '#d7e8f0',
  pale: '#ebf3f7',
  red: '#e84239',
  dark: '#bf3029',
  sun: '#ffb52e',
  sand: '#f3d9bd',
  warm: '#fdf1e5',
  teal: '#0b7285',
  green: '#2c9b5c',
  white: '#ffffff',
  line: '#b9cbd5',
  rubber: '#1c2f3a',
};
const c = color;

/**
 * `scale` is one number or a pair for width and height: flat() makes [0.9] of 0.9 and keeps [0.72,
 * 0.8], giving "scale(0.9)" or "scale(0.72 0.8)". The move stands before the scale, so x and y
 * count in the units of the surrounding drawing. The tour replaces the default's literal text
 * "scale(1)", so the way it is written matters.
 */
export const at = (x, y, drawing, scale = 1) =>
  `<g transform="translate(${x} ${y}) scale(${[scale].flat().join(' ')})">${drawing}</g>`;

/**
 * `more` is pasted in as raw attributes. It must not repeat one that is already there, as XML
 * forbids doubles; the rear lamp of the car changes its fill through a style attribute instead.
 */
export const circle = (x, y, r, fill, more = '') =>
  `<circle cx="${x}" cy="${y}" r="${r}" fill="${fill}" ${more}/>`;
/**
 * Without an ry, SVG takes the vertical corner radius from rx. A radius of half the height gives
 * round ends, as in the 2.6 high slot of the phone with 1.3.
 */
export const box = (x, y, width, height, radius, fill, more = '') =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}" fill="${fill}" ${more}/>`;
export const path = (d, fill, more = '') => `<path d="${d}" fill="${fill}" ${more}/>`;
/**
 * Without fill="none" the open curves would be filled with black. The round caps also turn a very
 * short stroke into a dot, which the question mark in the password picture uses.
 */
export const line = (d, stroke, width = 4, more = '') =>
  `<path d="${d}" fill="none" stroke="${stroke}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round" ${more}/>`;

/**
 * The tick runs from x -8 to 8 with its lowest point at 6.5, so it fits the coloured circle of a
 * badge, radius 16.5, without scaling.
 */
export const check = (stroke = c.white, width = 4) => line('M-8 1l5.5 5.5L8-5.5', stroke, width);
export const plus = (stroke = c.white, width = 4) => line('M-7 0h14M0-7v14', stroke, width);

/** 120 wide, wheels on y = 0, driving to the right. */
export const car = (paint = c.red, trim = c.dark) =>
  `<ellipse cx="0" cy="1" rx="60" ry="3.5" fill="${c.deep}" opacity=".14"/>` +
  path(
    'M-57-14c0-8 3-11 11-13l14-3c8-10 15-14 29-14H8c14 0 22 5 31 15l12 3c6 2 8 6 8 12v5c0 3-1 4-4 4h-108c-3 0-4-1-4-4z',
    paint,
  ) +
  path('M-57-12H59v3c0 3-1 4-4 4H-53c-3 0-4-1-4-4z', trim) +
  path('M-26-30c6-7 10-9.500 21-9.500h3v9.500z', c.mist) +
  path('M3-39.500h6c10 0 16 3.500 22 9.500H3z', c.mist) +
  path('M-16-30l7-9.300h4L-12-30z', c.white, 'opacity=".7"') +
  box(6, -25, 8, 2, 1, trim) +
  path('M52-25l4 1.500c2 1.500 2.800 3.500 3 6h-5c-2 0-3-1-3-3z', c.sun) +
  path(
    'M-57-17c0-4 .8-6 2.500-7.500h3v5.500c0 1.500-.7 2-2 2z',
    c.sun,
    `style="fill:${c.white}" opacity=".75"`,
  ) +
  [-32, 33]
    .map(
      x =>
        circle(x, -6, 12.5, trim) +
        circle(x, -6, 10, c.rubber) +
        circle(x, -6, 4.6, c.mist) +
        circle(x, -6, 1.6, c.rubber),
    )
    .join('');

/** An arch over the road: 150 wide, its feet on y = 0, the sensors glowing. */
export const gantry = (steel = c.navy, panel = c.blue) =>
  box(-72, -86, 7, 86, 2, steel) +
  box(65, -86, 7, 86, 2, steel) +
  box(-77, -4, 17, 4, 1.5, steel) +
  box(60, -4, 17, 4, 1.5, steel) +
  box(-80, -100, 160, 18, 5, steel) +
  box(-22, -96, 44, 10, 2, panel) +
  line('M-15-91h8M-2-91h17', c.white, 2.4) +
  [-48, 48].map(x => box(x - 6, -82, 12, 8, 2, steel) + circle(x, -72, 3.2, c.sun)).join('');

/** Waves of the radio mark between the arch and a car. */
export const waves = (stroke = c.sun) => line('M-7-2a10 10 0 0 0 14 0M-12 4a17 17 0 0 0 24 0', stroke, 2.6);

/**
 * The trunk stands on y = 0 and ends at 5,-44, the point where every leaf starts and closes. Move
 * the crown in all six paths together. The second and fourth leaf are a little clearer, so that
 * they stand out from their neighbours.
 */
export const palm = (leaf = c.green, trunk = '#b98a5e') =>
  line('M0 0C2-16 1-30 5-44', trunk, 4.5) +
  [
    'M5-44C-4-54-14-53-20-44-12-47-4-46 5-44z',
    'M5-44C12-55 23-55 30-46 21-48 13-47 5-44z',
    'M5-44C-2-48-12-44-14-32-8-39-2-42 5-44z',
    'M5-44C12-49 23-44 25-33 19-39 12-43 5-44z',
    'M5-44C2-54 6-62 14-64 11-57 9-50 5-44z',
  ]
    .map((leafPath, index) => path(leafPath, leaf, index % 2 ? 'opacity=".82"' : ''))
    .join('');

/**
 * The flat underside lies on y = 0 and the cloud rises above it, so `at` sets its base and not its
 * middle.
 */
export const cloud = (fill = c.white) =>
  path('M-24 0a9 9 0 0 1 1-18 14 14 0 0 1 26-5A11 11 0 0 1 20-16 8 8 0 0 1 22 0z', fill);

/** Towers of a town by the Gulf, 300 wide, standing on y = 0. */
export const skyline = (front, back) =>
  path('M-150 0v-34h16v-22h14v22h10v-46l10-10 10 10v80z', back) +
  path('M-62 0v-70c0-18 10-30 26-36v106z', back) +
  path('M20 0v-58h8v-10h12v10h8v58z', back) +
  path('M84 0v-84h5v-12h3v12h9v84z', back) +
  path('M118 0v-40h32v40z', back) +
  path('M-118 0v-30h30v30zM-88 0v-52h22v52z', front) +
  path('M-30 0v-44h20v-8h10v52zM0 0v-24h22v24z', front) +
  path('M48 0v-22c0-12 7-18 15-22 8 4 15 10 15 22v22z', front) +
  line('M63-44v-10', front, 2.4) +
  path('M96 0v-56h24v56z', front);

/** A phone 96 by 176 around the origin; `screen` is drawn in its 84 by 160 window from the top left corner. */
export const phone = (screen = '', body = c.navy) =>
  box(-48, -88, 96, 176, 15, body) +
  box(-41.5, -79.5, 83, 159, 8.5, c.white) +
  at(-42, -80, screen) +
  box(-11, -85, 22, 2.6, 1.3, c.blue);

/**
 * The face is smaller and 1.2 higher than the rim beneath it, which leaves 2.2 of rim at the
 * bottom and none at the top: that gives the coin its thickness.
 */
export const coin = (fill = c.sun, rim = '#e79a12') =>
  circle(0, 0, 13, rim) +
  circle(0, -1.2, 12, fill) +
  line('M-4-5v8h4.500a4 4 0 0 0 0-8zM-7-2.300h13M-7 .6h13', '#a86a00', 1.7);

/** A soft shape behind the thing that a picture is about, with a little air around it. */
export const backdrop = (fill = '#e0ecf2') =>
  path(
    'M-118 22c-8-40 16-78 58-86 30-6 44 6 76 0 40-8 78 10 90 48 12 36-10 72-50 80-38 8-62-2-96 2-40 6-70-8-78-44z',
    fill,
  );

/**
 * The places are fixed for a scene of 300 by 200 with its origin near the middle, reaching from x
 * -121 to about 118. `fill` colours the first star; the others keep their own colours.
 */
export const sparkles = (fill = c.sun) =>
  path('M-104-52l3 7 7 3-7 3-3 7-3-7-7-3 7-3z', fill) +
  path('M98-70l2.500 6 6 2.500-6 2.500-2.500 6-2.500-6-6-2.500 6-2.500z', c.sky) +
  circle(114, -14, 3.5, c.red) +
  circle(-118, 2, 3, c.sky);

/**
 * The viewBox equals the size, so one unit of a drawing is one pixel at natural size. A standalone
 * SVG file needs the xmlns to be shown as an image.
 */
export const picture = (width, height, drawing) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}">${drawing}</svg>`;

/**
 * x and y give the start of the baseline. The words go in unescaped, so & and < must come as
 * entities. The families are those whose files render.mjs loads; a family without a file there has
 * nothing to fall back on, as system fonts are off.
 */
export const text = (x, y, words, size, fill, more = '') =>
  `<text x="${x}" y="${y}" font-family="Lato, Noto Sans Arabic" font-size="${size}" fill="${fill}" ${more}>${words}</text>`;

/** A sheet of paper 84 by 108 with its text as lines. */
export const sheet = (lines = 5, heading = c.sky) =>
  box(-42, -54, 84, 108, 9, c.white, `stroke="${c.line}" stroke-width="2"`) +
  box(-28, -40, 34, 7, 3.5, heading) +
  Array.from({ length: lines }, (_, i) => box(-28, -24 + i * 13, i % 2 ? 42 : 56, 5, 2.5, c.mist)).join('');

/** A round badge over a picture's corner. */
export const badge = (fill, sign) => circle(0, 0, 20, c.white) + circle(0, 0, 16.5, fill) + sign;

/** A bank or parking card 132 by 84. */
export const card = (fill = c.navy, mark = '') =>
  box(-66, -42, 132, 84, 11, fill) +
  path('M-66 8C-30-4 6 30 66-6v37a11 11 0 0 1-11 11H-55a11 11 0 0 1-11-11z', c.white, 'opacity=".1"') +
  box(-52, -14, 20, 15, 3.5, c.sun) +
  line('M-42-14v15M-52-6.500h20', '#c47f00', 1.2) +
  line('M-52 16h18M-27 16h18M-2 16h18', c.white, 4, 'opacity=".75"') +
  line('M-52 28h34', c.white, 3.5, 'opacity=".45"') +
  mark;

/**
 * Three arcs open to the left, 12, 20 and 28 high, each centred on y = 0. The origin is at the
 * ends of the smallest one, so the mark lies to the right of it.
 */
export const contactless = (stroke = c.white) =>
  line('M0-6a10 10 0 0 1 0 12M5-10a17 17 0 0 1 0 20M10-14a24 24 0 0 1 0 28', stroke, 2.6);

export const envelope = (fill = c.navy, flap = c.blue) =>
  box(-62, -40, 124, 80, 9, fill) + path('M-59-37c2-2 4-3 6-3H53c2 0 4 1 6 3L8 8c-5 4-11 4-16 0z', flap);

/**
 * The body is 120 by 60, from y -34 to 26, so its middle is at y -4, where callers put the dots. A
 * positive `tail` hangs at the lower left, any other at the lower right. Both variants must move
 * 96 to the left in total (62 + 18 + 16), or the left side would no longer meet the start of the
 * path.
 */
export const bubble = (fill, tail = 1) =>
  path(
    `M-48-34h96a12 12 0 0 1 12 12v36a12 12 0 0 1-12 12h${tail > 0 ? '-62l-18 18v-18h-16' : '-16v18l-18-18h-62'}a12 12 0 0 1-12-12v-36a12 12 0 0 1 12-12z`,
    fill,
  );

/**
 * The shackle comes first because its ends reach down to y -10 and the body, which starts at -14,
 * has to cover them.
 */
export const padlock = (fill = c.navy) =>
  line('M-24-10v-16a24 24 0 0 1 48 0v16', c.blue, 11) +
  box(-42, -14, 84, 68, 13, fill) +
  circle(0, 14, 9, c.sun) +
  line('M0 18v14', c.sun, 7);

/**
 * The post stands on y = 0. The panel reaches from -84 to -46 and hides the top of the post, which
 * ends at -60.
 */
export const parkingSign = (fill = c.teal) =>
  box(-2.5, -60, 5, 60, 2, c.line) +
  box(-19, -84, 38, 38, 9, fill) +
  line('M-5-56v-19h6a6 6 0 0 1 0 12h-6', c.white, 5);

export const tree = (fill = c.green) =>
  box(-2, -20, 4, 20, 1.5, '#b98a5e') + circle(0, -32, 16, fill) + circle(8, -26, 11, fill, 'opacity=".75"');
