import type { Id } from './id.model';

/** The account's profile. The one kept at sign-in is another record, with other names. */
export interface Profile {
  id: Id;
  email: string;
  mobileNumber: string;
  additionalMobileNumbers: string[];
  fullNameArabic: string;
  fullNameEnglish: string;
  gender?: string;
  nationality?: string;
  registrationDate?: string;
  preferredLanguageCode?: string | null;
  lookupSecondaryAuthenticationCode?: string | null;
  /** A PNG picture as base64 text. */
  profileImage?: string | null;
  additionalStamps?: string[] | null;
  trafficFiles?: ProfileTrafficFile[];
  userProfile?: ProfileIdentity;
}

export interface ProfileTrafficFile {
  trafficNumber: string;
  lookupTrafficNumberEmirateCode: string;
}

export interface ProfileIdentity {
  /** An Emirates ID when it begins with "784", else a unified number. */
  identityNumber?: string;
  dateOfBirth?: string;
  emiratesIdExpirationDate?: string;
}

/** A traffic file as the profile page shows it. */
export interface TrafficFile {
  trafficNumber: string;
  lookupTrafficNumberEmirate: string;
}

export interface ProfileSettings {
  languageCode: string;
  lookupSecondaryAuthenticationCode: string;
}

export interface PrimaryMobileNumber {
  mobileNumber: string;
  ownerId: Id;
}

export interface NewMobileNumber {
  identityIndicator: string;
  otpValue: string;
  /** In the international form, beginning "009715". */
  mobileNumber: string;
}

export interface ChangePassword {
  currentPassword: string;
  newPassword: string;
  confirmPassword: string;
}

export interface CloseAccount {
  reason: string;
  iban?: string;
  swiftCode?: string;
  bankRegion?: string;
}

export interface Bank {
  code: string;
  nameArabic: string;
  nameEnglish: string;
}

/** Whose password is forgotten. */
export interface OwnerInfo {
  userName: string;
  reCaptcha?: string;
  isSystemUser: false;
}

/** Where the reset link went; nothing when a new password was sent by SMS. */
export interface ResetTargets {
  maskedEmail?: string | null;
  maskedMobile?: string | null;
}
