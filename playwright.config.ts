import { defineConfig } from '@playwright/test';
import { availableParallelism } from 'node:os';
import { findChromium } from './scripts/chromium.mjs';

const port = Number(process.env['JOURNEYS_PORT'] ?? 4390);

const unusedByJourneys = [
  // Every window would load the two pages of the address bar, which no journey sees.
  'WebUIOmniboxPopup',
  'WebUIOmniboxAimPopup',
  // Playwright switches these off by itself, but only one such list counts.
  'AvoidCorsURLLoaderRestartOnRedirect',
  'AvoidUnnecessaryBeforeUnloadCheckSync',
  'DestroyProfileOnBrowserClose',
  'HttpsFirstBalancedModeAutoEnable',
  'HttpsUpgrades',
  'LensOverlay',
  'MediaRouter',
  'NetworkTimeServiceQuerying',
  'OptimizationHints',
  'PaintHolding',
  'PreconnectToSearch',
  'SuppressFullscreenFromUnfocusedView',
  'ThirdPartyStoragePartitioning',
];

export default defineConfig({
  testDir: 'e2e',
  fullyParallel: true,
  // With more than the machine can bear, journeys wait for each other; beyond five they are no faster.
  workers: Math.min(5, availableParallelism()),
  // A journey that passes at the second try only still has a fault: it fails.
  retries: 0,
  timeout: 90_000,
  expect: { timeout: 10_000 },
  reporter: 'list',
  use: {
    baseURL: `http://127.0.0.1:${port}`,
    viewport: { width: 412, height: 915 },
    hasTouch: true,
    locale: 'en',
    // It shows each step's page without a film of the screen, which would take a third of the processors' time.
    trace: { mode: 'retain-on-failure', screenshots: false },
    launchOptions: {
      executablePath: findChromium(),
      args: [
        '--disable-background-networking',
        '--disable-component-update',
        '--disable-sync',
        `--disable-features=${unusedByJourneys.join()}`,
      ],
    },
  },
  webServer: {
    command: 'node --import tsx sandbox/main.ts',
    url: `http://127.0.0.1:${port}/sandbox/`,
    env: { SANDBOX_PORT: String(port), STATIC_DIR: 'e2e/dist/browser' },
    reuseExistingServer: false,
  },
});
