/*
 * Puts together the licence details of one vehicle from the stored vehicle, the lookups and the
 * account's profile. The result has three levels: nothing, a known part with plate, owner, year
 * and chassis, or that part with registration, insurance and technical data added. Any licence
 * value other than none and partial gives the full level.
 */
import { Lookups } from '@app/enum/lookups.enum';
import type { LicenseInformation } from '@app/models/license-information.model';
import { nameOf } from '../lookups';
import type { Account, StoredVehicle } from '../state';

/** A vehicle's traffic licence, if it has one. Other people's vehicles show none. */
export function licenceOf({ profile }: Account, vehicle: StoredVehicle): LicenseInformation | undefined {
  // Whatever licence value another person's vehicle carries, it has no effect.
  if (!vehicle.isOwn || vehicle.licence === 'none') return undefined;
  const source = (language: 'ar' | 'en') =>
    nameOf(Lookups.VehiclePlateSource, vehicle.lookupPlateSourceCode, language);
  const kind = (language: 'ar' | 'en') =>
    nameOf(Lookups.VehiclePlateKind, vehicle.lookupPlateKindCode, language);
  // The owner is taken from the account, not from the vehicle. The code is the number of the first
  // traffic file, or undefined without one.
  const known: LicenseInformation = {
    plateNumber: `${vehicle.platePrefix} / ${vehicle.plateNumber}`,
    plateSource: { plateSourceArabicDescription: source('ar'), plateSourceEnglishDescription: source('en') },
    plateKind: { plateKindArabicDescription: kind('ar'), plateKindEnglishDescription: kind('en') },
    ownerCode: profile.trafficFiles[0]?.trafficNumber,
    ownerArabicName: profile.fullNameArabic,
    ownerEnglishName: profile.fullNameEnglish,
    manufacturingYear: vehicle.year,
    chassisNumber: vehicle.chassisNumber,
  };
  if (vehicle.licence === 'partial') return known;
  // Beyond the known part, only the nationality, the model and the two numbers made from the
  // vehicle's id vary: id 12 gives P-12 and EN127741.
  return {
    ...known,
    ownerNationality: {
      ownerNationalityArabicDescription: profile.nationality.ar,
      ownerNationalityEnglishDescription: profile.nationality.en,
    },
    dateOfRegister: '14/03/2025',
    vehicleLicenseEndDate: '13/03/2027',
    insuranceCompany: 'Gulf Horizon Insurance',
    insuranceExpiryDate: '13/04/2027',
    policyNumber: `P-${vehicle.id}`,
    insuranceType: { insuranceTypeArabicDescription: 'تأمين شامل' },
    mortgageReferences: '',
    chairNumber: 5,
    manufacturingCountry: {
      manufacturingCountryArabicDescription: 'اليابان',
      manufacturingCountryEnglishDescription: 'Japan',
    },
    vehicleColor: { vehicleColorArabicDescription: 'أبيض', vehicleColorEnglishDescription: 'White' },
    vehicleType: {
      vehicleTypeArabicDescription: 'مركبة خفيفة',
      vehicleTypeEnglishDescription: 'Light vehicle',
    },
    vehicleModel: {
      vehicleModelArabicDescription: vehicle.model ?? '',
      vehicleModelEnglishDescription: vehicle.model ?? '',
    },
    vehicleClass: { vehicleClassArabicDescription: 'صالون', vehicleClassEnglishDescription: 'Saloon' },
    emptyWeight: 1480,
    fullWeight: 1985,
    engineNumber: `EN${vehicle.id}7741`,
  };
}
