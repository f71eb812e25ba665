import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { Biometrics } from '@app/device/biometrics';
import { CredentialStore } from '@app/device/credential-store';
import { DevicePlatform } from '@app/device/platform';
import type { KeptCredential } from '@app/models/sign-in.model';
import { FingerprintService } from './fingerprint.service';
import { MessagesService } from './messages.service';

describe('the credential for finger or face after a password sign-in', () => {
  it.each([
    ['first time, yes', { asked: undefined, kept: undefined, answers: [true] }, 'me'],
    [
      'first time, yes, prompt failed',
      { asked: undefined, kept: undefined, answers: [true], fails: true },
      undefined,
    ],
    ['first time, no', { asked: undefined, kept: undefined, answers: [false] }, undefined],
    ['first time, left over from before', { asked: undefined, kept: 'other', answers: [true] }, 'me'],
    ['on, nothing kept', { asked: true, kept: undefined, answers: [] }, 'me'],
    ['on, somebody else, yes', { asked: true, kept: 'other', answers: [true] }, 'me'],
    ['on, somebody else, no', { asked: true, kept: 'other', answers: [false] }, 'other'],
    ['off, still one kept', { asked: false, kept: 'other', answers: [] }, undefined],
    ['no sensor at the moment', { asked: true, kept: 'other', answers: [], isMissing: true }, 'other'],
  ])('%s', async (_, { asked, kept, answers, ...sensor }, expected) => {
    const { fails = false, isMissing = false } = sensor as { fails?: boolean; isMissing?: boolean };
    localStorage.clear();
    if (asked !== undefined) {
      localStorage.setItem('fingerprint', JSON.stringify({ hasPermission: asked }));
    }
    let stored = kept ? ({ username: kept, owner: `${kept}'s account` } as KeptCredential) : undefined;
    const open = [...answers];
    TestBed.configureTestingModule({
      providers: [
        { provide: DevicePlatform, useValue: { kind: 'ios' } },
        {
          provide: Biometrics,
          useValue: { isAvailable: async () => !isMissing, verify: async () => !fails },
        },
        {
          provide: CredentialStore,
          useValue: {
            get: async () => stored,
            set: async (__: string, credential: KeptCredential) => (stored = credential),
            remove: async () => (stored = undefined),
          },
        },
        { provide: MessagesService, useValue: { showConfirmAlert: async () => open.shift() } },
        provideTranslateService(),
      ],
    });
    const credential: KeptCredential = {
      username: 'me',
      password: 'pw',
      grant_type: 'password',
      otpValue: '1',
      owner: 'my account',
    };
    const service = TestBed.inject(FingerprintService);
    await service.recognise('my account');
    await service.enrol(credential);
    expect(stored?.username).toBe(expected);
    expect(service.isOfLastUser).toBe(expected === 'me');
    await service.recognise('who comes next');
    expect(service.isOfLastUser).toBe(false);
    expect(stored?.otpValue).toBeUndefined();
    expect(open).toEqual([]);
  });
});
