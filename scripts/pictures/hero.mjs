// The sign-in page's picture: dusk over the road through the gate. Its upper third stays calm for the page's title.
import {
  at,
  box,
  car,
  circle,
  cloud,
  color as c,
  gantry,
  line,
  palm,
  path,
  picture,
  skyline,
  waves,
} from './parts.mjs';

const gradient = (id, ...stops) =>
  `<linearGradient id="${id}" x1="0" y1="0" x2="0" y2="1">${stops
    .map(
      ([offset, colour, opacity = 1]) =>
        `<stop offset="${offset}" stop-color="${colour}" stop-opacity="${opacity}"/>`,
    )
    .join('')}</linearGradient>`;

export const hero = picture(
  600,
  400,
  `<defs>${gradient('sky', [0, '#033450'], [0.46, '#0b5a7d'], [0.6, '#5b94a8'], [0.71, '#f3c7a4'], [0.8, '#ffb98a'])}${gradient(
    'road',
    [0, '#0a4560'],
    [1, '#022c43'],
  )}<linearGradient id="beam"><stop stop-color="#ffe2a6" stop-opacity=".7"/><stop offset="1" stop-color="#ffe2a6" stop-opacity="0"/></linearGradient></defs>` +
    box(0, 0, 600, 400, 0, 'url(#sky)') +
    circle(404, 262, 62, '#fff1dc', 'opacity=".35"') +
    circle(404, 262, 42, '#fff4e2') +
    at(110, 190, cloud('#ffffff'), [1.5, 1.1]).replace('<g ', '<g opacity=".12" ') +
    at(486, 164, cloud('#ffffff'), [1.8, 1.1]).replace('<g ', '<g opacity=".12" ') +
    at(132, 318, skyline('#1b6c8d', '#5d97ab'), 1.05) +
    at(452, 318, skyline('#1b6c8d', '#5d97ab'), [1.05, 0.86]) +
    path('M0 310c60-16 120-10 180 2s140 8 210-4 140-10 210 4v88H0z', '#0b4d6b') +
    at(62, 322, palm('#0e6a6e', '#0a3f58'), 1.5) +
    at(112, 320, palm('#0e6a6e', '#0a3f58'), 1.05) +
    at(540, 322, palm('#0e6a6e', '#0a3f58'), 1.4) +
    box(0, 328, 600, 72, 0, 'url(#road)') +
    line('M-10 329h620', '#2f7fa3', 2) +
    line('M8 366h592', '#ffffff', 3, 'stroke-dasharray="26 24" opacity=".5"') +
    at(300, 340, gantry('#e9f2f6', c.red), 1.35) +
    at(300, 254, waves(), 1.15) +
    path('M374 327l170-5v40z', 'url(#beam)') +
    at(304, 352, car(), 1.2),
);
