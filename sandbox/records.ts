/*
 * Turns stored wallets, vehicles and profiles into the records that the app reads, with names in
 * the language of the request. Codes are looked up for their names, and links such as wallet
 * tokens and vehicle ids are resolved within the account. The results are new objects, and the
 * stored ones stay as they are.
 */
import { Lookups } from '@app/enum/lookups.enum';
import type { Owner, PlateFields, Vehicle } from '@app/models/vehicle.model';
import type { Wallet } from '@app/models/wallet.model';
import { nameOf } from './lookups';
import { makes } from './makes';
import type { Account, StoredVehicle, StoredWallet } from './state';
import type { Language } from './texts';

/** What is kept, told in the language of the request, with all that is worked out. */

export const walletRecord = (wallet: StoredWallet, language: Language): Wallet => ({
  ...wallet,
  name: language === 'ar' ? wallet.arabicName : wallet.englishName,
});

/**
 * A code that no make has is shown itself.
 */
const makeName = (code: string, language: Language): string =>
  makes.find(make => make.code === code)?.[language] ?? code;

export const plateFields = (vehicle: StoredVehicle, language: Language): PlateFields => ({
  plateNumber: vehicle.plateNumber,
  platePrefix: vehicle.platePrefix,
  lookupPlateSourceCode: vehicle.lookupPlateSourceCode,
  plateSourceName: nameOf(Lookups.VehiclePlateSource, vehicle.lookupPlateSourceCode, language),
});

export const plateKindName = (vehicle: StoredVehicle, language: Language): string =>
  nameOf(Lookups.VehiclePlateKind, vehicle.lookupPlateKindCode, language);

export function vehicleRecord(account: Account, stored: StoredVehicle, language: Language): Vehicle {
  // Takes out what the reply shall not carry. The helpers get `stored`, because the plate kind's
  // code is missing from `vehicle`.
  const { isOwn, licence, listing, lookupPlateKindCode, ...vehicle } = stored;
  const kindName = plateKindName(stored, language);
  // An owner kept with the vehicle wins over the account's profile, and only without one does an
  // own vehicle get the profile's id as `ownerId`. A vehicle that is neither own nor has an owner
  // kept gets none.
  return {
    ...vehicle,
    ...plateFields(stored, language),
    ownerId: isOwn && !vehicle.owner ? account.profile.id : undefined,
    // In other words than the lookup's, and without its code.
    plateKind: { en: `${kindName} plate`, ar: `لوحة ${kindName}` }[language],
    make: makeName(vehicle.makeCode, language),
    lookupMakeCode: vehicle.makeCode,
    owner: vehicle.owner ?? (isOwn ? ownerOf(account) : undefined),
    fyndoWalletCode: account.wallets.find(({ token }) => token === vehicle.fyndoWalletToken)?.code ?? null,
    hasPermits: account.permits.some(({ vehicleId }) => vehicleId === vehicle.id),
  };
}

export const ownerOf = ({ profile }: Account): Owner => ({
  fullNameArabic: profile.fullNameArabic,
  fullNameEnglish: profile.fullNameEnglish,
  mobileNumber: profile.mobileNumber,
  email: profile.email,
  userProfile: { identityNumber: profile.userProfile.identityNumber },
});
