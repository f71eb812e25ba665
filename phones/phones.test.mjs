// Makes both projects from the app that stands in dist/, and compares them with the code.
import assert from 'node:assert/strict';
import { existsSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { basename, dirname, extname, join } from 'node:path';
import { after, before, describe, it } from 'node:test';
import { DOMParser } from '@xmldom/xmldom';
import plist from 'plist';
import { environment } from '../src/environments/environment.ts';
import { languages } from '../src/app/enum/language.enum.ts';
import { imagesOf } from './ios.mjs';
import { filesOf, replaceFolder } from './replace-folder.mjs';
import { phoneLanguage, readJson, readSettings, root } from './settings.mjs';
import { stage } from './stage.mjs';

const target = mkdtempSync(join(tmpdir(), 'phones-'));
after(() => rmSync(target, { recursive: true }));
const make = async more =>
  stage(['android', 'ios'], { ...(await readSettings()), ...more }, folders =>
    Object.entries(folders).map(([platform, folder]) => replaceFolder(folder, join(target, platform))),
  );
const text = file => readFileSync(join(target, file), 'utf8');
const manifest = () => xml('android/app/src/main/AndroidManifest.xml');
const info = () => plist.parse(text('ios/App/App/Info.plist'));

function xml(file) {
  const onError = (_level, message) => assert.fail(`${file}: ${message}`);
  return new DOMParser({ onError }).parseFromString(text(file), 'text/xml');
}

function values(document, tag, attribute) {
  return [...document.getElementsByTagName(tag)].map(node => node.getAttribute(`android:${attribute}`));
}

before(() => make());

describe('the phone projects', () => {
  it('hold every plug-in', async () => {
    const { dependencies } = await readJson('package.json');
    const isPlugIn = name => readJson(`node_modules/${name}/package.json`).then(({ capacitor }) => capacitor);
    const plugIns = [];
    for (const name of Object.keys(dependencies)) {
      if (await isPlugIn(name)) plugIns.push(name);
    }
    assert.ok(plugIns.length > 10);
    for (const name of plugIns) {
      assert.ok(text('android/capacitor.settings.gradle').includes(`node_modules/${name}/android`), name);
      assert.ok(text('ios/App/CapApp-SPM/Package.swift').includes(`node_modules/${name}"`), name);
    }
  });

  it('ask for what the plug-ins need, and for nothing else', async () => {
    const { dependencies } = await readJson('package.json');
    const notes = Object.keys(dependencies)
      .map(name => join(root, 'node_modules', name, 'README.md'))
      .filter(existsSync)
      .map(file => readFileSync(file, 'utf8'))
      .join('\n');
    const named = pattern => [...new Set(notes.match(pattern))].sort();
    // These are for saving into other apps' folders and for reading where a picture was taken.
    const notUsed = /EXTERNAL_STORAGE|ACCESS_MEDIA_LOCATION/;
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
      const told = languages.map(({ code }) => localizations[phoneLanguage(code)]?.stringUnit.value);
      assert.ok(told.every(Boolean), key);
      assert.equal(new Set(told).size, languages.length, `${key} is told twice in the same words`);
    }
  });

  it('know the addresses and apps that the code names', () => {
    const [scheme] = environment.waylScheme.split(':');
    assert.ok(values(manifest(), 'data', 'scheme').includes(scheme));
    assert.deepEqual(info().CFBundleURLTypes[0].CFBundleURLSchemes, [scheme]);
    assert.ok(values(manifest(), 'package', 'name').includes(environment.uaePassPackageName));
    assert.ok(info().LSApplicationQueriesSchemes.includes(environment.uaePassScheme.split(':')[0]));
    const [channel] = /(?<=id: ')\w+/.exec(
      readFileSync(join(root, 'src/app/device/phone/push-notifications.ts'), 'utf8'),
    );
    assert.ok(values(manifest(), 'meta-data', 'value').includes(channel));
  });

  it('hold no broken file, and pictures of the sizes that their lists name', () => {
    for (const file of filesOf(target)) {
      if (['.xml', '.plist', '.storyboard', '.xcprivacy', '.entitlements'].includes(extname(file))) {
        xml(file);
      }
      if (basename(file) === 'Contents.json' && dirname(file).endsWith('set')) {
        for (const { filename, size } of imagesOf(join(target, dirname(file)))) {
          const picture = readFileSync(join(target, dirname(file), filename));
          assert.equal(
            `${picture.readUInt32BE(16)}x${picture.readUInt32BE(20)}`,
            size ?? '2732x2732',
            filename,
          );
        }
      }
    }
    const densities = { mdpi: 48, hdpi: 72, xhdpi: 96, xxhdpi: 144, xxxhdpi: 192 };
    for (const [density, width] of Object.entries(densities)) {
      const icon = readFileSync(join(target, `android/app/src/main/res/mipmap-${density}/ic_launcher.png`));
      assert.equal(icon.readUInt32BE(16), width);
    }
  });

  it('stay as they are at a second run, and follow a changed id without leftovers', async () => {
    writeFileSync(join(target, 'android/local.properties'), 'sdk.dir=/sdk');
    assert.deepEqual(await make(), [0, 0]);
    await make({ scheme: 'another' });
    assert.ok(values(manifest(), 'data', 'scheme').includes('another'));
    assert.ok(!text('ios/App/App/Info.plist').includes(environment.waylScheme.split(':')[0]));
    assert.ok(existsSync(join(target, 'android/local.properties')));
  });
});
