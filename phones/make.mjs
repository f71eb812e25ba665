// npm run phones [-- android|ios] [--sandbox http://HOST:PORT]
// Makes the projects for Android Studio and Xcode. Run again, it changes only what has changed.
import { parseArgs } from 'node:util';
import { buildApp } from '../scripts/build.mjs';
import { installPackages } from '../scripts/install.mjs';
import { replaceFolder } from './replace-folder.mjs';
import { firstLine, readSettings, root } from './settings.mjs';
import { stage } from './stage.mjs';

/**
 * The keys also serve as the list of permitted platform names, and as the choice when none is
 * given.
 */
const nextSteps = {
  android: 'open android/ in Android Studio and press Run.',
  ios: 'open ios/App/App.xcodeproj in Xcode, choose a simulator, and press Run. An iPhone needs your team under "Signing".',
};

try {
  const { positionals, values } = parseArgs({
    allowPositionals: true,
    options: { sandbox: { type: 'string' } },
  });
  // PowerShell takes "--sandbox" away and leaves its address.
  if (/^https?:/.test(positionals.at(-1))) {
    values.sandbox = positionals.pop();
  }
  const unknown = positionals.find(name => !(name in nextSteps));
  if (unknown) {
    throw new Error(`There is no project for "${unknown}", only for android and ios.`);
  }
  const platforms = positionals.length ? positionals : Object.keys(nextSteps);

  // From here on, relative paths mean the same wherever the command was started.
  process.chdir(root);
  installPackages();
  const settings = await readSettings(values);
  if (!buildApp('ignore')) {
    throw new Error('The app could not be built.');
  }
  // The callback gets the finished folders by platform. The projects in the root are touched here
  // and not before, so a failure in an earlier step leaves them alone.
  await stage(platforms, settings, async folders => {
    for (const [platform, folder] of Object.entries(folders)) {
      const changes = replaceFolder(folder, `${root}/${platform}`);
      console.log(`${platform}/: ${changes ? `${changes} files changed` : 'nothing has changed'}`);
    }
  });
  if (platforms.includes('android') && !settings.firebase) {
    console.log('android/: no notifications, since phones/google-services.json is missing');
  }
  platforms.forEach(platform => console.log(`Next: ${nextSteps[platform]}`));
} catch (error) {
  console.error(`The phone projects stay as they were. ${firstLine(error)}`);
  // Setting the code instead of calling `process.exit` lets pending output be written first.
  process.exitCode = 1;
}
