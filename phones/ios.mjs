/*
 * Gives a Capacitor project for iOS the app's version, Info.plist entries, entitlement, privacy
 * manifest, translated texts, icon and splash pictures. `completeIos` changes the Xcode project
 * through `project` and `pbx`, which it doesn't commit, and writes the other files directly into
 * `App/App`. A new file needs both steps: it is written to disk and then registered in the
 * project, or Xcode would not put it into the app.
 */
import { cpSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import plist from 'plist';
import { pictures, saveOpaquePicture } from './pictures.mjs';
import { phoneLanguage, root } from './settings.mjs';

/**
 * Used for iPad too, whose own key would otherwise keep other orientations. iPadOS accepts
 * portrait alone just for apps that require the full screen, hence `UIRequiresFullScreen`.
 */
const portrait = ['UIInterfaceOrientationPortrait'];

export async function completeIos(project, folder, settings) {
  const app = join(folder, 'App/App');
  const pbx = project.getPbxProject();
  // Has to come before the first addition to the project, since an id that is already given stays
  // as it is.
  useSteadyIds(pbx);

  await project.setVersion(null, null, settings.version);
  await project.setBuild(null, null, settings.build);
  await project.updateInfoPlist(null, null, infoOf(settings), { replace: true });
  await project.addEntitlements(null, null, { 'aps-environment': 'development' });

  cpSync(join(root, 'phones/AppDelegate.swift'), join(app, 'AppDelegate.swift'));
  writeFileSync(join(app, 'PrivacyInfo.xcprivacy'), plist.build(privacy));
  writeFileSync(join(app, 'InfoPlist.xcstrings'), JSON.stringify(translated(settings), undefined, 2));
  addResource(pbx, 'PrivacyInfo.xcprivacy', 'text.xml');
  addResource(pbx, 'InfoPlist.xcstrings', 'text.json.xcstrings');
  pbx.updateBuildProperty('IPHONEOS_DEPLOYMENT_TARGET', settings.oldest.ios);
  settings.languages.map(phoneLanguage).forEach(code => pbx.addKnownRegion(code));

  const icon = join(app, 'Assets.xcassets/AppIcon.appiconset');
  // `size` reads like "1024x1024", and `parseInt` stops at the "x", which gives 1024. The names
  // come from the list in the project, so its `Contents.json` stays valid.
  imagesOf(icon).forEach(({ filename, size }) =>
    saveOpaquePicture(join(icon, filename), pictures.square, parseInt(size, 10)),
  );
  const splash = join(app, 'Assets.xcassets/Splash.imageset');
  // The entries of this list have no size, so the width is fixed here; a test expects the same
  // number.
  imagesOf(splash).forEach(({ filename }) =>
    saveOpaquePicture(join(splash, filename), pictures.splash, 2732),
  );
}

export const imagesOf = folder => JSON.parse(readFileSync(join(folder, 'Contents.json'), 'utf8')).images;

/** Random ones would change the project at each run. */
function useSteadyIds(pbx) {
  // The count starts anew for each project. The first id is `57A1`, nineteen zeros and a 1: 24
  // hexadecimal digits, as Xcode's own ids have. The same additions in the same order therefore
  // get the same ids.
  let last = 0;
  pbx.generateUuid = () => `57A1${(++last).toString(16).toUpperCase().padStart(20, '0')}`;
}

/** The project tools would have Xcode compile a file of a kind that they don't know. */
function addResource(pbx, name, lastKnownFileType) {
  const { fileRef } = pbx.addResourceFile(name, { lastKnownFileType }, pbx.findPBXGroupKey({ path: 'App' }));
  // Replaces the entry under the same key, so the group and the build phase that refer to it still
  // find it.
  pbx.pbxFileReferenceSection()[fileRef] = {
    isa: 'PBXFileReference',
    lastKnownFileType,
    path: name,
    sourceTree: '"<group>"',
  };
}

/**
 * Info.plist itself holds the English reasons; `translated` supplies them for each language.
 * Without a sandbox the last spread adds nothing, so the exception for local networks exists in
 * trials alone.
 */
function infoOf({ languages, scheme, appId, identityProvider, reasons, sandbox }) {
  return {
    CFBundleLocalizations: languages.map(phoneLanguage),
    CFBundleURLTypes: [{ CFBundleURLName: appId, CFBundleURLSchemes: [scheme] }],
    LSApplicationQueriesSchemes: [identityProvider.scheme, 'tel'],
    UISupportedInterfaceOrientations: portrait,
    'UISupportedInterfaceOrientations~ipad': portrait,
    UIRequiresFullScreen: true,
    // Until the app has started; "SystemBars" and "StatusBar" in capacitor.config.json say the same for later.
    UIStatusBarStyle: 'UIStatusBarStyleLightContent',
    // The app encrypts nothing by itself: it leaves that to the phone.
    ITSAppUsesNonExemptEncryption: false,
    ...Object.fromEntries(Object.entries(reasons).map(([key, texts]) => [key, texts.en])),
    ...(sandbox && {
      NSAppTransportSecurity: { NSAllowsLocalNetworking: true },
      NSLocalNetworkUsageDescription: 'This trial version loads its pages from a computer nearby.',
    }),
  };
}

/** The catalogue from which Xcode makes one file of texts for each language. */
function translated({ languages, reasons }) {
  // Texts are looked up by the app's code for a language but filed under the phone's. A missing
  // text would be `undefined`, which `JSON.stringify` drops; a test fails on such a gap.
  const strings = Object.entries(reasons).map(([key, texts]) => [
    key,
    {
      localizations: Object.fromEntries(
        languages.map(code => [
          phoneLanguage(code),
          { stringUnit: { state: 'translated', value: texts[code] } },
        ]),
      ),
    },
  ]);
  return { sourceLanguage: 'en', strings: Object.fromEntries(strings), version: '1.0' };
}

/**
 * Endings of Apple's names: "Name" becomes `NSPrivacyCollectedDataTypeName`. Every kind gets the
 * same answers below, so one that needs others can't simply join this list.
 */
const collected = [
  'Name',
  'EmailAddress',
  'PhoneNumber',
  'PhysicalAddress',
  'PaymentInfo',
  'PreciseLocation',
  'PhotosorVideos',
  'CustomerSupport',
  'OtherUserContent',
  'UserID',
  'DeviceID',
  'PurchaseHistory',
  'OtherDiagnosticData',
];

const privacy = {
  NSPrivacyTracking: false,
  NSPrivacyTrackingDomains: [],
  NSPrivacyCollectedDataTypes: collected.map(type => ({
    NSPrivacyCollectedDataType: `NSPrivacyCollectedDataType${type}`,
    NSPrivacyCollectedDataTypeLinked: true,
    NSPrivacyCollectedDataTypeTracking: false,
    NSPrivacyCollectedDataTypePurposes: ['NSPrivacyCollectedDataTypePurposeAppFunctionality'],
  })),
  NSPrivacyAccessedAPITypes: [
    {
      // Two plug-ins tell when a file was changed: one of the app's own, or one that the user has picked.
      NSPrivacyAccessedAPIType: 'NSPrivacyAccessedAPICategoryFileTimestamp',
      NSPrivacyAccessedAPITypeReasons: ['C617.1', '3B52.1'],
    },
  ],
};
