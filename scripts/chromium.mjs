import { spawnSync } from 'node:child_process';
import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';
import { fileURLToPath } from 'node:url';

/** Chromium without its windows, which the journeys don't need: it takes a fifth less of the processors' time. */
const lightest = 'chromium-headless-shell';
const names = [lightest, 'chromium', 'chromium-browser', 'google-chrome', 'chrome'];

/**
 * The browser of the end-to-end journeys: the one of the setting CHROMIUM, else the lightest one on the PATH. Without a path
 * Playwright takes the one that it fetches itself.
 */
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
  if (!findChromium()) {
    // This needs no administrator, and does nothing once the browser is there.
    spawnSync('npx', ['playwright', 'install', 'chromium', '--only-shell'], {
      stdio: 'ignore',
      shell: process.platform === 'win32',
    });
  }
  const { chromium } = await import('@playwright/test');
  try {
    const browser = await chromium.launch({ executablePath: findChromium() });
    await browser.close();
    console.log(findChromium() ?? 'It is here.');
  } catch {
    console.log(
      'The journeys need Chromium, which is missing or lacks a library of the system. `npx playwright install --with-deps chromium --only-shell` fetches both. Or set CHROMIUM to the path of a browser.',
    );
    process.exitCode = 1;
  }
}
