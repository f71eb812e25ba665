// Makes both projects from the app that stands in dist/, and compares them with the code.
import assert from 'node:assert/strict';
import { existsSync, mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { basename, dirname, extname, join, resolve } from 'node:path';
import { after, before, describe, it } from 'node:test';
import { MobileProject } from '@trapezedev/project';
import { DOMParser } from '@xmldom/xmldom';
import plist from 'plist';
import { environment } from '../src/environments/environment.ts';
import { languages } from '../src/app/enum/language.enum.ts';
import { imagesOf } from './ios.mjs';
import { filesOf, replaceFolder } from './replace-folder.mjs';
import { phoneLanguage, readJson, readSettings, root } from './settings.mjs';
import { stage } from './stage.mjs';

/**
 * One folder serves all the tests: `before` fills it, and the later ones read it. The last test
 * makes the projects anew with other settings, so tests that expect the usual ones have to stand
 * before it.
 */
const target = mkdtempSync(join(tmpdir(), 'phones-'));
after(() => rmSync(target, { recursive: true }));
/**
 * Makes both projects with `more` laid over the usual settings. It resolves to the numbers of
 * changed files, first for Android and then for iOS.
 */
const make = async more =>
  stage(['android', 'ios'], { ...(await readSettings()), ...more }, folders =>
    Object.entries(folders).map(([platform, folder]) => replaceFolder(folder, join(target, platform))),
  );
/**
 * `resolve` ignores `target` when `file` is absolute, so this also reads the code of the plug-ins
 * under `node_modules`.
 */
const text = file => readFileSync(resolve(target, file), 'utf8');
/**
 * A function, not a value, as with `info` below: the last test rewrites the files and needs to
 * read them afresh.
 */
const manifest = () => xml('android/app/src/main/AndroidManifest.xml');
const info = () => plist.parse(text('ios/App/App/Info.plist'));

function xml(file) {
  // The parser would pass over smaller faults; here even a warning fails the test.
  const onError = (_level, message) => assert.fail(`${file}: ${message}`);
  return new DOMParser({ onError }).parseFromString(text(file), 'text/xml');
}

/** The plug-ins of the packages that the app depends on. */
async function plugIns() {
  const { dependencies } = await readJson('package.json');
  const names = [];
  for (const name of Object.keys(dependencies)) {
    // A package counts as a plug-in if its `package.json` has a `capacitor` section.
    if ((await readJson(`node_modules/${name}/package.json`)).capacitor) names.push(name);
  }
  // Were the list empty, the loops over it would check nothing and still pass.
  assert.ok(names.length > 10);
  return names;
}

/** The app's own code for iOS and that of its plug-ins, file by file. */
async function iosCode() {
  const folders = (await plugIns()).map(name => join(root, 'node_modules', name, 'ios'));
  return [join(target, 'ios'), ...folders]
    .flatMap(folder => filesOf(folder).map(file => join(folder, file)))
    .filter(file => /(?<!Tests)\.(swift|m)$/.test(file));
}

/** The attributes of the application in the manifest of the whole app. The build ends where two modules differ. */
function mergedApplication() {
  // Collects the folders from `new File('...')` in both Gradle files. Those that begin with `..`
  // point to `node_modules`, which exists beside the real project but not beside the temporary
  // one, so they are resolved from the root.
  const modules = `${text('android/settings.gradle')}${text('android/capacitor.settings.gradle')}`
    .match(/(?<=new File\(').+(?='\))/g)
    .map(folder => resolve(folder.startsWith('..') ? root : target, 'android', folder));
  const merged = {};
  for (const module of ['android/app', ...modules]) {
    // A module without an `application` element gives `undefined` here, and the loop then runs
    // over an empty list.
    const [application] = xml(`${module}/src/main/AndroidManifest.xml`).getElementsByTagName('application');
    for (const { name, value } of application?.attributes ?? []) {
      // `??=` keeps the first value seen and returns it. If the app says "false" and a later
      // module "true", the comparison fails and names that module.
      assert.equal(value, (merged[name] ??= value), `${name} in ${module}`);
    }
  }
  return merged;
}

/** What a folder of Android resources gives, such as "color/head". */
function resourcesIn(folder) {
  return filesOf(folder).flatMap(file => {
    // Drops the qualifier: `mipmap-xxhdpi/ic_launcher.png` gives `mipmap/ic_launcher`. Files under
    // `values` give their entries instead, so `<color name="head">` becomes `color/head`.
    const [kind] = dirname(file).split('-');
    if (kind !== 'values') return `${kind}/${basename(file).split('.')[0]}`;
    const entries = text(join(folder, file)).matchAll(/<(\w+)[^>]* name="([^"]+)"/g);
    return [...entries].map(([, tag, name]) => `${tag}/${name}`);
  });
}

