import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { Biometrics, type BiometricPrompt } from '../biometrics';
import { isPhone } from './plug-in';

@Injectable()
export class PhoneBiometrics extends Biometrics {
  async isAvailable(): Promise<boolean> {
    if (!isPhone) return false;
    const { BiometricAuth } = await import('@aparajita/capacitor-biometric-auth');
    return (await BiometricAuth.checkBiometry()).isAvailable;
  }

  async verify({ title, cancelTitle, fallbackTitle, reason }: BiometricPrompt): Promise<boolean> {
    if (!isPhone) return false;
    const { BiometricAuth } = await import('@aparajita/capacitor-biometric-auth');
    try {
      await BiometricAuth.authenticate({
        androidTitle: title,
        cancelTitle,
        iosFallbackTitle: fallbackTitle,
        reason: Capacitor.getPlatform() === 'ios' ? reason : undefined,
      });
      return true;
    } catch {
      return false;
    }
  }
}
