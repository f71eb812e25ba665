export interface PlateSource {
  plateSourceArabicDescription: string;
  plateSourceEnglishDescription: string;
}

export interface PlateKind {
  plateKindArabicDescription: string;
  plateKindEnglishDescription: string;
}

export interface OwnerNationality {
  ownerNationalityArabicDescription: string;
  ownerNationalityEnglishDescription: string;
}

export interface InsuranceType {
  insuranceTypeArabicDescription: string;
}

export interface ManufacturingCountry {
  manufacturingCountryArabicDescription: string;
  manufacturingCountryEnglishDescription: string;
}

export interface VehicleColor {
  vehicleColorArabicDescription: string;
  vehicleColorEnglishDescription: string;
}

export interface VehicleType {
  vehicleTypeArabicDescription: string;
  vehicleTypeEnglishDescription: string;
}

export interface VehicleModel {
  vehicleModelArabicDescription: string;
  vehicleModelEnglishDescription: string;
}

export interface VehicleClass {
  vehicleClassArabicDescription: string;
  vehicleClassEnglishDescription: string;
}

/** A vehicle's traffic licence; any part of it may be missing. */
export interface LicenseInformation {
  plateNumber?: string;
  plateSource?: PlateSource;
  plateKind?: PlateKind;
  ownerCode?: string;
  ownerEnglishName?: string;
  ownerArabicName?: string;
  ownerNationality?: OwnerNationality;
  dateOfRegister?: string;
  vehicleLicenseEndDate?: string;
  insuranceCompany?: string;
  insuranceExpiryDate?: string;
  policyNumber?: string;
  insuranceType?: InsuranceType;
  mortgageReferences?: string;
  chairNumber?: number | string;
  manufacturingYear?: number | string;
  manufacturingCountry?: ManufacturingCountry;
  vehicleColor?: VehicleColor;
  vehicleType?: VehicleType;
  vehicleModel?: VehicleModel;
  vehicleClass?: VehicleClass;
  emptyWeight?: number | string;
  fullWeight?: number | string;
  engineNumber?: string;
  chassisNumber?: string;
}
