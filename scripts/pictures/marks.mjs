// The marks of the two services: round letters of one line width, and a badge that stands for each alone.
import { at, box, circle, color as c, line, path } from './parts.mjs';

// Letters on a baseline at y = 0, their bodies 44 high.
const letters = {
  a: [46, 'M44-22a22 22 0 1 0-44 0 22 22 0 0 0 44 0zM44-44V0'],
  k: [36, 'M0-66V0M33-44L4-19M13-26L35 0'],
  l: [8, 'M0-64v52c0 8 4 12 11 12'],
  o: [44, 'M44-22a22 22 0 1 0-44 0 22 22 0 0 0 44 0z'],
  p: [44, 'M44-22a22 22 0 1 0-44 0 22 22 0 0 0 44 0zM0-44V24'],
  r: [20, 'M0-44V0M0-20c0-15 8-24 22-24'],
  w: [56, 'M0-44v27a14 17 0 0 0 28 0v-20M28-17a14 17 0 0 0 28 0v-27'],
  y: [42, 'M0-44v23a21 21 0 0 0 42 0v-23M42-22V6c0 12-8 18-20 18'],
};

const word = (text, ink, width) => {
  let x = 0;
  return [...text]
    .map(letter => {
      const [advance, d] = letters[letter];
      x += advance + 18;
      return at(x - advance - 18, 0, line(d, ink, width));
    })
    .join('');
};

// The w is the road through the gate; the light above it is the moment of passing.
export const waylBadge = (ground = c.navy, ink = c.white, light = c.red) =>
  box(0, 0, 100, 100, 28, ground) +
  line('M22 44v14a14 15 0 0 0 28 0v-8M50 58a14 15 0 0 0 28 0V44', ink, 10.5) +
  circle(50, 27, 7, light);

// A parking place seen as a wheel: the p's bowl with its hub.
export const parkoraBadge = (ground = c.teal, ink = c.white) =>
  box(0, 0, 100, 100, 28, ground) +
  line('M34 44a18 18 0 1 1 18 18 18 18 0 0 1-18-18zV80', ink, 10.5) +
  circle(52, 44, 5.5, c.sun);

export const wayl = (ink = c.navy, badge = waylBadge()) => badge + at(124, 70, word('wayl', ink, 10.5), 0.98);
export const parkora = (ink = c.teal, badge = parkoraBadge()) =>
  badge + at(120, 63, word('parkora', ink, 13), 0.58);

// A building block for whoever has made the app: each deployment draws its own maker's logo here.
export const maker =
  path('M32 3L56 16.5 32 30 8 16.5z', c.sky) +
  path('M6 20.5L30 34v27L6 47.5z', c.blue) +
  path('M58 20.5V47.5L34 61V34z', c.navy);
