export interface BiometricPrompt {
  clientId: string;
  clientSecret: string;
  title: string;
  cancelTitle: string;
  fallbackTitle: string;
  /** Shown on iPhones only. */
  reason: string;
}

export abstract class Biometrics {
  /** Whether the phone has a usable finger or face sensor. */
  abstract isAvailable(): Promise<boolean>;
  /** True when the user passed the phone's prompt, false when it failed or was cancelled. */
  abstract verify(prompt: BiometricPrompt): Promise<boolean>;
}
