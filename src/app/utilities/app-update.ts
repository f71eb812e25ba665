import { clean, gt, inc, major } from 'semver';
import type { PlatformKind } from '@app/device/platform';
import type { AppManifest } from '@app/models/app-manifest.model';

export type AppUpdate = 'none' | 'optional' | 'forced';

/** "3.4" reads as 3.4.0; what is no version gives nothing. */
function cleanVersion(version?: string | null): string | undefined {
  const text = version?.trim() ?? '';
  const full = text.split('.').length === 2 ? `${text}.0` : text;
  return clean(full) ?? undefined;
}

export function updateFor(
  installed: string | undefined,
  manifest: AppManifest,
  platform: PlatformKind,
): AppUpdate {
  const current = cleanVersion(installed);
  const store = cleanVersion(platform === 'android' ? manifest.androidVersion : manifest.iosVersion);
  // The store is often one patch ahead while a release is rolled out, so that alone never asks.
  if (
    !manifest.checkStoreVersion ||
    !current ||
    !store ||
    !gt(store, current) ||
    store === inc(current, 'patch')
  ) {
    return 'none';
  }
  const forced =
    (platform === 'android' && manifest.isForceUpdateAndroid) ||
    (platform === 'ios' && manifest.isForceUpdateIos) ||
    major(store) > major(current);
  return forced ? 'forced' : 'optional';
}
