// All pictures but the hero and the marks: the file's name, its size, and what it shows.
import {
  at,
  backdrop,
  badge,
  box,
  bubble,
  car,
  card,
  check,
  circle,
  cloud,
  coin,
  color as c,
  contactless,
  envelope,
  gantry,
  line,
  padlock,
  palm,
  parkingSign,
  path,
  phone,
  plus,
  sheet,
  skyline,
  sparkles,
  tree,
  waves,
} from './parts.mjs';

/** A scene on its soft ground. */
const scene = drawing => [300, 200, at(150, 102, backdrop() + sparkles() + drawing)];
/** A small round picture beside a line of text. */
const disc = (drawing, fill = c.mist) => [64, 64, circle(32, 32, 32, fill) + at(32, 32, drawing)];
/**
 * The row is centred on x = 0: three dots with a gap of 22 stand at -22, 0 and 22, and six with a
 * gap of 14 run from -35 to 35. An even count leaves the middle free. `stroke` is used as the fill
 * of the dots.
 */
const dots = (count, gap, stroke) =>
  Array.from({ length: count }, (_, i) => circle((i - (count - 1) / 2) * gap, 0, 4, stroke)).join('');
/**
 * The line is centred on the origin, so 220 runs from -110 to 110. It is 3 thick and lies half
 * above y = 0, which means that whatever is added before it gets its feet covered by 1.5, and
 * whatever is added after it stands in front.
 */
const ground = (width = 220) => line(`M${-width / 2} 0h${width}`, c.line, 3);

/**
 * Coordinates inside `scene` count from the middle of the picture: a ground at y 56 lands at 158
 * of 200. Parts joined later lie on top, so the wallet comes after its two cards and hides their
 * lower halves. The dashed car in 'no-vehicles' repeats the outline and the wheel places of `car`
 * by hand, so a change to that part has to be made here as well. The names are also looked up in
 * the `vector` list of render.mjs; two of them, 'not-loaded' and 'no-results', are written as SVG.
 */
const nothingHere = {
  'no-data/no-fines': scene(
    at(-6, -8, sheet(4)) + at(36, 40, badge(c.green, check())) + at(-62, 52, car(), 0.62),
  ),
  'no-data/no-notifications': scene(
    at(
      0,
      -4,
      circle(0, -52, 7, '#e79a12') +
        path('M-44 30c9-9 9-20 9-36 0-26 14-42 35-42s35 16 35 42c0 16 0 27 9 36z', c.sun) +
        path(
          'M-16-40c-12 6-16 18-16 32 0 8 0 16-2 24h8c2-8 2-16 2-24 0-14 2-24 8-32z',
          c.white,
          'opacity=".45"',
        ) +
        path('M-12 40a12 12 0 0 0 24 0z', c.red) +
        box(-50, 28, 100, 12, 6, '#e79a12'),
    ) +
      line('M54-46h14l-14 16h14', c.blue, 4.5) +
      line('M78-70h9l-9 10h9', c.sky, 3.5),
  ),
  'no-data/no-payments': scene(
    at(28, -16, sheet(5), 0.9) +
      at(-18, 18, card(c.navy, at(40, -20, contactless(c.sky))), 0.98).replace('<g ', '<g ') +
      at(66, 48, coin(), 1.25) +
      at(88, 34, coin(), 0.9),
  ),
  'no-data/no-requests': scene(
    at(-20, -14, bubble(c.navy) + at(0, -4, dots(3, 22, c.white))) +
      at(44, 30, bubble(c.sky, -1) + line('M-34-14H34M-34 4H10', c.white, 6), 0.72),
  ),
  'no-data/no-transactions': scene(
    at(-44, 61, skyline(c.sky, c.line), 0.42) +
      at(76, 60, palm(), 0.9) +
      at(0, 62, ground()) +
      at(0, 62, gantry(), 0.98) +
      at(0, -6, waves(c.red)),
  ),
  'no-data/no-wallets': scene(
    at(
      2,
      0,
      at(10, -40, card(c.red), [0.72, 0.8]) +
        at(-12, -30, card(c.teal), [0.72, 0.8]) +
        box(-72, -26, 144, 92, 16, c.navy) +
        path('M-72 4V-8a18 18 0 0 1 18-18H54a18 18 0 0 1 18 18V4z', c.blue, 'opacity=".55"') +
        path('M28 6h44v30H28a15 15 0 0 1 0-30z', c.deep) +
        circle(34, 21, 6, c.sun) +
        at(-66, 58, badge(c.green, plus())),
      0.84,
    ),
  ),
  'no-vehicles': scene(
    at(-76, 56, parkingSign()) +
      at(82, 56, tree()) +
      at(0, 56, ground()) +
      at(
        4,
        52,
        line(
          'M-57-10v-4c0-8 3-11 11-13l14-3c8-10 15-14 29-14H8c14 0 22 5 31 15l12 3c6 2 8 6 8 12v4h-14M21-6h-41M-45-6h-12',
          c.blue,
          2.6,
          'stroke-dasharray="6 6"',
        ) +
          circle(-32, -6, 10, c.pale, `stroke="${c.blue}" stroke-width="2.600" stroke-dasharray="5 5"`) +
          circle(33, -6, 10, c.pale, `stroke="${c.blue}" stroke-width="2.600" stroke-dasharray="5 5"`),
        1.35,
      ),
  ),
  'no-data/not-loaded': scene(
    at(-40, 6, cloud(c.sky), 1.9) +
      at(6, 34, cloud(c.navy), 2.9) +
      at(58, 34, badge(c.red, line('M6.500-4.500a8 8 0 1 0 1.500 5.500M8-9.500v6H2', c.white, 3))),
  ),
  'no-data/no-results': scene(
    at(-10, -4, sheet(5)) +
      at(
        34,
        26,
        circle(0, 0, 30, c.white, `stroke="${c.navy}" stroke-width="9"`) +
          line('M23 23l20 20', c.navy, 11) +
          line('M-12-4a13 13 0 0 1 10-10', c.sky, 4),
      ),
  ),
};

