import assert from 'node:assert/strict';
import { test } from 'node:test';
import { assetFaults, menuFaults } from './check-assets.mjs';

const pictures = ['face1.png', 'no-data/no-fines.png', 'slide/en/Step1.png'];

test('pictures and icons that the code names must be there', () => {
  const faults = source => assetFaults({ 'a.html': source }, pictures, ['car']).join();

  for (const known of [
    '<img src="assets/images/no-data/no-fines.png" /> <i class="bold icon-car"></i>',
    '<img src="assets/images/face{{ number + 1 }}.png" />',
    `<img [src]="'assets/images/no-data/no-' + kind + 's.png'" />`,
    "address = `assets/images/slide/${language}/${name}`; names = ['Step1.png'];",
    "file = 'receipt.png';",
  ])
    assert.equal(faults(known), '', known);
  for (const [unknown, name] of [
    ['<img src="/assets/images/no-data/no-fine.png" />', 'no-data/no-fine.png'],
    ['background: url(../assets/images/face1.svg)', 'face1.svg'],
    ['<img src="assets/images/fase{{ number }}.png" />', 'fase'],
    ["address = `assets/images/slide/${language}/${name}`; names = ['Step2.png'];", 'Step2.png'],
    ['<i class="icon-cart"></i>', 'cart'],
  ])
    assert.ok(faults(unknown).includes(name), unknown);
});

test('the stylesheet of the side menu knows the icon of each entry', () => {
  const menu = "{ url: '/client/faq', name: 'faq' }, { url: '/client/news', name: 'public-news' }";
  assert.match(menuFaults(menu, "  faq: 'faq-icon',").join(), /^[^,]*"public-news"[^,]*$/);
});
