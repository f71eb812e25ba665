import assert from 'node:assert/strict';
import { test } from 'node:test';
import { keyFaults, textFaults } from './check-texts.mjs';

const en = { permits: { cap: 'At most 200 AED, {{name}}!', sent: 'Sent to ' } };

test('texts of two languages may differ in words and outer blanks only', () => {
  const faults = permits => textFaults({ en, ur: { permits: { ...en.permits, ...permits } } }).join();

  assert.equal(faults({ cap: '{{name}}: 200', sent: 'بھیج دیا' }), '');
  assert.match(faults({ cap: '{{name}}: 300' }), /permits.cap has "300 {{name}}"/);
  assert.match(faults({ cap: '{{nome}}: 200' }), /permits.cap/);
  assert.match(faults({ sent: ' ' }), /permits.sent is empty/);
  assert.match(faults({ more: 'x' }), /permits.more is not in English/);
  for (const torn of ['Parkora پرمٹ', '3 ماہ', 'پرمٹ…', 'پرمٹ {{name}} ہے'])
    assert.match(faults({ more: torn }), /permits.more mixes scripts/, torn);
  for (const whole of ['\u2067Parkora پرمٹ\u2069', 'پرمٹ 3 ماہ', 'پرمٹ: ', 'ماہ'])
    assert.doesNotMatch(faults({ more: whole }), /mixes scripts/, whole);
  assert.match(faults({ more: 'one:ماہ|few:ماہ' }), /form for "few"/);
  assert.match(textFaults({ en, ur: { permits: { sent: 'x' } } }).join(), /permits.cap is missing/);
});

test('every key in the code has a text', () => {
  const faults = source => keyFaults(en, { 'a.html': source }).join();

  for (const known of [
    `{{ 'permits.cap' | translate }} <app-field label="permits.sent" [value]="permits.first" />`,
    `import './permits.page'; this.permits.load();`,
  ])
    assert.equal(faults(known), '', known);
  for (const [unknown, key] of [
    [`{{ 'permits.cup' | translate }}`, 'permits.cup'],
    [`{{ 'tickets.cap' | translate }}`, 'tickets.cap'],
    [`<app-field label="permits.cup" />`, 'permits.cup'],
    ['instant(`permits.cup`)', 'permits.cup'],
    [`{{ 'permits.' + permit.status | translate }}`, 'permits.Issued'],
    ['instant(`permits.${status}`)', 'permits.Issued'],
    ['instant(`permits.cap.${unit}`)', 'permits.cap.'],
  ])
    assert.ok(faults(unknown).includes(key), unknown);
});
