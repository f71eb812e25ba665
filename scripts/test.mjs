// All checks, in the order in which they fail soonest. Ends with the exit code of the first one that fails.
import { spawnSync } from 'node:child_process';
import { findChromium } from './chromium.mjs';
import { installPackages } from './install.mjs';

installPackages();
const chromium = findChromium();

check('Texts', 'node', ['scripts/check-texts.mjs']);
check('Tests of these checks', 'node', [
  '--test',
  'scripts/check-texts.test.mjs',
  'scripts/check-assets.test.mjs',
]);
check('Content policy', 'node', ['scripts/check-policy.mjs']);
check('Pictures', 'node', ['scripts/check-assets.mjs']);
check('Lint and format', 'npm', ['run', '-s', 'lint']);
check('Types', 'npm', ['run', '-s', 'typecheck']);
check('Unit tests', 'npm', ['run', '-s', 'unit']);
check('Production build', 'node', ['scripts/build.mjs']);
check('Phone projects', 'node', [
  '--import',
  'tsx',
  '--test',
  'phones/syntax.test.mjs',
  'phones/phones.test.mjs',
]);
check('Build for the journeys', 'npx', [
  'ng',
  'build',
  '-c',
  'development',
  '--output-path',
  'dist/journeys',
]);
check('Journeys', 'npx', ['playwright', 'test']);

function check(name, command, args) {
  console.log(`\n— ${name}`);
  const { status } = spawnSync(command, args, {
    stdio: ['ignore', 'inherit', 'inherit'],
    env: { ...process.env, CHROMIUM: chromium, NG_CLI_ANALYTICS: 'false' },
    shell: process.platform === 'win32',
  });
  if (status !== 0) {
    console.error(`\n${name}: failed.`);
    process.exit(status ?? 1);
  }
}
