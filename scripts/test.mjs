// All checks. The quick ones come first, then those that can run side by side, and the journeys alone: they need all
// processors, and a calm machine. Whatever fails ends the run after the checks beside it.
import { spawn } from 'node:child_process';
import { installPackages } from './install.mjs';

installPackages();
const env = { ...process.env, NG_CLI_ANALYTICS: 'false' };

await sideBySide(
  [['Texts', 'node', 'scripts/check-texts.mjs']],
  [
    [
      'Tests of these checks',
      'node',
      '--test',
      'scripts/check-texts.test.mjs',
      'scripts/check-assets.test.mjs',
    ],
  ],
  [['Content policy', 'node', 'scripts/check-policy.mjs']],
  [['Pictures', 'node', 'scripts/check-assets.mjs']],
);
await sideBySide(
  [
    ['Production build', 'node', 'scripts/build.mjs'],
    [
      'Phone projects',
      'node',
      '--import',
      'tsx',
      '--test',
      'phones/phones.test.mjs',
      'phones/syntax.test.mjs',
    ],
  ],
  [['Lint and format', 'npm', 'run', '-s', 'lint']],
  [['Unit tests', 'npm', 'run', '-s', 'unit']],
  [
    ['Build for the journeys', 'npm', 'run', '-s', 'build:journeys'],
    ['Types', 'npm', 'run', '-s', 'typecheck'],
  ],
  [
    ['Chromium for the journeys', 'node', 'scripts/chromium.mjs'],
    ['WebKit for the journeys', 'node', 'scripts/webkit.mjs'],
  ],
);
await sideBySide([['Journeys', 'npx', 'playwright', 'test']]);

/** Each row is worked off one by one, up to its first failure. */
async function sideBySide(...rows) {
  const failed = (await Promise.all(rows.map(row => firstFailure(row, rows.length === 1)))).filter(Boolean);
  if (failed.length > 0) {
    console.error(`\nFailed: ${failed.join(', ')}.`);
    process.exit(1);
  }
}

async function firstFailure(row, isAlone) {
  for (const [name, ...command] of row) {
    if (!(await passes(name, command, isAlone))) return name;
  }
}

/** What a check prints stays together and follows its name: at once when it runs alone, else at its end. */
async function passes(name, [command, ...args], isAlone) {
  if (isAlone) console.log(`\n— ${name}`);
  const start = Date.now();
  const program = spawn(command, args, {
    env,
    stdio: isAlone ? ['ignore', 'inherit', 'inherit'] : ['ignore', 'pipe', 'pipe'],
    shell: process.platform === 'win32',
  });
  const printed = [];
  program.stdout?.on('data', part => printed.push(part));
  program.stderr?.on('data', part => printed.push(part));
  const status = await new Promise(resolve => {
    program.on('error', error => {
      printed.push(Buffer.from(`${error}\n`));
      resolve(1);
    });
    program.on('close', resolve);
  });
  const seconds = Math.round((Date.now() - start) / 1000);
  console.log(`\n— ${name}: ${status === 0 ? 'passed' : 'FAILED'} after ${seconds} s`);
  process.stdout.write(Buffer.concat(printed));
  return status === 0;
}
