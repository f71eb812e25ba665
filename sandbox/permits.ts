/*
 * Works out what the app is told about parking permits: the record with its status, the charges
 * and the fines to be paid with them. A permit keeps only its vehicle's id and its bill number,
 * through which the plate and the property are found in the account. `chargesOf` lists the prices
 * by period, and `priceFor` then picks one from that list. Status and renewal are reckoned from
 * the present time at each call, and nothing here changes the account.
 */
import { PermitHolderTypesCode, PermitStatus, PermitType, PermitTypeCode } from '@app/enum/permit.enum';
import type { Permit, PermitChargeVM } from '@app/models/permit.model';
import { sum } from './money';
import { plateFields, plateKindName } from './records';
import { Refusal } from './refusal';
import type { Account, StoredParkingFine, StoredPermit, StoredProperty } from './state';
import { text, type Language } from './texts';

/** Dirhams for 1, 3, 6 and 12 months. */
const prices: Record<string, number[]> = {
  [PermitType.Apartment]: [75, 200, 400, 800],
  [PermitType.Villa]: [100, 270, 540, 1000],
  [PermitType.AllSectorPermits]: [250, 700, 1300, 2400],
};
/**
 * In the order of the price lists, since `chargesOf` pairs them by position.
 */
const periods = [1, 3, 6, 12];

const day = 24 * 60 * 60 * 1000;

export function permitRecord(account: Account, permit: StoredPermit, language: Language): Permit {
  // Names the fields that stay behind, so that only the rest is spread into the reply.
  const { vehicleId, isInProcess, isContractInactive, visitors, files, ...kept } = permit;
  // Former vehicles count too, so a permit still shows its plate after the vehicle has left the
  // account.
  const vehicle = [...account.vehicles, ...account.formerVehicles].find(({ id }) => id === vehicleId);
  const plate = vehicle && plateFields(vehicle, language);
  const kind = vehicle ? plateKindName(vehicle, language) : '';
  const property = propertyOf(account, permit);
  return {
    ...kept,
    permitStatus: statusOf(permit),
    eligibleForRenewal: isRenewable(permit),
    sector: property?.sector,
    lezanaNum: property?.lezanaContractNumber,
    plateNo: plate?.plateNumber ?? '',
    platePrefix: plate?.platePrefix ?? '',
    plateSource: plate?.plateSourceName ?? '',
    plateSourceCode: plate?.lookupPlateSourceCode ?? '',
    plateKind: kind,
    plateKindName: kind,
  };
}

function statusOf({ isInProcess, endDT }: StoredPermit): PermitStatus {
  // Negative before the end. A permit that ended 10 days ago is in the PVT grace period, one that
  // ended 30 days ago in the renewal grace period.
  const daysOver = (Date.now() - Date.parse(endDT)) / day;
  if (isInProcess) return PermitStatus.InProcess;
  if (daysOver < 0) return PermitStatus.Issued;
  return daysOver < 30 ? PermitStatus.PVTGracePeriod : PermitStatus.RenewalGracePeriod;
}

/** From two weeks before the end. */
export const isRenewable = ({ isInProcess, endDT }: StoredPermit): boolean =>
  !isInProcess && Date.parse(endDT) - Date.now() < 14 * day;

export const propertyOf = (
  account: Account,
  { utilityBillNo }: Pick<StoredPermit, 'utilityBillNo'>,
): StoredProperty | undefined =>
  account.properties.find(({ utilityBillNum }) => utilityBillNum === utilityBillNo);

/** What a permit costs, and the vehicle's parking fines that must be paid with it. */
export function chargesOf(
  account: Account,
  permit: Pick<StoredPermit, 'permitType' | 'vehicleId' | 'utilityBillNo'> & { permitNum?: string },
): PermitChargeVM {
  const fines = finesOf(account, permit.vehicleId).map(({ pvtAmountPayable }) => Number(pvtAmountPayable));
  // A free permit still lists all four periods, at 0, so that `priceFor` finds the chosen one.
  const isFree = isFirstOfOwnVilla(account, permit);
  return {
    permitCharges: prices[permit.permitType].map((price, index) => ({
      duration: periods[index],
      charges: isFree ? 0 : price,
    })),
    ...(fines.length > 0 && { fines: sum(fines) }),
  };
}

export const finesOf = (account: Account, vehicleId: number): StoredParkingFine[] =>
  account.parkingFines.filter(fine => fine.vehicleId === vehicleId && !fine.isPaid && fine.isPayable);

export function priceFor({ permitCharges }: PermitChargeVM, months: number): number {
  const found = permitCharges.find(({ duration }) => duration === months);
  // Tests the entry and not its charges, because a charge of 0 is a valid price.
  if (found) return found.charges;
  throw new Refusal(text('This period is not offered.', 'هذه المدة غير متاحة.'), 'NO_PERIOD');
}

/** Whoever owns a villa parks one vehicle there for nothing. */
function isFirstOfOwnVilla(
  account: Account,
  permit: Pick<StoredPermit, 'utilityBillNo'> & { permitNum?: string },
): boolean {
  // The permit itself doesn't count as another one, so its renewal stays free. An application
  // without a number is free only while no permit exists for that bill.
  const property = propertyOf(account, permit);
  return (
    property?.kind === PermitTypeCode.Villa &&
    property.holder === PermitHolderTypesCode.Owner &&
    !account.permits.some(
      other => other.utilityBillNo === permit.utilityBillNo && other.permitNum !== permit.permitNum,
    )
  );
}
