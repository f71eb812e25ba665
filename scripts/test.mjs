// All checks, in the order in which they fail soonest. Ends with the exit code of the first one that fails.
import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { findChromium } from './chromium.mjs';
import { installPackages } from './install.mjs';

installPackages();
const chromium = findChromium();

check('Texts', 'node', ['scripts/check-texts.mjs']);
check('Pictures', 'node', ['scripts/check-assets.mjs']);
check('Lint and format', 'npm', ['run', '-s', 'lint']);
check('Types', 'npm', ['run', '-s', 'typecheck']);
check('Unit tests of the app', 'npm', ['run', '-s', 'unit']);
check('Unit tests of the sandbox', 'npm', ['run', '-s', 'unit:sandbox']);
check('Production build', 'npx', ['ng', 'build']);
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
  if (command === 'node' && !existsSync(args[0])) {
    return;
  }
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
