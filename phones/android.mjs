/*
 * Gives a Capacitor project for Android the app's version, main activity, manifest, pictures,
 * styles and resource files. `completeAndroid` is the entry and runs the steps in turn. The
 * manifest and the styles are changed through `project`, which nothing here commits, while the
 * other files go straight to disk under `folder`. The steps are tied together by resource names: a
 * file or colour written by one is named by the manifest, the styles or the drawables of another,
 * so a name has to change in both places.
 */
import { appendFileSync, cpSync, mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { color } from '../scripts/pictures/parts.mjs';
import { pictures, savePicture, startColor } from './pictures.mjs';
import { phoneLanguage, root } from './settings.mjs';

/**
 * Pixels per unit of width. An icon 48 wide becomes 72 pixels at hdpi (48 × 1.5) and 192 at
 * xxxhdpi (48 × 4).
 */
const densities = { mdpi: 1, hdpi: 1.5, xhdpi: 2, xxhdpi: 3, xxxhdpi: 4 };

/** Name of the drawing, its folder and file, and its width at the lowest density. */
const images = [
  ['rounded', 'mipmap', 'ic_launcher', 48],
  ['round', 'mipmap', 'ic_launcher_round', 48],
  ['foreground', 'mipmap', 'ic_launcher_foreground', 108],
  ['monochrome', 'mipmap', 'ic_launcher_monochrome', 108],
  ['notification', 'drawable', 'ic_notification', 24],
  ['start', 'drawable', 'start_icon', 288],
  ['splashMark', 'drawable', 'splash_mark', 160],
];

/**
 * `completeManifest` turns these into permission entries. A test compares the result with the
 * permissions that the READMEs of the dependencies name.
 */
const permissions = ['ACCESS_COARSE_LOCATION', 'ACCESS_FINE_LOCATION'];
const android = 'xmlns:android="http://schemas.android.com/apk/res/android"';

/**
 * Expects a project whose web assets are already copied in, since the steps near the end edit
 * `capacitor.config.json` and `capacitor.plugins.json` there. It also expects a fresh copy: the
 * line added to `build.gradle` and the manifest fragments would be added again at a second call.
 */
export async function completeAndroid(project, folder, settings) {
  const resources = join(folder, 'app/src/main/res');
  setVersion(join(folder, 'app'), settings);
  completeActivity(join(folder, 'app/src/main/java'), settings.appId);
  completeManifest(project.getAndroidManifest(), settings);
  drawImages(resources);
  await completeStyles(project);
  const write = (name, content) => writeXml(join(resources, name), content);
  // The launcher icon, the splash screen, the start theme and the notifications all refer to this
  // one colour.
  write(
    'values/ic_launcher_background.xml',
    `<resources><color name="ic_launcher_background">${startColor}</color></resources>`,
  );
  // Beside its page lies the window, in the colour of the page's head.
  write(
    'values/old_web_view.xml',
    `<resources>
      <color name="head">${color.navy}</color>
      <style name="OldWebView"><item name="android:windowBackground">@color/head</item></style>
    </resources>`,
  );
  // The manifest names this file in `android:localeConfig`. From it Android 13 and later offer the
  // languages in the phone's own settings for the app.
  write(
    'xml/locales_config.xml',
    `<locale-config ${android}>${settings.languages
      .map(code => `<locale android:name="${phoneLanguage(code)}"/>`)
      .join('')}</locale-config>`,
  );
  // A new phone is set up without the tokens and files of the old one, too.
  const nothing = ['root', 'file', 'database', 'sharedpref', 'external']
    .map(domain => `<exclude domain="${domain}" path="."/>`)
    .join('');
  // `allowBackup` alone doesn't stop a transfer between two phones on Android 12 and later, so
  // both sections exclude every domain listed above.
  write(
    'xml/data_extraction_rules.xml',
    `<data-extraction-rules><cloud-backup>${nothing}</cloud-backup><device-transfer>${nothing}</device-transfer></data-extraction-rules>`,
  );
  const assets = join(folder, 'app/src/main/assets');
  refuseOldWebViews(assets, settings.oldest.chrome);
  if (settings.firebase) {
    // `settings.firebase` is the path of the file, and the copy gets the name that the Google
    // services plug-in for Gradle looks for.
    cpSync(settings.firebase, join(folder, 'app/google-services.json'));
  } else {
    // The plug-in would end the app as soon as it registers the phone.
    editJson(join(assets, 'capacitor.plugins.json'), plugIns =>
      plugIns.filter(({ pkg }) => pkg !== '@capacitor/push-notifications'),
    );
  }
}

/** The app would never leave its start screen there. */
function refuseOldWebViews(assets, oldest) {
  const page = 'old-web-view.html';
  // A string as the pattern replaces the first match alone, so the page can hold the placeholder
  // just once.
  const content = readFileSync(join(root, 'phones', page), 'utf8').replace('OLDEST', oldest);
  writeFileSync(join(assets, 'public', page), content);
  // The `android` section is replaced as a whole rather than merged, so a further setting for it
  // belongs in this object. A `server` that is already there stays untouched.
  editJson(join(assets, 'capacitor.config.json'), config => ({
    ...config,
    android: { minWebViewVersion: Number(oldest) },
    // A trial would show the page whenever its server is out of reach.
    server: config.server ?? { errorPath: page },
  }));
}

/**
 * What `change` returns is written, so it has to return the whole new value and not just alter its
 * argument.
 */
function editJson(file, change) {
  writeFileSync(file, `${JSON.stringify(change(JSON.parse(readFileSync(file, 'utf8'))), undefined, 2)}\n`);
}

/** In a file of its own, since editing a build file takes a Java that may not be there yet. */
function setVersion(app, { version, build }) {
  // Gradle takes `versionCode` as a bare whole number, but `versionName` as a string, hence the
  // quotes around one of them.
  writeFileSync(
    join(app, 'version.gradle'),
    `android {\n    defaultConfig {\n        versionCode ${build}\n        versionName "${version}"\n    }\n}\n`,
  );
  // Being applied at the very end, these values come after those that `build.gradle` sets itself,
  // and win over them.
  appendFileSync(join(app, 'build.gradle'), "\napply from: 'version.gradle'\n");
}

function completeActivity(sources, appId) {
  const code = readFileSync(join(root, 'phones/MainActivity.java'), 'utf8').replace('APP_ID', appId);
  // The path follows the Java package: an id of `com.example.app` leads to
  // `com/example/app/MainActivity.java`. The folder has to exist, since none is made here.
  writeFileSync(join(sources, ...appId.split('.'), 'MainActivity.java'), code);
}

function completeManifest(manifest, { scheme, identityProvider, sandbox }) {
  // In a trial `!sandbox` is `false`, and spreading `false` adds nothing. The attribute is then
  // missing instead of "true", which leaves the word to the other modules; two differing values
  // would end the build.
  manifest.setAttrs('manifest/application', {
    // Android 7 and 8 would allow them. For a trial Capacitor says the contrary.
    ...(!sandbox && { 'android:usesCleartextTraffic': 'false' }),
    'android:allowBackup': 'false',
    'android:dataExtractionRules': '@xml/data_extraction_rules',
    'android:localeConfig': '@xml/locales_config',
    // The payment browser hears of the back button in the older way alone.
    'android:enableOnBackInvokedCallback': 'false',
  });
  manifest.setAttrs('manifest/application/activity', { 'android:screenOrientation': 'portrait' });
  // Lets a link with the app's scheme open the app. Browsers need the category `BROWSABLE`, and
  // implicit intents need `DEFAULT`. Without a host, the filter takes any address of that scheme.
  manifest.injectFragment(
    'manifest/application/activity',
    `<intent-filter>
      <action android:name="android.intent.action.VIEW"/>
      <category android:name="android.intent.category.DEFAULT"/>
      <category android:name="android.intent.category.BROWSABLE"/>
      <data android:scheme="${scheme}"/>
    </intent-filter>`,
  );
  // The three keys complete the name of the entry, as in `default_notification_icon`. Firebase
  // falls back on these values when a message brings none of its own.
  const inApplication = [
    // Large screens would turn the app all the same.
    '<property android:name="android.window.PROPERTY_COMPAT_ALLOW_RESTRICTED_RESIZABILITY" android:value="true"/>',
    ...Object.entries({
      icon: 'android:resource="@drawable/ic_notification"',
      color: 'android:resource="@color/ic_launcher_background"',
      // Created by `PhonePushNotifications`.
      channel_id: 'android:value="wayl"',
    }).map(
      ([name, value]) =>
        `<meta-data android:name="com.google.firebase.messaging.default_notification_${name}" ${value}/>`,
    ),
  ];
  inApplication.forEach(fragment => manifest.injectFragment('manifest/application', fragment));
  // Since Android 11 an app can't see other packages unless it declares them, so asking whether
  // the identity provider or a dialler is there would fail without `queries`. The last entry keeps
  // phones without GPS from being shut out.
  const beside = [
    `<queries>
      <package android:name="${identityProvider.package}"/>
      <intent>
        <action android:name="android.intent.action.VIEW"/>
        <data android:scheme="tel"/>
      </intent>
    </queries>`,
    ...permissions.map(name => `<uses-permission android:name="android.permission.${name}"/>`),
    '<uses-feature android:name="android.hardware.location.gps" android:required="false"/>',
  ];
  beside.forEach(fragment => manifest.injectFragment('manifest', fragment));
}

function drawImages(resources) {
  // The empty project brings pictures of its own.
  for (const entry of readdirSync(resources, { recursive: true })) {
    // `drawable/splash.png` has to go because `splash.xml`, written below, gives a resource of the
    // same name, and two of them in one folder break the build. The file under `values` is spared:
    // it holds the background colour.
    if (/(splash\.png|ic_launcher_(back|fore)ground\.xml)$/.test(entry) && !entry.startsWith('values')) {
      rmSync(join(resources, entry));
    }
  }
  for (const [density, scale] of Object.entries(densities)) {
    for (const [name, kind, file, width] of images) {
      // For example, the foreground at xxhdpi is 108 × 3 = 324 pixels wide and lands in
      // `mipmap-xxhdpi/ic_launcher_foreground.png`.
      savePicture(join(resources, `${kind}-${density}`, `${file}.png`), pictures[name], width * scale);
    }
  }
  // Android 8 and later prefer these files to the PNG pictures of the same name, which remain for
  // older phones.
  for (const name of ['ic_launcher', 'ic_launcher_round']) {
    writeXml(
      join(resources, `mipmap-anydpi-v26/${name}.xml`),
      `<adaptive-icon ${android}>
        <background android:drawable="@color/ic_launcher_background"/>
        <foreground android:drawable="@mipmap/ic_launcher_foreground"/>
        <monochrome android:drawable="@mipmap/ic_launcher_monochrome"/>
      </adaptive-icon>`,
    );
  }
  // Layers are painted in order, so the colour comes first. The gravity keeps the mark at its own
  // size instead of stretching it over the screen.
  writeXml(
    join(resources, 'drawable/splash.xml'),
    `<layer-list ${android}>
      <item android:drawable="@color/ic_launcher_background"/>
      <item><bitmap android:gravity="center" android:src="@drawable/splash_mark"/></item>
    </layer-list>`,
  );
}

async function completeStyles(project) {
  const styles = project.getResourceXmlFile('values/styles.xml');
  // The file has to be loaded before anything can be injected into it.
  await styles.load();
  // The names have no `android:` prefix because they belong to the AndroidX splash screen library,
  // not to the platform. The last one is the theme that takes over after the start.
  const items = {
    windowSplashScreenBackground: '@color/ic_launcher_background',
    windowSplashScreenAnimatedIcon: '@drawable/start_icon',
    postSplashScreenTheme: '@style/AppTheme.NoActionBar',
  };
  for (const [name, value] of Object.entries(items)) {
    styles.injectFragment(
      'resources/style[@name="AppTheme.NoActionBarLaunch"]',
      `<item name="${name}">${value}</item>`,
    );
  }
}

/**
 * Adds the XML declaration, so `content` must not bring one. The folder is made if need be, as
 * with `xml/`.
 */
function writeXml(file, content) {
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(file, `<?xml version="1.0" encoding="utf-8"?>\n${content}\n`);
}
