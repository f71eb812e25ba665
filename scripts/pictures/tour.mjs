// The slides of the guided tours: a phone that shows where to look. The Arabic ones are laid out from right to left.
import {
  at,
  box,
  car,
  check,
  circle,
  color as c,
  envelope,
  line,
  padlock,
  path,
  phone,
  waves,
} from './parts.mjs';
import { waylBadge } from './marks.mjs';

/**
 * Centred on x 42, the middle of the 84 wide screen: four dots with a gap of 8 stand at 30, 38, 46
 * and 54.
 */
const dots = (count, gap, y, fill) =>
  Array.from({ length: count }, (_, i) => circle(42 + (i - (count - 1) / 2) * gap, y, 2.6, fill)).join('');
/**
 * It has no fill, so what it marks stays visible inside it. Add it after its target, or the target
 * would cover it.
 */
const ring = (x, y, r = 9) => circle(x, y, r, 'none', `stroke="${c.red}" stroke-width="2.400"`);
/**
 * The menu lines stand at the left. In a mirrored slide they move to the right with the rest of
 * the screen, so no second version is needed.
 */
const top =
  box(0, 0, 84, 22, 0, c.navy) +
  box(8, 9, 10, 2, 1, c.white) +
  box(8, 13, 7, 2, 1, c.white) +
  box(26, 10, 32, 4, 2, c.white);
/**
 * Lines of text 9 apart, long and short in turn, starting at `y`: four rows from 106 end with the
 * one at 133.
 */
const rows = (y, count) =>
  Array.from({ length: count }, (_, i) => box(8, y + i * 9, i % 2 ? 44 : 60, 4, 2, c.mist)).join('');
/**
 * A filled field has a dark border and a longer, dark line of text; an empty one is pale. Both
 * keep a margin of 8 on either side of the screen.
 */
const field = (y, filled) =>
  box(8, y, 68, 16, 4, c.white, `stroke="${filled ? c.navy : c.line}" stroke-width="1.200"`) +
  box(13, y + 6, filled ? 34 : 22, 4, 2, filled ? c.navy : c.mist);
const button = (y, fill = c.red) => box(8, y, 68, 14, 4, fill) + box(28, y + 5.5, 28, 3, 1.5, c.white);
/** Digits run from left to right in every language. */
const codeBoxes = (y, read) =>
  at(
    42,
    y,
    read(
      Array.from(
        { length: 6 },
        (_, i) =>
          box(-34.5 + i * 11.7, 0, 10, 13, 2.5, c.white, `stroke="${c.line}" stroke-width="1.200"`) +
          (i < 4 ? circle(-29.5 + i * 11.7, 6.5, 2, c.navy) : ''),
      ).join(''),
    ),
  );
/**
 * x and y are the top left corner of the card, not its middle. The menu dots are 57 to the right
 * and 8 to 16 down, so a card at 10,34 has its middle dot at 67,46, which is where
 * 'dashboard/Step2' puts its ring.
 */
const vehicle = (x, y, paint, dark) =>
  box(x, y, 64, 50, 6, c.white, `stroke="${c.line}" stroke-width="1"`) +
  at(x + 28, y + 28, car(paint, dark), 0.36) +
  box(x + 8, y + 36, 36, 6, 2, c.pale) +
  [0, 4, 8].map(i => circle(x + 57, y + 8 + i, 1.2, c.navy)).join('');
const backing = box(0, 0, 84, 160, 0, c.pale);
/**
 * Keeps the default scale of `at`. The registration slides replace the first "scale(1)" in the
 * text, which is this outer group, because it comes before the drawing inside it.
 */
const head = (drawing, y = 50) => at(42, y, drawing);