/**
 * Six dots stand for a code. From edge to edge they take 5 × 14 + 8 = 78, which fits on the letter
 * of 96.
 */
const code = (y, fill) => at(0, y, dots(6, 14, fill));
/**
 * The keys become file names letter for letter, so a changed spelling writes a different file. The
 * layers run from back to front: in 'reg-email' the open flap, then the letter, then the pocket
 * with its notched top edge, so the letter seems to rise out of the envelope. In 'traffic' the
 * front of the folder covers the lower part of the paper and the wheels of the car in the same
 * way. The dot of the question mark is a stroke of half a unit that its round caps make visible.
 */
const signUp = {
  'registration/reg-email': scene(
    path('M-62-4L-8-50c5-4 11-4 16 0L62-4z', c.deep) +
      at(
        0,
        -20,
        box(-48, -42, 96, 84, 7, c.white, `stroke="${c.line}" stroke-width="2"`) +
          box(-30, -28, 60, 7, 3.5, c.sky) +
          code(-4, c.red),
      ) +
      path('M-62-4L0 42 62-4v58a9 9 0 0 1-9 9H-53a9 9 0 0 1-9-9z', c.navy) +
      path('M-60 60L-8 24c5-3 11-3 16 0l52 36c-2 2-4 3-7 3H-53c-3 0-5-1-7-3z', c.blue) +
      at(62, 50, badge(c.green, check())),
  ),
  'registration/reg-sms': scene(
    at(
      -34,
      0,
      phone(
        box(10, 14, 40, 7, 3.5, c.mist) + box(10, 28, 64, 30, 8, c.pale) + box(10, 66, 52, 30, 8, c.pale),
      ),
      0.98,
    ) + at(34, -18, bubble(c.red, 1) + at(0, -4, dots(6, 15, c.white)), 0.92),
  ),
  'registration/traffic': scene(
    path('M-74-44h44l12 12h74a10 10 0 0 1 10 10v70H-84v-82a10 10 0 0 1 10-10z', c.blue) +
      at(
        0,
        -12,
        box(-62, -26, 124, 70, 8, c.white) +
          at(-28, 22, car(), 0.52) +
          box(16, -8, 34, 6, 3, c.sky) +
          box(16, 6, 26, 6, 3, c.mist),
      ) +
      path(
        'M-92 2H78a8 8 0 0 1 8 9l-7 46a10 10 0 0 1-10 9H-76a10 10 0 0 1-10-9l-13-46a8 8 0 0 1 7-9z',
        c.navy,
      ) +
      at(-6, 34, line('M-30 0h60', c.white, 6, 'opacity=".8"')),
  ),
  forogtpassword: scene(
    at(0, -10, padlock()) +
      at(
        0,
        62,
        box(-62, -13, 124, 26, 13, c.white, `stroke="${c.line}" stroke-width="2"`) + dots(5, 17, c.navy),
      ) +
      at(
        70,
        -44,
        bubble(c.red, 1) + line('M-9-14a10 10 0 1 1 14 9c-4 2-5 4-5 8M0 14v.5', c.white, 6),
        [0.62, 0.72],
      ),
  ),
};