function values(document, tag, attribute) {
  return [...document.getElementsByTagName(tag)].map(node => node.getAttribute(`android:${attribute}`));
}

// Naming `firebase` as `undefined` overrides what the settings found, so the tests start alike
// whether or not that file is on this computer.
before(() => make({ firebase: undefined }));

describe('the phone projects', () => {
  it('hold every plug-in', async () => {
    for (const name of await plugIns()) {
      assert.ok(text('android/capacitor.settings.gradle').includes(`node_modules/${name}/android`), name);
      // The closing quote ends the name, so a package can't pass because another one's name merely
      // begins the same.
      assert.ok(text('ios/App/CapApp-SPM/Package.swift').includes(`node_modules/${name}"`), name);
    }
  });

  it('compile the code for iOS and copy everything else into the app', async () => {
    const project = new MobileProject(target, { enableIos: true, ios: { path: 'ios/App' } });
    await project.load();
    const { objects } = project.ios.getPbxProject().hash.project;
    // A build phase refers either to a plain file or to a group of localized variants, so both
    // have to be searched.
    const named = { ...objects.PBXFileReference, ...objects.PBXVariantGroup };
    // Follows the ids from the phase to its build files, and from there to the file or group. A
    // group may have a name but no path. The section also holds comments as plain strings, which
    // have no `files`.
    const filesIn = phase =>
      Object.values(objects[phase])
        .flatMap(({ files }) => files ?? [])
        .map(({ value }) => named[objects.PBXBuildFile[value].fileRef])
        .map(({ path, name }) => path ?? name)
        .sort();
    const folder = join(target, 'ios/App/App');
    // Localized files lie one level deeper, in `.lproj` folders, but the project lists them by
    // their bare names. Info.plist and the entitlements are left out because build settings name
    // them, not a build phase.
    const files = readdirSync(folder)
      .flatMap(name => (name.endsWith('.lproj') ? readdirSync(join(folder, name)) : name))
      .filter(name => !['Info.plist', 'App.entitlements'].includes(name))
      .sort();
    const isCode = name => name.endsWith('.swift');
    assert.deepEqual(filesIn('PBXSourcesBuildPhase'), files.filter(isCode));
    assert.deepEqual(
      filesIn('PBXResourcesBuildPhase'),
      files.filter(name => !isCode(name)),
    );
    // Files of an unknown kind are copied as they are, texts for the phone among them.
    assert.doesNotMatch(text('ios/App/App.xcodeproj/project.pbxproj'), /undefined|unknown/);
  });

  it('admit the phones that the app is built for, and no older ones', async () => {
    const { oldest } = await readSettings();
    const assets = 'android/app/src/main/assets';
    const { android, server } = JSON.parse(text(`${assets}/capacitor.config.json`));
    assert.equal(android.minWebViewVersion, Number(oldest.chrome));
    assert.ok(text(`${assets}/public/${server.errorPath}`).includes(`>= ${oldest.chrome}`));
    // The target stands once in each build configuration. As a set they must shrink to the one
    // expected version, so a single forgotten configuration fails.
    const versions = text('ios/App/App.xcodeproj/project.pbxproj').match(/(?<=DEPLOYMENT_TARGET = )[\d.]+/g);
    assert.deepEqual(new Set(versions), new Set([oldest.ios]));
    for (const name of await plugIns()) {
      // `.iOS(.v15)` gives "15". The comparison is made with numbers because "9" would come after
      // "15" as text.
      const [needed] = /(?<=\.iOS\(\.v)\d+/.exec(text(join(root, 'node_modules', name, 'Package.swift')));
      assert.ok(Number(needed) <= Number(oldest.ios), `${name} needs iOS ${needed}`);
    }
  });

  it('make each window in a scene, since iOS shows no other once the app has scenes', async () => {
    assert.ok(info().UIApplicationSceneManifest);
    // Finds windows made in Swift, `UIWindow(`, and in Objective-C, `UIWindow alloc]`.
    const windows = (await iosCode()).filter(file => /UIWindow(\(| alloc\])/.test(text(file)));
    assert.ok(windows.length > 1, 'that of the app, and that of the in-app browser');
    // Ignoring case covers both `windowScene:` in Swift and `initWithWindowScene:` in Objective-C.
    // It looks at the file as a whole, not at each window in it.
    for (const file of windows) assert.match(text(file), /windowScene:/i, file);
  });

  it('tell the App Store why the plug-ins use what it asks about', async () => {
    // The keys are the endings of Apple's category names. Their order counts, since the lists are
    // compared in order: a category added to the privacy manifest has to stand there in the same
    // sequence.
    const askedAbout = {
      FileTimestamp: /modificationDate|creationDate|contentModificationDateKey/i,
      SystemBootTime: /systemUptime|mach_absolute_time/,
      DiskSpace: /volumeAvailableCapacity|systemFreeSize|systemSize/,
      ActiveKeyboards: /activeInputModes/,
      UserDefaults: /UserDefaults/,
    };
    const code = (await iosCode()).map(text).join('\n');
    const told = plist.parse(text('ios/App/App/PrivacyInfo.xcprivacy')).NSPrivacyAccessedAPITypes;
    // Fails in both directions: for a use that isn't declared, and for a declaration that no code
    // needs any more.
    assert.deepEqual(
      told.map(({ NSPrivacyAccessedAPIType: type }) => type.replace('NSPrivacyAccessedAPICategory', '')),
      Object.keys(askedAbout).filter(name => askedAbout[name].test(code)),
    );
  });

  it('ask for what the plug-ins need, and for nothing else', async () => {
    const { dependencies } = await readJson('package.json');
    // The READMEs serve as the source, as they name the permissions and Info.plist keys that an
    // app has to add.
    const notes = Object.keys(dependencies)
      .map(name => join(root, 'node_modules', name, 'README.md'))
      .filter(existsSync)
      .map(file => readFileSync(file, 'utf8'))
      .join('\n');
    // Without a match, `match` gives `null`, of which `Set` makes an empty set.
    const named = pattern => [...new Set(notes.match(pattern))].sort();
    // These are for saving into other apps' folders and for reading where a picture was taken.
    const notUsed = /EXTERNAL_STORAGE|ACCESS_MEDIA_LOCATION/;
    // The manifest's own list keeps its duplicates, so a permission declared twice fails as well.
    // `INTERNET` is expected on top of those that the READMEs name.
    assert.deepEqual(
      values(manifest(), 'uses-permission', 'name').sort(),
      [
        ...named(/android\.permission\.[A-Z_]+/g).filter(name => !notUsed.test(name)),
        'android.permission.INTERNET',
      ].sort(),
    );
    assert.deepEqual(
      Object.keys(info())
        .filter(key => key.endsWith('UsageDescription'))
        .sort(),
      named(/NS\w+UsageDescription/g),
    );
  });

  it('tell each reason in every language of the app', () => {
    const { strings } = JSON.parse(text('ios/App/App/InfoPlist.xcstrings'));
    for (const [key, { localizations }] of Object.entries(strings)) {
      // A missing language gives `undefined`, which `every(Boolean)` catches just like an empty
      // text.
      const told = languages.map(({ code }) => localizations[phoneLanguage(code)]?.stringUnit.value);
      assert.ok(told.every(Boolean), key);
      // Equal texts in two languages shrink the set, a sign that one was copied and not
      // translated.
      assert.equal(new Set(told).size, languages.length, `${key} is told twice in the same words`);
    }
  });

  it('know the addresses and apps that the code names', () => {
    const [scheme] = environment.waylScheme.split(':');
    assert.ok(values(manifest(), 'data', 'scheme').includes(scheme));
    assert.deepEqual(info().CFBundleURLTypes[0].CFBundleURLSchemes, [scheme]);
    assert.ok(values(manifest(), 'package', 'name').includes(environment.uaePassPackageName));
    assert.ok(info().LSApplicationQueriesSchemes.includes(environment.uaePassScheme.split(':')[0]));
    // Reads the channel's id from the source that creates it. A notification naming a channel that
    // doesn't exist would miss the one the app has set up.
    const [channel] = /(?<=id: ')\w+/.exec(
      readFileSync(join(root, 'src/app/device/phone/push-notifications.ts'), 'utf8'),
    );
    assert.ok(values(manifest(), 'meta-data', 'value').includes(channel));
  });

  it('hold each resource that they name on Android', () => {
    const app = join(target, 'android/app/src/main');
    const library = join(root, 'node_modules/@capacitor/android/capacitor/src/main');
    // Capacitor's library counts too, since the app may use resources that it brings.
    const held = new Set([app, library].flatMap(folder => resourcesIn(join(folder, 'res'))));
    for (const file of filesOf(app).filter(file => /\.(xml|java)$/.test(file))) {
      const named = /(?:@|\bR\.)(color|drawable|mipmap|string|style|xml)[/.]([\w.]+)/g;
      for (const [, kind, name] of text(join(app, file)).matchAll(named)) {
        assert.ok(held.has(`${kind}/${name}`), `${kind}/${name} in ${file}`);
      }
    }
  });

  it('hold no broken file, and pictures of the sizes that their lists name', () => {
    for (const file of filesOf(target)) {
      if (['.xml', '.plist', '.storyboard', '.xcprivacy', '.entitlements'].includes(extname(file))) {
        xml(file);
      }
      if (basename(file) === 'Contents.json' && dirname(file).endsWith('set')) {
        for (const { filename, size } of imagesOf(join(target, dirname(file)))) {
          const picture = readFileSync(join(target, dirname(file), filename));
          // In a PNG the width stands at byte 16 and the height at byte 20, after the signature
          // and the head of the first chunk. Entries without a size are those of the splash
          // screen.
          assert.equal(
            `${picture.readUInt32BE(16)}x${picture.readUInt32BE(20)}`,
            size ?? '2732x2732',
            filename,
          );
        }
      }
    }
    // Written out instead of taken from the code, so that a wrong scale there shows: 48 times 1,
    // 1.5, 2, 3 and 4.
    const densities = { mdpi: 48, hdpi: 72, xhdpi: 96, xxhdpi: 144, xxxhdpi: 192 };
    for (const [density, width] of Object.entries(densities)) {
      const icon = readFileSync(join(target, `android/app/src/main/res/mipmap-${density}/ic_launcher.png`));
      assert.equal(icon.readUInt32BE(16), width);
    }
  });

  it('stay as they are at a second run, and follow changed settings without leftovers', async () => {
    const firebase = join(target, 'google-services.json');
    const receivesNotifications = () =>
      text('android/app/src/main/assets/capacitor.plugins.json').includes('PushNotificationsPlugin');
    // Stands for a file that Android Studio adds by itself. It must neither count as a change nor
    // vanish when the project is replaced, which the last line checks.
    writeFileSync(join(target, 'android/local.properties'), 'sdk.dir=/sdk');
    writeFileSync(firebase, '{}');
    // Two zeros mean that not a single file differs, so ids, order and pictures have to come out
    // the same at each run.
    assert.deepEqual(await make({ firebase: undefined }), [0, 0]);
    assert.equal(mergedApplication()['android:usesCleartextTraffic'], 'false');
    assert.ok(!receivesNotifications(), 'the plug-in would end the app without the settings of Firebase');

    // Changes several settings at once, over the projects that are already there, as a later run
    // would.
    await make({ scheme: 'another', firebase, sandbox: new URL('http://192.168.1.5:4200') });
    // The app's manifest leaves the attribute out in a trial, so this value comes from another
    // module.
    assert.equal(mergedApplication()['android:usesCleartextTraffic'], 'true');
    assert.ok(receivesNotifications() && existsSync(join(target, 'android/app/google-services.json')));
    assert.ok(values(manifest(), 'data', 'scheme').includes('another'));
    // Finds the former scheme if it were kept beside the new one.
    assert.ok(!text('ios/App/App/Info.plist').includes(environment.waylScheme.split(':')[0]));
    assert.ok(existsSync(join(target, 'android/local.properties')));
  });
});