/** `read` turns what has a reading direction of its own back in a mirrored screen. */
const screens = {
  'dashboard/welcome': read =>
    box(0, 0, 84, 160, 0, c.navy) +
    at(42, 58, read(at(-21, -21, waylBadge(c.white, c.navy), 0.42))) +
    at(42, 128, car(), 0.5) +
    at(42, 98, waves(), 0.8) +
    line('M0 129h84', c.blue, 1.5),
  'dashboard/Step1': read =>
    backing +
    top +
    vehicle(10, 34, c.red, c.dark) +
    at(63, 70, read(padlock(c.red)), 0.11) +
    ring(63, 71) +
    vehicle(10, 94, c.teal, '#095866') +
    at(63, 131, circle(0, 0, 6, c.green) + read(at(0, 0, check(), 0.4))),
  'dashboard/Step2': () =>
    backing +
    top +
    vehicle(10, 34, c.red, c.dark) +
    ring(67, 46) +
    box(24, 58, 52, 62, 5, c.white, `stroke="${c.line}" stroke-width="1"`) +
    [0, 1, 2, 3, 4]
      .map(i => circle(32, 67 + i * 11, 2.5, c.blue) + box(39, 65 + i * 11, 28, 4, 2, c.mist))
      .join(''),
  'dashboard/Step3': () =>
    backing +
    top +
    vehicle(-48, 50, c.navy, c.deep) +
    vehicle(10, 50, c.red, c.dark) +
    vehicle(78, 50, c.teal, '#095866') +
    line('M28 116H14l5-5M14 116l5 5M56 116h14l-5-5M70 116l-5 5', c.red, 2.4),
  'dashboard/Step4': () =>
    backing +
    top +
    box(8, 32, 68, 40, 6, c.navy) +
    box(15, 40, 22, 4, 2, c.sky) +
    box(15, 50, 36, 8, 3, c.white) +
    [0, 4, 8].map(i => circle(69, 40 + i, 1.3, c.white)).join('') +
    ring(69, 44) +
    box(28, 58, 48, 50, 5, c.white, `stroke="${c.line}" stroke-width="1"`) +
    [0, 1, 2, 3]
      .map(i => circle(36, 67 + i * 11, 2.5, c.blue) + box(43, 65 + i * 11, 25, 4, 2, c.mist))
      .join(''),
  'dashboard/Step5': () =>
    backing +
    top +
    circle(73, 11, 5, c.sky) +
    ring(73, 11, 8) +
    box(8, 34, 68, 62, 6, c.white, `stroke="${c.line}" stroke-width="1"`) +
    [22, 34, 16, 40, 28]
      .map((h, i) => box(15 + i * 11.5, 88 - h, 7, h, 2, i === 3 ? c.red : c.blue))
      .join('') +
    rows(106, 4),
  'registration/1': () =>
    backing + top + head(envelope(), 58).replace('scale(1)', 'scale(.42)') + field(88, true) + button(112),
  'registration/2': read =>
    backing +
    top +
    head(envelope(c.red, '#f2766e'), 56).replace('scale(1)', 'scale(.4)') +
    codeBoxes(88, read) +
    button(112),
  'registration/3': () =>
    backing + top + at(42, 60, car(), 0.5) + field(74, true) + field(96, true) + button(122),
  'registration/4': () =>
    backing +
    top +
    rows(34, 2) +
    [0, 1, 2]
      .map(
        i =>
          box(8, 58 + i * 22, 68, 17, 4, c.white, `stroke="${i ? c.line : c.navy}" stroke-width="1.200"`) +
          circle(17, 66.5 + i * 22, 3.5, i ? c.mist : c.red) +
          box(26, 64.5 + i * 22, 34, 4, 2, i ? c.mist : c.navy),
      )
      .join('') +
    button(128),
  'registration/5': read =>
    backing +
    top +
    box(20, 38, 44, 28, 6, c.red) +
    dots(4, 8, 52, c.white) +
    codeBoxes(84, read) +
    button(110),
  'registration/6': () =>
    backing + top + [32, 53, 74, 95].map((y, i) => field(y, i < 2)).join('') + button(122),
  'registration/7': read =>
    backing +
    top +
    at(42, 74, circle(0, 0, 22, '#d5ecdd') + circle(0, 0, 17, c.green) + read(check())) +
    rows(106, 2) +
    button(132, c.navy),
  'migration/1': read =>
    box(0, 0, 84, 160, 0, c.pale) +
    box(0, 0, 84, 50, 0, c.navy) +
    at(42, 27, read(at(-11, -11, waylBadge(c.white, c.navy), 0.22))) +
    field(62, true) +
    field(84, true) +
    button(110),
  'migration/6': read =>
    backing + top + at(42, 58, read(padlock()), 0.34) + field(86, true) + field(106, true) + button(130),
};
// These steps are the same functions under a second name, so a change to a registration screen
// shows in both tours. They can be added only once `screens` exists, and must be there before
// `tour` is built, or they would get no slides.
Object.assign(screens, {
  'migration/2': screens['registration/1'],
  'migration/3': screens['registration/2'],
  'migration/4': screens['registration/4'],
  'migration/5': screens['registration/5'],
});

const slide = (screen, mirrored) => {
  // The second half of a double flip. It turns around x = 0 of its own drawing, so a screen should
  // call `read` on something centred there and inside `at`; otherwise the drawing lands in another
  // place. For a slide that is not mirrored it changes nothing.
  const mirror = drawing => (mirrored ? `<g transform="scale(-1 1)">${drawing}</g>` : drawing);
  // Mirroring turns x into 84 - x: the menu lines from 8 to 18 end up between 66 and 76. The clip
  // stays outside the flip and cuts what runs over the screen, such as the side cards of
  // 'dashboard/Step3'.
  const shown = `<clipPath id="s"><rect width="84" height="160" rx="9"/></clipPath><g clip-path="url(#s)">${
    mirrored ? `<g transform="translate(84 0) scale(-1 1)">${screen(mirror)}</g>` : screen(mirror)
  }</g>`;
  // At twice its size the phone is 192 by 352, which leaves 24 free on each side of the 240 by 400
  // picture.
  return [
    240,
    400,
    path('M12 220C0 120 60 40 130 36s110 80 98 180-50 150-112 150S22 310 12 220z', '#e0ecf2') +
      at(120, 200, phone(shown), 2),
  ];
};

/**
 * Every screen gives two slides, such as slide/en/registration/1 and slide/ar/registration/1. A
 * new entry in `screens` therefore needs nothing else to appear in both languages.
 */
export const tour = Object.fromEntries(
  ['en', 'ar'].flatMap(language =>
    Object.entries(screens).map(([name, screen]) => [
      `slide/${language}/${name}`,
      slide(screen, language === 'ar'),
    ]),
  ),
);
