/*
 * Makes the homes that permits can be tied to, and the permits themselves. A permit knows its home
 * by the utility bill number alone, and the home's kind decides the permit type. The account needs
 * its properties, vehicles and fines before permits runs, because homes are looked up there and
 * vehicles are picked by what finesOf finds.
 */
import { PermitHolderTypesCode, PermitSubStatus, PermitType, PermitTypeCode } from '@app/enum/permit.enum';
import { finesOf } from '../permits';
import type { Account, StoredPermit, StoredProperty } from '../state';
import type { World } from '../world';
import { daysFromNow } from './dates';

const { Apartment, Villa } = PermitTypeCode;

/**
 * The optional columns go by position: a hidden home without a contract has to pass undefined to
 * reach isHidden.
 */
type Row = [
  kind: string,
  address: string,
  sector: string,
  bill: string,
  contract?: string,
  isHidden?: boolean,
];

/** Homes with a contract are rented, the others owned; hidden ones are found by their numbers alone. */
export const properties = (): StoredProperty[] =>
  (
    [
      [Apartment, '12 Pearl Street, Apartment 804', 'E14', '1010101'],
      [Villa, '7 Garden Lane', 'W22', '1010202'],
      // Two contracts for one address.
      [Apartment, '31 Harbour Road, Apartment 15', 'E10', '2020101', 'TC-20201'],
      [Apartment, '31 Harbour Road, Apartment 15', 'E10', '2020102', 'TC-20202'],
      [Villa, '4 Dune Crescent', 'W57', '2020303', 'TC_20303'],
      [Apartment, '9 Market Square, Apartment 2', 'E16', '3030101', 'TC-30301', true],
      [Villa, '18 Palm Close', 'W14', '3030202', 'TC-30302', true],
      [Apartment, '5 Lagoon Walk, Apartment 61', 'E18', '3030303', undefined, true],
    ] satisfies Row[]
  ).map(([kind, premiseAddress, sector, utilityBillNum, contract, isHidden]: Row, index) => ({
    kind,
    holder: contract ? PermitHolderTypesCode.Tenant : PermitHolderTypesCode.Owner,
    premiseNumber: `P-${4100 + index}`,
    premiseAddress,
    sector,
    utilityBillNum,
    lezanaContractNumber: contract ?? null,
    isListed: !isHidden,
  }));

/** Every state of each kind, then older ones that fill three pages. */
export function permits(world: World, account: Account): StoredPermit[] {
  const vehicles = account.vehicles.filter(
    ({ isOwn, lookupPlateKindCode }) => isOwn && lookupPlateKindCode.endsWith('PRIVATE'),
  );
  // The three picks are taken to exist: if one is not found, the first row that reads its id
  // throws.
  const fined = vehicles.find(({ id }) => finesOf(account, id).length > 0)!;
  const rented = vehicles.find(({ plateNumber }) => plateNumber === '33480')!;
  const unfined = vehicles.find(({ id }) => finesOf(account, id).length === 0)!;

  // Hands out the vehicles in turn. It moves on for every permit, even when the details name a
  // vehicle, because the default is worked out before the spread.
  let turn = 0;
  // A permit runs for 180 days, so one that ends in 10 days began 170 days ago. A negative number
  // gives one that has ended.
  const permit = (
    bill: string | null,
    endsInDays: number,
    details: Partial<StoredPermit> = {},
  ): StoredPermit => {
    const id = world.nextId();
    // A null bill matches no home and gives a permit for all sectors, as would an unknown bill.
    // 2020303 finds a villa, 1010101 an apartment.
    const kind = account.properties.find(({ utilityBillNum }) => utilityBillNum === bill)?.kind;
    return {
      permitNum: `PK${id}`,
      permitType: !kind
        ? PermitType.AllSectorPermits
        : kind === Villa
          ? PermitType.Villa
          : PermitType.Apartment,
      vehicleId: vehicles[turn++ % vehicles.length].id,
      utilityBillNo: bill,
      startDT: daysFromNow(endsInDays - 180),
      endDT: daysFromNow(endsInDays),
      totalAmount: 400,
      visitors: [],
      files: [],
      ...details,
    };
  };

  // The 14 rows at the end expired 90 to 480 days ago, in turn on bill 1010101 and on none.
  return [
    permit('2020303', 10, { visitors: ['0501234567', '0551234567'] }),
    permit('1010101', 150),
    permit('1010101', 9, { vehicleId: fined.id }),
    permit('2020101', 8, { vehicleId: rented.id, isContractInactive: true }),
    // The only one of an own villa costs nothing.
    permit('1010202', 7, { vehicleId: unfined.id, totalAmount: 0 }),
    permit('2020102', 170, {
      isInProcess: true,
      permitSubStatus: PermitSubStatus.MoreInfoRequired,
      moreInfoComments: 'Please add the last two pages of the contract.',
    }),
    permit('2020303', 175, { isInProcess: true }),
    permit('2020102', -5),
    permit('2020303', -60),
    permit(null, 6, { vehicleId: fined.id }),
    permit(null, 100),
    permit(null, 178, { isInProcess: true }),
    ...Array.from({ length: 14 }, (_, index) => permit(index % 2 ? null : '1010101', -90 - index * 30)),
  ];
}