/**
 * This object is built while the module loads, and it calls `kerb`, `windows` and `person` from
 * further down. That works because they are function declarations; as arrow functions in a const
 * they would throw here. The two houses have their origin on the ground, at y 88 of 96, so heights
 * are negative and trees and palms can be put at y 0. 'tenant' and 'owner' share one person on the
 * left and differ in the shirt and in the thing at the lower right.
 */
const parking = {
  'new-rechargeable-card': scene(
    at(
      0,
      0,
      card(
        c.teal,
        at(38, -20, contactless()) +
          at(
            -40,
            -28,
            box(-9, -9, 18, 18, 5, c.white) +
              line('M-2.500 5v-9.500h2.500a3 3 0 0 1 0 6h-2.500', c.teal, 2.4),
          ),
      ),
      1.2,
    ) +
      at(82, 50, coin(), 1.3) +
      at(64, 62, coin(), 1) +
      at(-84, 52, badge(c.green, plus())),
  ),
  'permit-icon': disc(
    at(-2, 0, sheet(4), 0.4) +
      at(
        12,
        11,
        circle(0, 0, 12, c.white) +
          circle(0, 0, 10, c.teal) +
          line('M-2.500 5.500V-5h3a3.500 3.500 0 0 1 0 7h-3', c.white, 2.8),
      ),
  ),
  curbb: [160, 80, kerb('#1aa6b7', '#24343d')],
  curbw: [160, 80, kerb('#1aa6b7', '#ffffff')],
  apartment: [
    120,
    96,
    at(
      60,
      88,
      ground(110) +
        box(-30, -78, 60, 78, 4, c.navy) +
        windows(3, 4, -20, -70, 15) +
        box(-7, -18, 14, 18, 2, c.sun) +
        box(-50, -48, 20, 48, 3, c.blue) +
        windows(1, 3, -44, -41, 0) +
        at(44, 0, tree(), 0.8),
    ),
  ],
  villa: [
    120,
    96,
    at(
      60,
      88,
      ground(110) +
        box(-36, -44, 66, 44, 2, c.white, `stroke="${c.line}" stroke-width="2"`) +
        path('M-46-42L-3-74 40-42z', c.red) +
        box(-10, -26, 15, 26, 2, c.navy) +
        box(-29, -32, 12, 13, 2, c.sky) +
        box(12, -32, 12, 13, 2, c.sky) +
        at(46, 0, palm(), 0.8) +
        at(-48, 0, tree(), 0.5),
    ),
  ],
  tenant: [
    120,
    96,
    person(c.blue) +
      at(
        84,
        62,
        line('M-12 0h22M2 0v9M10 0v7', c.sun, 6) +
          circle(-18, 0, 9, 'none', `stroke="${c.sun}" stroke-width="6"`),
      ),
  ],
  owner: [
    120,
    96,
    person(c.navy) +
      at(86, 84, path('M-20-22L0-40l20 18v22h-40z', c.red) + box(-5, -14, 10, 14, 1.5, c.white)),
  ],
};

/** What the parking shortcuts offer, 96 by 72. */
const parkingBadge = at(
  74,
  52,
  circle(0, 0, 16, c.white) +
    circle(0, 0, 13.5, c.teal) +
    line('M-3.500 7V-7h4.500a4.600 4.600 0 0 1 0 9.200h-4.500', c.white, 3.6),
);
/**
 * The parking badge is joined last, as it overlaps the drawing at the lower right; its edge
 * reaches 90 of 96 and 68 of 72, so it is not cut. 'parking/ticket' goes without it because a sign
 * already stands in the picture. In the calendar, the last day of the second row is white on white
 * and so leaves a gap, and the yellow day is drawn over the middle one of the first row.
 * 'announcements' is a full scene of 300 by 200; its megaphone sits in a group of its own because
 * `at` cannot turn a drawing, and the sound lines stay outside so that they are not turned.
 */
