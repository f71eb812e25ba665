// The start page's content policy must know its own script and every host of the settings.
import { createHash } from 'node:crypto';
import { readdirSync, readFileSync } from 'node:fs';

const page = readFileSync('src/index.html', 'utf8');
const policy = page.match(/content="(default-src[^"]*)"/)?.[1] ?? '';
const faults = [];

for (const [, script] of page.matchAll(/<script>([\s\S]*?)<\/script>/g)) {
  const hash = `'sha256-${createHash('sha256').update(script).digest('base64')}'`;
  if (!policy.includes(hash)) {
    faults.push(`script-src lacks ${hash}, the hash of the script in the page.`);
  }
}

const reached = ['apiUrl', 'imagesUrl', 'tileLayerBaseURL', 'deployment('];
for (const file of readdirSync('src/environments')) {
  for (const line of readFileSync(`src/environments/${file}`, 'utf8').split('\n')) {
    const host = line.match(/https:\/\/[^/'`]+/)?.[0];
    if (host && reached.some(name => line.includes(name)) && !policy.includes(host)) {
      faults.push(`${file} names ${host}, which the policy does not admit.`);
    }
  }
}

if (faults.length) {
  console.error(['src/index.html:', ...faults].join('\n  '));
  process.exit(1);
}
