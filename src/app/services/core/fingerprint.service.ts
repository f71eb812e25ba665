import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { environment } from '@environments/environment';
import { Constants } from '@app/constants';
import { Biometrics } from '@app/device/biometrics';
import { CredentialStore } from '@app/device/credential-store';
import { DevicePlatform } from '@app/device/platform';
import type { CredentialVm, FingerprintChoice, KeptCredential } from '@app/models/sign-in.model';
import { StorageManager } from '@app/utilities/storage-manager';
import { MessagesService } from './messages.service';

/** Signing in by finger or face: the phone's check and prompt, the user's choice, the credential kept for it. */
@Injectable({ providedIn: 'root' })
export class FingerprintService {
  private readonly platform = inject(DevicePlatform);
  private readonly biometrics = inject(Biometrics);
  private readonly credentials = inject(CredentialStore);
  private readonly messages = inject(MessagesService);
  private readonly translate = inject(TranslateService);

  isMobile(): boolean {
    return this.platform.kind !== 'desktop';
  }

  async isAvailable(): Promise<boolean> {
    return (
      environment.enableFingerPrint &&
      this.isMobile() &&
      (await this.biometrics.isAvailable().catch(() => false))
    );
  }

  /** Nothing when the user has never been asked. */
  async hasPermission(): Promise<FingerprintChoice | undefined> {
    return (await this.isAvailable())
      ? StorageManager.get<FingerprintChoice>(Constants.fingerprintStorageKey)
      : { hasPermission: false };
  }

  /** Asks whether to use it. The choice is kept after a No, and after a Yes with a passed prompt. */
  async grantPermission(): Promise<boolean> {
    const agreed = await this.messages.showConfirmAlert(undefined, 'login.fingerprintMessagePermission');
    if (!agreed) {
      await this.refuse();
    } else {
      await this.activate();
    }
    return agreed;
  }

  /** Only a passed prompt switches it on. */
  async activate(): Promise<boolean> {
    const isPassed = await this.grantAccess();
    if (isPassed) {
      // The phone's key store outlives the app: what it still holds may be somebody else's.
      await this.dropCredential();
      this.choose(true);
    }
    return isPassed;
  }

  async grantAccess(): Promise<boolean> {
    if (!(await this.isAvailable())) {
      return false;
    }
    return this.biometrics
      .verify({
        clientId: Constants.appId,
        clientSecret: environment.biometricClientSecret,
        title: this.translate.instant('login.fingerprint'),
        cancelTitle: this.translate.instant('general.cancel'),
        fallbackTitle: 'Use Pin',
        reason: 'Please authenticate',
      })
      .catch(() => false);
  }

  /** Switches it off and drops the credential, so that it never opens the account of somebody else. */
  async refuse(): Promise<void> {
    this.choose(false);
    await this.dropCredential();
  }

  /** As if nobody had ever been asked on this phone. */
  async forget(): Promise<void> {
    StorageManager.remove(Constants.fingerprintStorageKey);
    await this.dropCredential();
  }

  getCredential(): Promise<KeptCredential | undefined> {
    return this.credentials.get<KeptCredential>(Constants.credentialStorageKey);
  }

  /** Otherwise it waits for a tap: whoever holds the phone now would stand in somebody else's account. */
  get isOfLastUser(): boolean {
    return StorageManager.get(Constants.ownCredentialStorageKey) === true;
  }

  /** At each sign-in. No name is remembered beyond it. */
  async recognise(user?: string): Promise<void> {
    StorageManager.remove(Constants.ownCredentialStorageKey);
    if (StorageManager.get<FingerprintChoice>(Constants.fingerprintStorageKey)?.hasPermission) {
      const { owner } = (await this.getCredential()) ?? {};
      StorageManager.set(Constants.ownCredentialStorageKey, (!!owner && owner === user) || undefined);
    }
  }

  async dropCredential(): Promise<void> {
    StorageManager.remove(Constants.ownCredentialStorageKey);
    await this.credentials.remove(Constants.credentialStorageKey);
  }

  /** After a password sign-in: offers to remember its credential, or renews the one that is kept. */
  async enrol({ username, password, owner }: KeptCredential): Promise<void> {
    if (!(await this.isAvailable())) {
      return;
    }
    if (!(await this.hasPermission())) {
      await this.grantPermission();
    }
    const credential: KeptCredential = { username, password, grant_type: 'password', owner };
    if (!(await this.hasPermission())?.hasPermission) {
      await this.dropCredential();
    } else if (await this.mayReplaceFor(credential)) {
      await this.credentials.set(Constants.credentialStorageKey, credential);
      await this.recognise(owner);
    }
  }

  private async mayReplaceFor({ username }: CredentialVm): Promise<boolean> {
    const kept = await this.getCredential();
    return !kept || kept.username === username
      ? true
      : this.messages.showConfirmAlert(undefined, 'login.updateTouchId');
  }

  private choose(hasPermission: boolean): void {
    StorageManager.set(Constants.fingerprintStorageKey, { hasPermission });
  }
}
