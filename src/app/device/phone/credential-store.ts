import { Injectable } from '@angular/core';
import { CredentialStore } from '../credential-store';
import { isPhone } from './plug-in';

/** Outside the phone there is no key store, so nothing is kept there. */
@Injectable()
export class PhoneCredentialStore extends CredentialStore {
  async get<T>(name: string): Promise<T | undefined> {
    if (!isPhone) return undefined;
    const { SecureStorage } = await import('@aparajita/capacitor-secure-storage');
    const value = await SecureStorage.getItem(name);
    return value === null ? undefined : (JSON.parse(value) as T);
  }

  async set(name: string, value: unknown): Promise<void> {
    if (!isPhone) return;
    const { KeychainAccess, SecureStorage } = await import('@aparajita/capacitor-secure-storage');
    await SecureStorage.setDefaultKeychainAccess(KeychainAccess.whenUnlockedThisDeviceOnly);
    await SecureStorage.setItem(name, JSON.stringify(value));
  }

  async remove(name: string): Promise<void> {
    if (!isPhone) return;
    const { SecureStorage } = await import('@aparajita/capacitor-secure-storage');
    await SecureStorage.removeItem(name);
  }
}