const shortcuts = {
  'parking/residential-permit': [
    96,
    72,
    at(
      44,
      66,
      line('M-40 0h80', c.line, 3) +
        box(-26, -34, 50, 34, 2, c.white, `stroke="${c.line}" stroke-width="2"`) +
        path('M-34-32L-1-58 32-32z', c.navy) +
        box(-8, -20, 13, 20, 2, c.blue) +
        box(-21, -26, 9, 10, 1.5, c.sun) +
        at(-36, 0, tree(), 0.5),
    ) + parkingBadge,
  ],
  'parking/ticket': [
    96,
    72,
    at(48, 66, line('M-42 0h84', c.line, 3) + at(-28, 0, parkingSign(), 0.72) + at(12, 0, car(), 0.56)),
  ],
  'parking/limited-term-permit': [
    96,
    72,
    at(
      42,
      36,
      box(-30, -26, 60, 56, 8, c.white, `stroke="${c.line}" stroke-width="2"`) +
        path('M-30-10v-8a8 8 0 0 1 8-8h44a8 8 0 0 1 8 8v8z', c.navy) +
        line('M-15-31v10M15-31v10', c.sky, 4.5) +
        [-18, -4, 10]
          .map(x => box(x, -2, 9, 8, 2, c.mist) + box(x, 12, 9, 8, 2, x > 0 ? c.white : c.mist))
          .join('') +
        box(-4, -2, 9, 8, 2, c.sun),
    ) + parkingBadge,
  ],
  announcements: scene(
    at(
      -8,
      6,
      `<g transform="rotate(-12)">` +
        path('M-30 14h22l8 44a7 7 0 0 1-7 8h-6a8 8 0 0 1-8-6z', c.deep) +
        path('M-46-22h40v44h-40a14 14 0 0 1-14-14v-16a14 14 0 0 1 14-14z', c.red) +
        path('M-6-22C18-24 38-36 54-54V54C38 36 18 24-6 22z', c.navy) +
        box(48, -58, 12, 116, 6, c.blue) +
        '</g>',
      0.86,
    ) + line('M72-34l16-12M78-8h20M72 18l16 12', c.sun, 6),
  ),
};

/**
 * A kerb of five stones in two alternating colours, starting and ending with `first`. It returns
 * the drawing alone; the caller adds the size of 160 by 80, which the clip and the two ground
 * boxes have written out. The clip rounds the corners and cuts the stones that run over the edges.
 */
function kerb(first, second) {
  // A stone is a slanted top from y 34 to 52 and a front of 12 below it. The front is drawn twice,
  // the second time in thin black, so it is a darker shade of whatever colour comes in. The top
  // leans 8 to the left, which is why the front starts at x - 8.
  const stone = (x, fill) =>
    path(`M${x} 34h40l-8 18h-40z`, fill) +
    path(`M${x - 8} 52h40v12h-40z`, fill) +
    path(`M${x - 8} 52h40v12h-40z`, '#000', 'opacity=".16"');
  // Stones are 40 wide and 40 apart, so they touch. The first starts at -30 and the front of the
  // last ends at 162, just past the right edge; with fewer stones the road bed would show through.
  return (
    `<clipPath id="k"><rect width="160" height="80" rx="12"/></clipPath><g clip-path="url(#k)">` +
    box(0, 0, 160, 80, 0, '#dfe8ec') +
    box(0, 64, 160, 16, 0, '#50636e') +
    [-30, 10, 50, 90, 130].map((x, i) => stone(x, i % 2 ? second : first)).join('') +
    at(26, 34, parkingSign(), 0.36) +
    '</g>'
  );
}

/**
 * x and y are the top left corner of the first window. `step` is the distance between columns,
 * while rows are fixed at 14 apart. With a single column the step has no effect, so the side
 * building passes 0.
 */
function windows(columns, rows, x, y, step) {
  // The windows are counted row by row. Every fourth one is lit, starting with the second: in 3
  // columns by 4 rows these are 1, 5 and 9, which fall into the middle, right and left column.
  // With 4 columns the lit ones would stand straight above each other.
  return Array.from({ length: columns * rows }, (_, i) =>
    box(x + (i % columns) * step, y + Math.floor(i / columns) * 14, 8, 8, 1.5, i % 4 === 1 ? c.sun : c.mist),
  ).join('');
}

