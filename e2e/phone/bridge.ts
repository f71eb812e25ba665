import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import packageJson from '../../package.json' with { type: 'json' };

export type Kind = 'android' | 'ios';

/** A call of the app's to a plug-in. Those of the older kind have other names for the same. */
export interface Call {
  callbackId: string;
  pluginId?: string;
  methodName?: string;
  options?: Record<string, string>;
  action?: string;
  actionArgs?: string[];
}

export interface Answer {
  callbackId: string;
  pluginId?: string;
  data?: unknown;
  /** Why the plug-in refuses; there is no data then. */
  error?: { code?: string; message: string };
  /** Whether more will come. */
  save?: boolean;
}

declare global {
  interface Window {
    Capacitor: { fromNative(answer: Answer & { success: boolean }): void };
    cordova: {
      callbackFromNative(
        id: string,
        isSuccess: boolean,
        status: number,
        data: unknown[],
        keep?: boolean,
      ): void;
    };
    toPhone(call: Call): Promise<Answer | undefined>;
    fromPhone(answer: Answer): void;
  }
}

/** Where each system's own code is, and how it names a plug-in and its functions. */
const systems = {
  android: {
    runtime: '@capacitor/android/capacitor/src/main',
    functionsOfAll: 'java/com/getcapacitor/Plugin.java',
    plugIn: /^@CapacitorPlugin(?:\(\s*name = "(\w+)"|[^]*?\bclass (\w+))/m,
    method: /@PluginMethod\b[^]*?\b(?:void|fun) (\w+)\(/g,
  },
  ios: {
    runtime: '@capacitor/ios/Capacitor/Capacitor',
    functionsOfAll: 'JSExport.swift',
    plugIn: /let jsName = "(\w+)"|^CAP_PLUGIN\(\w+, "(\w+)"/m,
    method: /(?:\(name: "|init\(#selector\(|CAP_PLUGIN_METHOD\()(\w+).*/g,
  },
};

const read = (...path: string[]) => readFileSync(join('node_modules', ...path), 'utf8');

/** What the app's web view runs on a phone before the app. Calls go to `toPhone`, which gives the answer. */
export function bridge(kind: Kind): string {
  return [
    `(${bePhone})(${JSON.stringify({ kind, plugIns: plugInsOf(kind) })});`,
    read(systems[kind].runtime, 'assets/native-bridge.js'),
    read('@capacitor/core/cordova.js'),
    inCordova(
      'cordova/plugin_list',
      "module.exports = [{ id: 'window', clobbers: ['cordova.InAppBrowser.open'] }];",
    ),
    inCordova('window', read('cordova-plugin-inappbrowser/www/inappbrowser.js')),
  ].join('\n');
}

const inCordova = (name: string, code: string) =>
  `cordova.define('${name}', function (require, exports, module) { ${code} });`;

/** Runs in the page. */
function bePhone({ kind, plugIns }: { kind: Kind; plugIns: object[] }): void {
  const fromPhone = (answer: Answer) => {
    const { callbackId, pluginId, data, error, save } = answer;
    if (pluginId) window.Capacitor.fromNative({ ...answer, success: !error });
    else window.cordova.callbackFromNative(callbackId, true, 1, [data], save);
  };
  const postMessage = async (call: Partial<Call>) => {
    // What the console says goes this way, too.
    const answer = call.pluginId !== 'Console' && (await window.toPhone(call as Call));
    if (answer) fromPhone(answer);
  };
  Object.assign(window, {
    fromPhone,
    WEBVIEW_SERVER_URL: location.origin,
    Capacitor: { Plugins: {}, PluginHeaders: plugIns },
    ...(kind === 'android'
      ? { androidBridge: { postMessage: (call: string) => postMessage(JSON.parse(call)) } }
      : { webkit: { messageHandlers: { bridge: { postMessage } } } }),
  });
  void postMessage({ methodName: 'start' });
}

/** Read from the installed packages: what a plug-in lacks on one system is missing here, too. */
function plugInsOf(kind: Kind) {
  const { runtime, functionsOfAll, plugIn, method } = systems[kind];
  const methodsIn = (code: string) =>
    [...code.matchAll(method)].map(([declaration, name]) => ({ name, rtype: returnType(declaration) }));
  const ofAll = methodsIn(read(runtime, functionsOfAll));
  const packages = Object.keys(packageJson.dependencies).filter(
    name => 'capacitor' in JSON.parse(read(name, 'package.json')),
  );
  return [runtime, ...packages.map(name => join(name, kind))].flatMap(codeIn).flatMap(code => {
    const name = plugIn.exec(code)?.slice(1).find(Boolean);
    return name ? { name, methods: [...ofAll, ...methodsIn(code)] } : [];
  });
}

const codeIn = (folder: string) =>
  readdirSync(join('node_modules', folder), { recursive: true, encoding: 'utf8' })
    .filter(file => /\.(java|kt|swift|m)$/.test(file))
    .map(file => read(folder, file));

function returnType(declaration: string): string | undefined {
  if (/RETURN_NONE|rtype: nil/.test(declaration)) return undefined;
  return /RETURN_CALLBACK|ReturnCallback|\.callback/.test(declaration) ? 'callback' : 'promise';
}
