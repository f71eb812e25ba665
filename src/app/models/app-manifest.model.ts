/** The back end's settings for one build of the app. */
export interface AppManifest {
  checkStoreVersion?: boolean;
  androidVersion?: string;
  iosVersion?: string;
  isForceUpdateAndroid?: boolean;
  isForceUpdateIos?: boolean;
  paymentTimeoutMS?: number | string;
  version?: string;
  environment?: string;
}