/**
 * Unlike the shared parts, this one places itself: it stands at 48,88 in a picture of 120 by 96
 * and leaves the right side free for what the caller adds.
 */
function person(shirt) {
  // The order matters: the neck lies over the shirt, the head over the neck, and the hair over the
  // head.
  return at(
    48,
    88,
    path('M-36 0v-10c0-16 14-26 36-26s36 10 36 26V0z', shirt) +
      path('M-9-42h18v10a9 9 0 0 1-18 0z', '#c98f68') +
      circle(0, -56, 18, '#e0a982') +
      path('M-19-54c-2-18 8-27 20-27 13 0 21 10 18 27-4-3-6-7-7-12-8 5-20 6-27 4-1 3-2 6-4 8z', c.rubber),
  );
}

/**
 * Returns a whole entry with its size. The rim is one larger and set 2 lower than the face, so it
 * shows 3 at the bottom and nothing at the top. `mouth` is path data in the coordinates of the
 * picture, not around an origin; to sit in the middle it has to be even about x = 48.
 */
const face = (fill, rim, mouth) => [
  96,
  96,
  circle(48, 49, 46, rim) +
    circle(48, 47, 45, fill) +
    circle(32, 40, 5.5, c.rubber) +
    circle(64, 40, 5.5, c.rubber) +
    line(mouth, c.rubber, 5.5),
];
/**
 * The middle of the curve makes the mood: control points 14 below the ends give a smile, a
 * straight line is neutral, and 12 above the ends gives a frown.
 */
const faces = {
  'face1-1': face('#7ccf94', '#5bb277', 'M28 58c8 14 32 14 40 0'),
  'face2-1': face('#ffcf5c', '#eeb12f', 'M32 64h32'),
  'face3-1': face('#f58a7f', '#de6a60', 'M30 70c8-12 28-12 36 0'),
};

/**
 * The menu lines are white on a clear ground, so they need a dark surface behind them.
 * 'toll-gate-icon' and 'map-pin' hold the same pin outline twice, with its tip at 20,39; change
 * both to keep them alike. In the tolling pictures the cars at the back come first and are smaller
 * and higher, for example 0.62 at y 46, then 0.7 at 55 and 0.78 at 65, so that the nearest one
 * overlaps the others. The round pictures cut their content with a clip whose id has to match the
 * url in the same string.
 */
const signs = {
  'menu-icon': [35, 35, line('M6 10h23M6 17.500h23M6 25h14', c.white, 3)],
  'email-icon': disc(at(0, 0, envelope(), 0.27)),
  'sms-icon': disc(at(0, 0, bubble(c.teal) + at(0, -4, dots(3, 24, c.white)), 0.3)),
  'paid-transactions-icon': disc(
    at(-1, 18, gantry(), 0.28) +
      at(13, 13, circle(0, 0, 11, c.white) + circle(0, 0, 9, c.green) + at(0, 0, check(), 0.5)),
  ),
  'toll-gate-icon': [
    40,
    40,
    path(
      'M20 39C8 26 5 21 5 15a15 15 0 0 1 30 0c0 6-3 11-15 24z',
      c.red,
      `stroke="${c.white}" stroke-width="2"`,
    ) +
      line('M12.500 21v-9.500h15V21M12.500 12h15', c.white, 2.8) +
      circle(20, 17.5, 1.8, c.sun),
  ],
  'map-pin': [
    40,
    40,
    path(
      'M20 39C8 26 5 21 5 15a15 15 0 0 1 30 0c0 6-3 11-15 24z',
      c.navy,
      `stroke="${c.white}" stroke-width="2"`,
    ) + circle(20, 15, 5.5, c.white),
  ],
  'details-vehicle': [96, 56, at(47, 47, car(c.navy, c.deep), 0.74)],
  'vechile-2': [
    200,
    200,
    `<clipPath id="v"><circle cx="100" cy="100" r="100"/></clipPath><g clip-path="url(#v)">` +
      box(0, 0, 200, 200, 0, c.mist) +
      at(100, 132, skyline('#b5d3e0', c.pale), 0.8) +
      box(0, 130, 200, 70, 0, '#8fa6b2') +
      line('M-6 172h212', c.white, 4, 'stroke-dasharray="20 16"') +
      at(62, 150, car(c.navy, c.deep), 0.9) +
      at(136, 158, car(), 0.98) +
      '</g>',
  ],
  'primary-mobile-red': primary(c.red),
  'primary-mobile-gray': primary('#8b979f'),
  'tolling-policies/1-car': [170, 72, at(85, 64, car(), 0.96)],
  'tolling-policies/2-cars': [170, 72, at(52, 54, car(c.navy, c.deep), 0.74) + at(112, 64, car(), 0.86)],
  'tolling-policies/3-plus-cars': [
    170,
    72,
    at(40, 46, car(c.teal, '#095866'), 0.62) +
      at(78, 55, car(c.navy, c.deep), 0.7) +
      at(118, 65, car(), 0.78) +
      at(154, 16, line('M-8 0h16M0-8v16', c.red, 4.5)),
  ],
  'user-img': [
    100,
    100,
    `<clipPath id="u"><circle cx="50" cy="50" r="50"/></clipPath><g clip-path="url(#u)">` +
      box(0, 0, 100, 100, 0, c.mist) +
      circle(50, 40, 18, c.blue) +
      path('M14 100c0-24 14-36 36-36s36 12 36 36z', c.blue) +
      '</g>',
  ],
};

