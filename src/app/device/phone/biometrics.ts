import { Injectable } from '@angular/core';
import { Biometrics, type BiometricPrompt } from '../biometrics';
import { isPhone } from './plug-in';

@Injectable()
export class PhoneBiometrics extends Biometrics {
  async isAvailable(): Promise<boolean> {
    if (!isPhone) return false;
    const { BiometricAuth } = await import('@aparajita/capacitor-biometric-auth');
    return (await BiometricAuth.checkBiometry()).isAvailable;
  }

  async verify(prompt: BiometricPrompt): Promise<boolean> {
    if (!isPhone) return false;
    const { BiometricAuth } = await import('@aparajita/capacitor-biometric-auth');
    try {
      await BiometricAuth.authenticate({ reason: prompt.reason, iosFallbackTitle: prompt.fallbackTitle });
      return true;
    } catch {
      return false;
    }
  }
}
