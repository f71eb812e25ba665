import type { Mobile } from './registration.model';

export interface TrafficNumber {
  /** An emirate's lookup code. */
  trafficFileSource: string;
  trafficCode: string;
}

export interface TrafficNumberVerification {
  mobiles: Mobile[];
  /** The back end's number of the file, which may differ from the typed one. */
  trafficCode: string;
}

export interface OTPTrafficNumber {
  otpValue: string;
  trafficNumber: string;
  trafficFileSource: string;
  utsTrafficFileNumber: string;
  identityIndicator: string;
}
