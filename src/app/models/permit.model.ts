import type { Id } from './id.model';
import type { SentFile } from './picked-file.model';

export interface Permit {
  permitNum: string;
  /** A `PermitType` value. */
  permitType: string;
  /** A `PermitStatus` value. */
  permitStatus: string;
  /** A `PermitSubStatus` value, or another text. */
  permitSubStatus?: string | null;
  moreInfoComments?: string | null;
  eligibleForRenewal?: boolean;
  startDT: string;
  endDT: string;
  sector?: string;
  plateNo: string;
  platePrefix: string;
  plateKind: string;
  plateKindName: string;
  plateSource: string;
  plateSourceCode: string;
  lezanaNum?: string | null;
  utilityBillNo?: string | null;
  totalAmount?: number;
}

export interface PermitFilter {
  vehicleId?: Id;
}

/** Asks for the fees of a residential permit, of a limited-term one, or of a renewal (`permitNumber` alone). */
export interface ValidatePermit {
  /** A `PermitTypeCode` value. */
  permitType?: string;
  sectorCode?: string;
  utilityBillNum?: string;
  vehicleId?: Id;
  permitNumber?: string;
}

export interface PermitCharge {
  /** Months. */
  duration: number;
  charges: number;
}

export class PermitChargeVM {
  permitCharges: PermitCharge[] = [];
  fines?: number;
}

/** The period chosen for a new permit. */
export interface PermitDuration {
  permitType: string;
  /** Months. */
  permitDuration: number;
  permitCharges: number;
  ruleId: 0;
  permitStartDate: string;
  permitExpiryDate: string;
  issuedDate: string;
}

export class CpmsPermits {
  /** This date and the two below: month, day and year, as in "02/28/2030". */
  issuedDate?: string;
  permitStartDate?: string;
  permitExpiryDate?: string;
  permitType?: string;
  ruleId?: number;
  permitCharges?: string;
  permitDuration?: string;
}

export class CutAddress {
  lezanaNumber?: string | null;
  sector?: string;
  utilityBillNumber?: string;
  streetAddress?: string;
  cpmsPermits = new CpmsPermits();
}

export class Contact {
  cutAddress = new CutAddress();
}

export interface ExtraData {
  ownerId?: Id;
  /** A `PermitHolderType` value, or empty for a limited-term permit. */
  permitHolderType?: string;
  premiseNumber?: string;
  vehicleId?: Id;
  isOtherVehicle?: boolean;
  isOtherProperty?: boolean;
  fines?: number;
}

export class PermitRequest {
  contact = new Contact();
  extraData: ExtraData = {};
  attachments: ParkoraAttachment[] = [];
}

export interface NewPermit {
  permitNumber: string;
  tempId: Id;
}

export type NamedPermit = Pick<NewPermit, 'permitNumber'>;

/** Pays a permit by card: its first issue (`tempId`) or its renewal (`permitPeriod`). */
export interface ParkoraCreditPayment {
  permitNumber: string;
  tempId?: Id;
  /** Months. */
  permitPeriod?: number;
  redirectSubURL: string;
}

export interface PermitRenewal {
  permitNumber: string;
  /** Months. */
  permitPeriod: number;
}

/** The search for properties; the typed numbers are given for one that the list lacks. */
export interface ResidentialProperty {
  /** A `PermitHolderTypesCode` value. */
  residentialContractType: string;
  /** A `PermitTypeCode` value. */
  residentialPropertyType: string;
  permitNumber?: string;
  premiseNo?: string;
  lezanaContractNo?: string;
  utilityBillNo?: string;
}

export interface ResidentialPropertyVM {
  premiseNumber: string;
  premiseAddress: string;
  sector: string;
  lezanaContractNumber?: string | null;
  utilityBillNum: string;
}

export interface PermitVehicleAmendment {
  permitNumber: string;
  vehicleId: Id;
  approvalType: string;
  attachments: ParkoraAttachment[];
}

export interface PermitAddressAmendment {
  permitNumber: string;
  approvalType: string;
  residentialContractType: string;
  residentialPropertyType: string;
  lezanaNumber?: string | null;
  utilityBillNumber?: string;
  attachments: ParkoraAttachment[];
}

export interface PermitFiles {
  permitNumber: string;
  attachments: ParkoraAttachment[];
}

export interface PermitDocument {
  name: string;
  /** A PDF as base64 text. */
  file: string;
}

export interface ParkoraAttachment extends SentFile {
  /** The slot's `type`. */
  comments: string;
}

/** A slot for one document on a permit form. */
export interface ParkoraAttachmentType {
  id: string;
  /** A `ParkoraAttachmmentTypeCodes` value. */
  type: string;
  attachmentName: string;
  note?: string;
  isRequired: boolean;
  /** As the slots of attachments take them: "pdf", "jpg". */
  allowedTypes: string[];
  attachment?: ParkoraAttachment;
}

export interface VillaVisitorDto {
  permitNumber: string;
  mobileNumber: string;
}
