import { spawnSync } from 'node:child_process';
import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';
import { fileURLToPath } from 'node:url';

/** Chromium without its windows, which the journeys don't need: it takes a fifth less of the processors' time. */
const lightest = 'chromium-headless-shell';
const names = [lightest, 'chromium', 'chromium-browser', 'google-chrome', 'chrome'];

/** The browser of the end-to-end journeys: the one of the setting CHROMIUM, else the lightest one on the PATH. */
export function findChromium() {
  return process.env.CHROMIUM ?? names.map(onPath).find(Boolean);
}

/** Tries to, where that takes no more than Debian's packages. */
export function install(name, ...packages) {
  if (process.getuid?.() !== 0 || spawnSync('apt-get', ['--version']).status !== 0) return;
  console.log(`Installing ${name} …`);
  spawnSync('apt-get', ['update'], { stdio: 'ignore' });
  spawnSync('apt-get', ['install', '-y', '--no-install-recommends', ...packages], {
    stdio: ['ignore', 'ignore', 'inherit'],
    env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
  });
}

function onPath(name) {
  const folders = (process.env.PATH ?? '').split(delimiter);
  return folders.map(folder => join(folder, name)).find(isProgram);
}

function isProgram(path) {
  try {
    accessSync(path, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  if (!process.env.CHROMIUM && !onPath(lightest)) install('Chromium', lightest, 'fonts-noto-core');
  if (!findChromium()) install('Chromium', 'chromium', 'fonts-noto-core');
  console.log(
    findChromium() ?? 'The journeys need Chromium. Install it, or set CHROMIUM to the path of the browser.',
  );
  process.exitCode = findChromium() ? 0 : 1;
}