/**
 * Returns a whole entry, and as a function declaration it can be called by `signs` above. The
 * white circle is drawn over the corner of the phone before the star, which has the same colour as
 * the phone and would otherwise melt into it.
 */
function primary(fill) {
  return [
    64,
    64,
    box(14, 4, 32, 56, 7, fill) +
      box(18, 11, 24, 38, 2, c.white) +
      circle(30, 54.5, 2, c.white) +
      circle(45, 22, 14, c.white) +
      path(
        'M45 11l3.300 7 7.700.900-5.700 5.300 1.500 7.600L45 28l-6.800 3.800 1.500-7.600-5.700-5.300 7.700-.900z',
        fill,
      ),
  ];
}

/**
 * The band follows the slope of the cone: at 12 above the ground it is 23 wide and at 20 it is 19,
 * close to the width of the cone there. The foot reaches 3 below y = 0, so a cone looks slightly
 * nearer than things that end on the line. `maintenance` calls this while it is built, so the
 * const must stay above it.
 */
const cone = () =>
  path('M-15 0L-5-36h10L15 0z', c.red) +
  path('M-11.500-12h23l-2-8h-19z', c.white) +
  box(-20, -3, 40, 6, 3, c.dark);
/**
 * Each tooth turns around the middle of the gear by another 45 degrees. It starts 9 outside the
 * disc and goes 7 into it, so no gap appears at the curved edge; a gear of 26 reaches 35. The size
 * of the teeth does not follow `r`: at 13 or 15 neighbouring teeth already meet outside the disc
 * and the gear looks coarser.
 */
const gear = (fill, r = 26) =>
  Array.from(
    { length: 8 },
    (_, i) =>
      `<rect x="-7" y="${-r - 9}" width="14" height="16" rx="3" fill="${fill}" transform="rotate(${i * 45})"/>`,
  ).join('') +
  circle(0, 0, r, fill) +
  circle(0, 0, r * 0.42, c.white, 'opacity=".9"');
/**
 * The posts come first and the plank covers their tops. The red stripes are 18 wide and 36 apart,
 * so red and white are equal. They start before the left end at -56 and run past the right one at
 * 56, and the clip cuts them to the rounded plank.
 */
const barrier = () =>
  box(-42, -4, 6, 42, 2, c.line) +
  box(36, -4, 6, 42, 2, c.line) +
  `<clipPath id="b"><rect x="-56" y="-14" width="112" height="24" rx="5"/></clipPath><g clip-path="url(#b)">` +
  box(-56, -14, 112, 24, 0, c.white) +
  [-60, -24, 12, 48].map(x => path(`M${x} 10l14-24h18l-14 24z`, c.red)).join('') +
  '</g>' +
  circle(-39, -18, 5, c.sun) +
  circle(39, -18, 5, c.sun);

/**
 * In 'um-bg' the road starts at 803, two above the feet of the towers at 805, so no seam shows.
 * Both skylines are wider than the space they have: they overlap, and the edge of the picture cuts
 * the rest. The two gears of 'um-bg-1' are about 54 apart while their teeth reach 35 and 24, so
 * they interlock by about 5; keep that in mind when moving or resizing one.
 */
