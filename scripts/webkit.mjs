import { spawnSync } from 'node:child_process';
import { fileURLToPath } from 'node:url';
import { install } from './chromium.mjs';

const probe = "import gi, shutil; gi.require_version('WebKit2', '4.1'); assert shutil.which('Xvfb')";

/** Whether the engine of iPhones is here, as Debian's packages bring it. */
export function hasWebKit() {
  return spawnSync('/usr/bin/python3', ['-c', probe]).status === 0;
}

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  if (!hasWebKit()) install('WebKit', 'python3-gi', 'gir1.2-webkit2-4.1', 'xvfb');
  console.log(
    hasWebKit() ? 'It is here.' : "It can't be had: the journeys on the engine of iPhones are skipped.",
  );
}
