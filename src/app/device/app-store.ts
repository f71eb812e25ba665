export abstract class AppStore {
  /** Opens the store's page of an app in the store. */
  abstract openPage(appId: string): Promise<void>;
  /** Opens the store's public web page of an app. */
  abstract openWebPage(appId: string): Promise<void>;
  abstract canRateInApp(): Promise<boolean>;
  abstract rateInApp(): Promise<void>;
}
