export enum PermitType {
  Apartment = 'Apartment',
  Villa = 'Villa',
  /** A limited-term permit as it is asked for. */
  Seasonal = 'Seasonal',
  /** A limited-term permit as it is listed. */
  AllSectorPermits = 'AllSectorPermits',
}

export enum PermitTypeCode {
  Apartment = '1',
  Villa = '2',
  Seasonal = '3',
}

export enum PermitStatus {
  Issued = 'Issued',
  PVTGracePeriod = 'ExpiredInPVTGracePeriod',
  RenewalGracePeriod = 'ExpiredInRenewalPeriod',
  InProcess = 'InProcess',
}

export enum PermitSubStatus {
  /** The operator asks for files. */
  MoreInfoRequired = 'More Info. Required',
}

export enum PermitHolderType {
  Owner = 'Owner',
  Tenant = 'Tenant',
}

export enum PermitHolderTypesCode {
  Owner = '1',
  Tenant = '2',
}

export enum EditPermitApprovalType {
  VehicleAmendment = 'Vehicle Amendment',
  AddressAmendment = 'Address Amendment',
}

export enum ParkoraAttachmmentTypeCodes {
  Contract = 'Contract',
  WaterAndElectricityBill = 'WaterAndElectricityBill',
  ProofOfKinship = 'ProofOfKinship',
  CompanyApproval = 'CompanyApproval',
  OtherAttachments = 'OtherAttachments',
}