const maintenance = {
  'um-bg': [
    412,
    915,
    `<defs><linearGradient id="um" x1="0" y1="0" x2="0" y2="1"><stop stop-color="#dcebf2"/><stop offset=".7" stop-color="#f6f9fb"/><stop offset="1" stop-color="#fdf1e5"/></linearGradient></defs>` +
      box(0, 0, 412, 915, 0, 'url(#um)') +
      at(96, 805, skyline('#bcd8e4', '#d3e5ed'), 1.3) +
      at(380, 805, skyline('#bcd8e4', '#d3e5ed'), [1.3, 1.05]) +
      box(0, 803, 412, 112, 0, c.navy) +
      line('M-8 862h430', c.white, 4, 'stroke-dasharray="30 24" opacity=".5"'),
  ],
  'um-bg-1': [120, 120, at(48, 52, gear(c.navy)) + at(88, 88, gear(c.red, 15))],
  'um-bg-2': [130, 90, at(60, 70, cloud(c.white), 1.8)],
  'um-bg-3': [110, 90, at(36, 80, cone(), 1.2) + at(82, 84, cone(), 0.9)],
  'um-bg-4': [140, 90, at(70, 40, barrier())],
  'um-icon': scene(
    at(-4, 60, ground()) +
      at(-8, 58, car(), 1.2) +
      at(-72, 60, cone(), 0.9) +
      at(74, 60, cone(), 0.9) +
      at(4, -34, gear(c.navy, 22)) +
      at(44, -20, gear(c.sun, 13)),
  ),
};

/**
 * Shapes may run past the edges here, since the edge of the SVG cuts them. On the map the yellow
 * line repeats the first curve of the white roads, so the two paths must change together. The
 * origin of a pin is its tip: the pair 208,44 is the spot it points to, and as the second one it
 * is red. The light on the yellow car is inside the same `at`, so it scales with the car and stays
 * on its roof.
 */
const extra = {
  'video-cover': [
    360,
    190,
    box(0, 0, 360, 190, 0, c.navy) +
      circle(320, 20, 90, c.blue, 'opacity=".25"') +
      circle(30, 190, 80, c.blue, 'opacity=".2"') +
      at(90, 160, skyline('#0d4f6f', '#0a4665'), 0.9) +
      at(290, 160, skyline('#0d4f6f', '#0a4665'), 0.8) +
      box(0, 158, 360, 32, 0, c.deep) +
      at(180, 164, gantry(c.mist, c.red), 1.05) +
      at(184, 170, car(), 0.9),
  ],
  'map-banner': [
    360,
    150,
    box(0, 0, 360, 150, 0, '#e8f1ec') +
      path('M0 96c60-24 90 18 150 6s80-50 210-34v82H0z', '#cfe6f2') +
      line('M-10 40c90 30 150-20 380 20M90-10c-20 60 30 90 10 170M250-10c30 60-20 100 10 170', c.white, 12) +
      line('M-10 40c90 30 150-20 380 20', c.sun, 4) +
      [
        [96, 56],
        [208, 44],
        [286, 62],
      ]
        .map(([x, y], i) =>
          at(
            x,
            y,
            path('M0 0C-12-13-15-18-15-24a15 15 0 0 1 30 0c0 6-3 11-15 24z', i === 1 ? c.red : c.navy) +
              circle(0, -24, 5.5, c.white),
          ),
        )
        .join(''),
  ],
  'road-service': [
    360,
    190,
    box(0, 0, 360, 190, 0, c.mist) +
      at(60, 140, skyline(c.sky, '#c3dde9'), 0.9) +
      at(290, 140, skyline(c.sky, '#c3dde9'), 0.9) +
      box(0, 138, 360, 52, 0, c.navy) +
      line('M-8 168h380', c.white, 4, 'stroke-dasharray="26 20" opacity=".6"') +
      at(116, 156, car(), 1.15) +
      at(206, 156, cone(), 0.8) +
      at(282, 156, car(c.sun, '#e79a12') + box(-6, -50, 16, 7, 3, c.red), 1.15),
  ],
};

/**
 * The groups become one flat list for render.mjs. A name used in two groups would silently keep
 * the later picture.
 */
export const scenes = {
  ...nothingHere,
  ...signUp,
  ...parking,
  ...shortcuts,
  ...faces,
  ...signs,
  ...maintenance,
  ...extra,
};
