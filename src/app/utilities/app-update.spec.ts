import type { AppManifest } from '@app/models/app-manifest.model';
import { type AppUpdate, updateFor } from './app-update';

describe('the update to ask for', () => {
  it.each<[string, string, Partial<AppManifest>, AppUpdate]>([
    ['3.4.1', '9.0', { checkStoreVersion: false }, 'none'],
    ['3.4.1', '3.4.1', {}, 'none'],
    ['3.4.1', '3.4', {}, 'none'],
    ['3.4.1', '3.4.2', { isForceUpdateAndroid: true }, 'none'],
    ['3.4', '3.4.1', {}, 'none'],
    ['3.4.1', '3.4.3', {}, 'optional'],
    ['3.4.1', '3.4.3', { isForceUpdateAndroid: true }, 'forced'],
    ['3.4.1', '3.4.3', { isForceUpdateIos: true }, 'optional'],
    ['3.4.1', '3.5', {}, 'optional'],
    ['3.4.1', '4.0', {}, 'forced'],
    ['3.4.1', '4.0.0-beta.1', {}, 'forced'],
    ['3.4.1', '3.4.1.2', {}, 'none'],
    ['3.4.1', '', {}, 'none'],
  ])('from %s to %s with %o on Android is %s', (installed, androidVersion, settings, update) =>
    expect(updateFor(installed, { checkStoreVersion: true, androidVersion, ...settings }, 'android')).toBe(
      update,
    ),
  );

  it('goes by the App Store on every other platform', () =>
    expect(updateFor('3.4.1', { checkStoreVersion: true, iosVersion: '4.0' }, 'ios')).toBe('forced'));
});
