/** Names the one-time code that a send request has just sent; the check request sends it back. */
export interface SendOTP {
  emailAddress?: string;
  mobileNumber?: string;
  identityIndicator?: string;
  userName?: string;
}

export interface VerifyOtp {
  identityIndicator: string;
  otpValue: string;
  userName?: string;
  trafficFileSource?: string;
  trafficNumber?: string;
  identityNumber?: string;
  unifiedNumber?: string;
}

/** Who registers: by traffic file, Emirates ID or unified number. */
export interface UserProfile {
  trafficFileSource?: string;
  trafficCode?: string;
  identityNumber?: string;
  unifiedNumber?: string;
  registrationExemptions?: string[];
}

export interface Mobile {
  /** Masked. */
  mobileNumber: string;
  identityIndicator: string;

  // Written by pages.
  isSelected?: boolean;
  isCheckBoxSelected?: boolean;
}

/** The registered mobiles of a person. */
export interface MobileNumbers {
  mobiles: Mobile[];
  /** The back end's traffic number for the given identity. */
  trafficCode?: string;
  /** "EMIRATES_ID": the person need not give an Emirates ID. */
  registrationExemptions?: string[] | null;
}

export interface UserInfo {
  arabicName?: string;
  englishName?: string;
  nationalityText?: string;
  genderText?: string;
  dateOfBirth?: string | null;
  lookupGenderCode?: string;
  emirateId?: string;
  unifiedNumber?: string;
}

/** The new account: the mobile check answers the person's data, the pages complete the rest. */
export class UserRegistration {
  userInfo?: UserInfo;
  isSystemUser?: boolean;
  identityIndicator?: string;
  otpValue?: string;
  trafficFileSource?: string;
  trafficFileNumber?: string;
  /** The traffic number as the person typed it. */
  vuvTrafficFileNumber?: string;
  email?: string;
  isDontHaveEmiratesId?: boolean;
  password?: string | null;
  confirmPassword?: string | null;
  additionalStamps: string[] = [];
}

/** The inputs of the registration's last form. */
export interface SignUpInformation {
  password?: string;
  confirmPassword?: string;
  gender?: string;
}

/** The one record that the sign-in wizard fills step by step and sends with each of its requests. */
export interface LoginAdditionalInformation {
  userName?: string;
  password?: string;
  email?: string;
  identityIndicator?: string;
  otp?: string;
  newPassword?: string;
  confirmPassword?: string;
}
