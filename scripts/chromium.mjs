import { spawnSync } from 'node:child_process';
import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';

const names = ['chromium', 'chromium-browser', 'google-chrome', 'chrome'];

/** The browser of the end-to-end journeys: the one of the setting CHROMIUM, else the first on the PATH. */
export function findChromium() {
  const found = process.env.CHROMIUM ?? onPath();
  if (found) {
    return found;
  }
  install('Chromium', 'chromium', 'fonts-noto-core');
  const installed = onPath();
  if (!installed) {
    console.error('The journeys need Chromium. Install it, or set CHROMIUM to the path of the browser.');
    process.exit(1);
  }
  return installed;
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

function onPath() {
  const folders = (process.env.PATH ?? '').split(delimiter);
  return names.flatMap(name => folders.map(folder => join(folder, name))).find(isProgram);
}

function isProgram(path) {
  try {
    accessSync(path, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}
