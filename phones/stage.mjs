import { spawnSync } from 'node:child_process';
import { cpSync, existsSync, mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { MobileProject } from '@trapezedev/project';
import { completeAndroid } from './android.mjs';
import { completeIos } from './ios.mjs';
import { readJson, root } from './settings.mjs';

// Else the project tools tell each step.
process.env.VERBOSE ??= 'false';

const complete = { android: completeAndroid, ios: completeIos };
const configs = {
  android: 'app/src/main/assets/capacitor.config.json',
  ios: 'App/App/capacitor.config.json',
};

/** Makes the projects anew in folders beside the final ones, hands these to `use`, and removes them in the end. */
export async function stage(platforms, settings, use) {
  // As deep as the final folders: the projects name the packages by relative paths.
  const folders = Object.fromEntries(platforms.map(platform => [platform, join(root, `.${platform}-new`)]));
  const workplace = join(root, '.phones-new');
  const cleanUp = () =>
    [workplace, ...Object.values(folders)].forEach(folder =>
      rmSync(folder, { recursive: true, force: true }),
    );
  cleanUp();
  try {
    const config = await readJson('capacitor.config.json');
    const shipped = {
      ...config,
      ...(settings.sandbox && { server: { url: settings.sandbox.origin, cleartext: true } }),
    };
    mkdirSync(workplace);
    cpSync(join(root, 'package.json'), join(workplace, 'package.json'));
    writeJson(join(workplace, 'capacitor.config.json'), {
      ...shipped,
      webDir: `../${config.webDir}`,
      android: { path: '../.android-new' },
      ios: { path: '../.ios-new' },
    });
    await addPlatforms(platforms, workplace);

    const project = new MobileProject(root, {
      enableAndroid: platforms.includes('android'),
      enableIos: platforms.includes('ios'),
      android: { path: '.android-new' },
      ios: { path: '.ios-new/App' },
    });
    await project.load();
    for (const platform of platforms) {
      // The paths of this run say nothing to the app.
      const file = join(folders[platform], configs[platform]);
      const { packageClassList } = JSON.parse(readFileSync(file, 'utf8'));
      writeJson(file, { ...shipped, packageClassList });
      await complete[platform](project[platform], folders[platform], settings);
    }
    await project.commit();
    return await use(folders);
  } finally {
    cleanUp();
  }
}

async function addPlatforms(platforms, workplace) {
  const { dependencies } = await readJson('package.json');
  const packages = [`@capacitor/cli@${dependencies['@capacitor/core']}`];
  // The command line wants a newer runtime than the project.
  if (Number(process.versions.node.split('.')[0]) < 22) {
    packages.push('node@22');
  }
  const run = spawnSync(
    'npx',
    ['--yes', '--prefer-offline', '--fetch-retries=1', ...packages.map(name => `--package=${name}`)],
    {
      cwd: workplace,
      encoding: 'utf8',
      env: {
        ...process.env,
        // "npm run -s" would silence the reason of a failure, too.
        npm_config_loglevel: 'error',
        // As an argument, the shell of Windows would take it apart.
        npm_config_call: platforms.map(platform => `cap add ${platform}`).join(' && '),
      },
      shell: process.platform === 'win32',
    },
  );
  if (run.status === 0 && platforms.every(platform => existsSync(join(root, `.${platform}-new`)))) {
    return;
  }
  const output = `${run.stdout}\n${run.stderr}`;
  throw new Error(
    /E(AI_AGAIN|CONN|NOTFOUND|TIMEDOUT|404|NOTCACHED)|network/i.test(output)
      ? "Capacitor's command line can't be fetched from the package registry."
      : `Capacitor could not make the project: ${/\[error\] (.*)/.exec(output)?.[1] ?? output.trim().split('\n').at(-1)}`,
  );
}

function writeJson(file, value) {
  writeFileSync(file, `${JSON.stringify(value, undefined, 2)}\n`);
}
