// What both phone projects are told. What differs between deployments comes from `src/environments/`.
import { execFileSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';

export const root = fileURLToPath(new URL('..', import.meta.url));

const schemeOf = address => address.split(':')[0];

/** Phones know two of the app's languages under names of their own. */
const phoneLanguages = { tl: 'fil', zh: 'zh-Hans' };
export const phoneLanguage = code => phoneLanguages[code] ?? code;

/** `sandbox` is the address of a running development server in the phone's network, for a trial. */
export async function readSettings({ sandbox } = {}) {
  const [{ environment }, { languages }] = await Promise.all([
    read('src/environments/environment.ts', file => import(pathToFileURL(file))),
    read('src/app/enum/language.enum.ts', file => import(pathToFileURL(file))),
  ]);
  const { appId, appName } = await readJson('capacitor.config.json');
  const { version, browserslist } = await readJson('package.json');
  const reasons = await readJson('phones/reasons.json');
  const firebase = join(root, 'phones/google-services.json');
  return {
    appId,
    appName,
    version,
    build: buildNumber(),
    languages: languages.map(({ code }) => code),
    scheme: schemeOf(environment.waylUriKeyScheme),
    identityProvider: {
      package: environment.uaePassPackageName,
      scheme: schemeOf(environment.uaePassScheme),
    },
    reasons,
    oldest: oldestOf(browserslist),
    firebase: existsSync(firebase) ? firebase : undefined,
    sandbox: sandbox && new URL(sandbox),
  };
}

/** The oldest browsers that the build is made for: `{ chrome: '105', ios: '15.5' }`. */
export function oldestOf(browserslist) {
  return Object.fromEntries(
    browserslist.map(line => {
      const [, browser, version] = /^(chrome|ios)(?:_saf)? >= ([\d.]+)$/.exec(line);
      return [browser, version];
    }),
  );
}

export function readJson(file) {
  return read(file, () => JSON.parse(readFileSync(join(root, file), 'utf8')));
}

async function read(file, how) {
  try {
    return await how(join(root, file));
  } catch (error) {
    throw new Error(`${file} can't be read: ${error.message.replaceAll('\n', ' ')}`);
  }
}

export const firstLine = error => String(error?.message ?? error).split('\n')[0];

/** Grows with each commit: the minutes from 2020 to the last one. The setting BUILD_NUMBER takes its place. */
function buildNumber() {
  if (process.env.BUILD_NUMBER) {
    return Number(process.env.BUILD_NUMBER);
  }
  try {
    const committed = execFileSync('git', ['log', '-1', '--format=%ct'], {
      cwd: root,
      encoding: 'utf8',
      stdio: ['ignore', 'pipe', 'ignore'],
    });
    return Math.floor((Number(committed) - Date.UTC(2020) / 1000) / 60);
  } catch {
    throw new Error('There is no history to number the build by. Set BUILD_NUMBER.');
  }
}
