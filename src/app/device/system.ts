/** Other places of the phone that the app looks at or leads to. */
export abstract class InstalledApps {
  /** Takes the app's URL scheme on iOS and its package name on Android. */
  abstract isInstalled(app: string): Promise<boolean>;
}

export abstract class SystemSettings {
  /** Opens the system's page with the settings of this app. */
  abstract openAppPage(): Promise<void>;
}
