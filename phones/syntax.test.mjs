// The built app may hold no syntax that the oldest admitted browsers refuse: it would end the page that needs it.
import assert from 'node:assert/strict';
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { it } from 'node:test';
import { transform } from 'esbuild';
import { oldestOf, readJson, root } from './settings.mjs';

const { browserslist } = await readJson('package.json');
const oldest = Object.entries(oldestOf(browserslist)).map(([browser, version]) => browser + version);

/** Whether a build for these browsers would still change something. It hides regular expressions from them in texts. */
async function isRefused(code) {
  const [lowered, same] = await Promise.all(
    [oldest, 'esnext'].map(target => transform(code, { target, minifyWhitespace: true, logLevel: 'silent' })),
  );
  return lowered.code !== same.code || /\(\?<[=!]/.test(code);
}

for (const [what, code, expected] of [
  ['a static block', 'class A { static { A.b = 1 } }', true],
  ['a look behind', 'RegExp("(?<=a)b")', true],
  ['what every admitted browser reads', 'class A { #b = c?.d ?? 1; static e = /(?<f>g)/; }', false],
]) {
  it(`tells ${what}`, async () => assert.equal(await isRefused(code), expected));
}

it('is read by the oldest admitted browsers', async () => {
  const app = join(root, 'dist');
  const scripts = readdirSync(app).filter(file => file.endsWith('.js'));
  assert.ok(scripts.length > 50);
  const found = await Promise.all(
    scripts.map(async file => (await isRefused(readFileSync(join(app, file), 'utf8'))) && file),
  );
  assert.deepEqual(found.filter(Boolean), []);
});
