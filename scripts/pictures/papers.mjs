// Plates and the vehicle licence: what carries printed words.
import { at, box, car, circle, color as c, line, path, text } from './parts.mjs';

const end = 'text-anchor="end"';
const middle = 'text-anchor="middle"';
const bold = 'font-weight="700"';

const plate = (colour, arabic, english) => [
  200,
  48,
  box(1.5, 1.5, 197, 45, 7, c.white, `stroke="${c.rubber}" stroke-width="2.500"`) +
    path(
      'M2.800 8.500a5.700 5.700 0 0 1 5.700-5.700H40v42.400H8.500a5.700 5.700 0 0 1-5.700-5.700z',
      colour,
    ) +
    line('M14 33V20a7.500 7.500 0 0 1 15 0v13M10 33h23', c.white, 3) +
    text(119, 22, arabic, 17, c.rubber, `${middle} ${bold}`) +
    text(119, 39, english, 13, c.rubber, `${middle} ${bold} letter-spacing=".8"`) +
    circle(190, 24, 2, c.line),
];

const row = (y, english, arabic) =>
  (english ? text(8, y + 8, english, 7, '#5a6871') : '') +
  (arabic ? text(347, y + 8, arabic, 7.6, '#5a6871', end) : '');
const rule = y => line(`M8 ${y}h339`, '#dfe8ed', 0.7);

const licence = (title, rows) =>
  box(0.5, 0.5, 354, 221, 13, '#fbfdfe', `stroke="${c.line}"`) +
  `<clipPath id="l"><rect x=".5" y=".5" width="354" height="221" rx="13"/></clipPath><g clip-path="url(#l)">` +
  path('M0 150c70-30 120 20 190 0s110-30 170-6v80H0z', c.pale, 'opacity=".7"') +
  box(0, 0, 355, 42, 0, c.navy) +
  path('M0 42h355v3H0z', c.red) +
  at(177.5, 33, car(c.white, c.sky), 0.42) +
  text(12, 26, title[0], 11, c.white, bold) +
  text(343, 26, title[1], 12.5, c.white, `${end} ${bold}`) +
  '</g>' +
  rows.map(([y, ...labels]) => row(y, ...labels)).join('');

// The page writes each value beside its label: these heights are the values' own.
const front = licence(
  ['Vehicle Licence', 'رخصة مركبة'],
  [
    [70, 'Plate No.', 'رقم اللوحة'],
    [84, 'Plate source', 'مصدر اللوحة'],
    [96, 'Traffic No.', 'نوع اللوحة'],
    [108, '', 'المالك'],
    [120, 'Owner', ''],
    [132, 'Nationality', 'الجنسية'],
    [144, 'Expiry date', 'تاريخ التسجيل'],
    [156, 'Insured until', 'شركة التأمين'],
    [168, 'Policy No.', 'نوع التأمين'],
    [194, 'Mortgage', 'جهة الرهن'],
  ],
);
const back =
  licence(
    ['Vehicle Details', 'بيانات المركبة'],
    [
      [59, 'Year', 'عدد الركاب'],
      [75, 'Made in', 'بلد الصنع'],
      [87, 'Type', 'لون المركبة'],
      [102, 'Model', 'الطراز'],
      [115, 'Full weight', 'الوزن فارغة'],
      [130, 'Engine No.', 'رقم المحرك'],
      [143, 'Chassis No.', 'رقم القاعدة'],
    ],
  ) +
  [170, 178, 186].map(rule).join('') +
  box(8, 198, 339, 12, 2, 'none') +
  Array.from({ length: 56 }, (_, i) => box(60 + i * 4.2, 196, i % 3 ? 1.2 : 2.4, 16, 0, c.rubber)).join('');

export const papers = {
  Abu_dhabi_plate: plate(c.red, 'أبوظبي', 'ABU DHABI'),
  'dubai-plate': plate(c.navy, 'دبي', 'DUBAI'),
  alsharjah: plate('#8a5a2b', 'الشارقة', 'SHARJAH'),
  'ajman-plate': plate(c.teal, 'عجمان', 'AJMAN'),
  'umm-al-quwain-plate': plate('#6b4fa0', 'أم القيوين', 'UMM AL QUWAIN'),
  'ras-alkima-plate': plate('#2c7a4b', 'رأس الخيمة', 'RAS AL KHAIMAH'),
  'alfujairah-plate': plate('#b06a00', 'الفجيرة', 'FUJAIRAH'),
  'licence-front': [355, 222, front],
  'licence-back': [355, 222, back],
  // Where the traffic number stands on the licence.
  traffic: [
    355,
    330,
    front +
      text(80, 104.5, '1012345678', 9, c.rubber, bold) +
      box(4, 94, 150, 16, 5, 'none', `stroke="${c.red}" stroke-width="2.500"`) +
      line('M79 112v126', c.red, 2.5, 'stroke-dasharray="1 7"') +
      box(20, 240, 315, 84, 14, c.white, `stroke="${c.red}" stroke-width="3"`) +
      text(40, 270, 'Traffic No.', 16, '#5a6871') +
      text(315, 270, 'الرقم المروري', 17, '#5a6871', end) +
      text(177.5, 305, '1012345678', 28, c.navy, `${middle} ${bold} letter-spacing="2"`),
  ],
};
