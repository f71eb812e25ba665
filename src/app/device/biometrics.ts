export interface BiometricPrompt {
  clientId: string;
  clientSecret: string;
  fallbackTitle: string;
  reason: string;
}

export abstract class Biometrics {
  /** Whether the phone has a usable finger or face sensor. */
  abstract isAvailable(): Promise<boolean>;
  /** True when the user passed the phone's prompt, false when it failed or was cancelled. */
  abstract verify(prompt: BiometricPrompt): Promise<boolean>;
}
