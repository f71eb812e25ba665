/*
 * Takes the settings page's switch for finger or face through a table of cases, with fakes for the
 * device and the messages. Each case turns the switch, then compares the control, the stored
 * permission, the messages shown and the removal of kept credentials.
 */
import { TestBed } from '@angular/core/testing';
import { Biometrics } from '@app/device/biometrics';
import { CredentialStore } from '@app/device/credential-store';
import { DevicePlatform, type PlatformKind } from '@app/device/platform';
import { SystemSettings } from '@app/device/system';
import { pageProviders } from '@app/pages/page-providers';
import { AppManifestService } from '@app/services/app-manifest.service';
import { LanguageService } from '@app/services/core/language.service';
import { MessagesService } from '@app/services/core/messages.service';
import { SettingsPage } from './settings.page';

describe('the switch for finger or face', () => {
  // The columns are platform, outcome of the prompt ('none' for no biometrics), answer to the
  // question, position asked for, position expected and messages expected. The answer is undefined
  // where no question is put.
  it.each<[PlatformKind, string, boolean | undefined, boolean, boolean, string[]]>([
    ['android', 'pass', true, true, true, ['question']],
    ['android', 'fail', true, true, false, ['question']],
    ['android', 'pass', false, true, false, ['question']],
    ['android', 'none', undefined, true, false, ['alert']],
    ['ios', 'pass', undefined, true, true, []],
    ['ios', 'fail', undefined, true, false, []],
    ['ios', 'none', undefined, true, false, ['alert']],
    ['ios', 'pass', undefined, false, false, []],
  ])(
    '%s, prompt "%s", answer %s: turned to %s it stands at %s',
    async (kind, prompt, answer, to, at, told) => {
      localStorage.clear();
      if (!to) {
        // Switching off has to start from a granted permission, or the expected false would hold
        // from the beginning.
        localStorage.setItem('fingerprint', '{"hasPermission":true}');
      }
      const opened: string[] = [];
      // Counts removals: 'android', 'pass' with answer true expects one, 'fail' with the same
      // answer expects none.
      const removed = vi.fn(async () => undefined);
      TestBed.configureTestingModule({
        providers: [
          ...pageProviders(),
          { provide: AppManifestService, useValue: {} },
          { provide: LanguageService, useValue: {} },
          { provide: SystemSettings, useValue: {} },
          { provide: CredentialStore, useValue: { remove: removed } },
          { provide: DevicePlatform, useValue: { kind } },
          {
            provide: Biometrics,
            useValue: { isAvailable: async () => prompt !== 'none', verify: async () => prompt === 'pass' },
          },
          {
            provide: MessagesService,
            useValue: {
              showAlert: async () => void opened.push('alert'),
              showConfirmAlert: async () => (opened.push('question'), answer),
            },
          },
        ],
      });
      const page = TestBed.runInInjectionContext(() => new SettingsPage());
      // The control moves first, as it does under a user's finger, so a refusal has to move it
      // back.
      page.isEnableFingerprint.setValue(to);
      await page.setPermission(to);
      const stored = JSON.parse(localStorage.getItem('fingerprint') ?? '{}').hasPermission ?? false;
      // The expected position stands here twice because control and storage must agree.
      expect([page.isEnableFingerprint.value, stored, opened]).toEqual([at, at, told]);
      // What is kept may be somebody else's, also when it is switched on.
      expect(removed).toHaveBeenCalledTimes(!to || answer === false || at ? 1 : 0);
    },
  );
});
