import { environment } from '@environments/environment';
import type { OwnershipFlags, PlateFields, Vehicle, VehiclePlate } from '@app/models/vehicle.model';
import type { Id } from '@app/models/id.model';
import type { Lookup } from '@app/models/lookup.model';
import { sameId } from './replies';

/** What follows from the way in which a vehicle belongs to the customer. */
export interface Ownership {
  label: 'vehicles.ownedVehicle' | 'vehicles.otherVehicle' | 'vehicles.externalVehicle';
  /** The operation of `WalletService` or `VehicleService` that gives it another wallet. */
  walletChange: 'assignToVehicle' | 'changeWallet' | 'notOwnedWalletChange';
  /** "choose": the customer picks which of the two links `removeExternalVehicle` takes away. */
  removal: 'none' | 'removeOtherVehicle' | 'removeExternalVehicle' | 'choose';
  offersPermits: boolean;
}

export function ownershipOf({ isOtherVehicle, isExternalVehicle }: OwnershipFlags): Ownership {
  if (isExternalVehicle) {
    return {
      label: isOtherVehicle ? 'vehicles.otherVehicle' : 'vehicles.externalVehicle',
      walletChange: 'notOwnedWalletChange',
      removal: isOtherVehicle ? 'choose' : 'removeExternalVehicle',
      offersPermits: false,
    };
  }
  return {
    label: isOtherVehicle ? 'vehicles.otherVehicle' : 'vehicles.ownedVehicle',
    walletChange: isOtherVehicle ? 'changeWallet' : 'assignToVehicle',
    removal: isOtherVehicle ? 'removeOtherVehicle' : 'none',
    offersPermits: true,
  };
}

/** The place for the monthly caps that counts today: a new order only counts from its date on. */
export function orderInEffect(
  vehicle: Pick<Vehicle, 'currentOrder' | 'previousOrder' | 'orderEffectiveDate'>,
  now = new Date(),
): number | null | undefined {
  const isPending = !!vehicle.orderEffectiveDate && new Date(vehicle.orderEffectiveDate) > now;
  return isPending ? vehicle.previousOrder : vehicle.currentOrder;
}

/** Records name the kind of a vehicle in several ways. */
type Plate = Partial<PlateFields> & {
  id?: Id;
  plateKind?: string;
  plateKindName?: string;
  lookupPlateKindCode?: string;
};

/**
 * Two ids decide. What a plate says serves where one is missing: a car and a motorcycle may have the same number. Plates of
 * some colours have no prefix, which then comes as an empty text or not at all.
 */
export function isSamePlate(one: Plate, other: Plate): boolean {
  if (one.id != null && other.id != null) {
    return sameId(one.id, other.id);
  }
  return (
    hasSameNumber(one, other) &&
    isSameIfKnown(one.lookupPlateKindCode, other.lookupPlateKindCode) &&
    isSameIfKnown(one.plateKindName ?? one.plateKind, other.plateKindName ?? other.plateKind)
  );
}

/**
 * What a plate without an id names among all that share its number. Records of different origins may word the kind
 * differently: it decides only between several.
 */
export function findPlate<T extends Plate>(records: T[], plate: Plate): T | undefined {
  const alike = records
    .filter(({ id }) => id == null || plate.id == null)
    .filter(record => hasSameNumber(record, plate));
  return records.find(record => isSamePlate(record, plate)) ?? (alike.length === 1 ? alike[0] : undefined);
}

/** A chosen plate as a list has it. External vehicles may be listed without their id, and in other words than their record. */
export function plateIn<T extends Plate>(
  plates: T[],
  chosen: Plate & { isExternalVehicle?: boolean },
): T | undefined {
  return chosen.isExternalVehicle
    ? findPlate(plates, chosen)
    : plates.find(plate => isSamePlate(plate, chosen));
}

/** Plates come a few at a time: a chosen one joins those that have come. */
export function withPlate(plates: VehiclePlate[] = [], chosen: VehiclePlate): VehiclePlate[] {
  return plateIn(plates, chosen) ? plates : [...plates, chosen];
}

export function asPlate(vehicle: Vehicle | VehiclePlate): VehiclePlate {
  return { plateKindName: (vehicle as Vehicle).plateKind, ...vehicle };
}

function hasSameNumber(one: Plate, other: Plate): boolean {
  return (
    !!one.plateNumber &&
    one.plateNumber === other.plateNumber &&
    (one.platePrefix || '') === (other.platePrefix || '') &&
    one.lookupPlateSourceCode === other.lookupPlateSourceCode
  );
}

function isSameIfKnown(one?: string, other?: string): boolean {
  return !one || !other || one === other;
}

/** A vehicle's own record may say less than a list has told, such as whose it is. That stays. */
export function withListed(vehicle: Vehicle, listed?: Partial<Vehicle>): Vehicle {
  return {
    ...listed,
    ...vehicle,
    isOtherVehicle: vehicle?.isOtherVehicle ?? listed?.isOtherVehicle,
    isExternalVehicle: vehicle?.isExternalVehicle ?? listed?.isExternalVehicle,
    hasPermits: vehicle?.hasPermits ?? listed?.hasPermits,
  };
}

/** Some records know the source of their plate by its code alone, and not by its name. */
export function withPlateSource<T extends Partial<PlateFields>>(vehicle: T, sources: Lookup[]): T {
  const source = sources.find(({ code }) => code === vehicle.lookupPlateSourceCode);
  return { ...vehicle, plateSourceName: source?.name ?? vehicle.plateSourceName };
}

export function plateText({ platePrefix, plateNumber }: Partial<PlateFields>): string {
  return [platePrefix, plateNumber].filter(Boolean).join(' ');
}

/** Names a vehicle in a text. Another emirate may have given out the same plate. */
export function vehicleName(vehicle: Partial<PlateFields>): string {
  // The marks keep the order of the plate in Arabic.
  return [vehicle.plateSourceName, `\u2066${plateText(vehicle)}\u2069`].filter(Boolean).join(' ');
}

/** The address of a make's logo; without a code, or when it can't be loaded, the default picture serves. */
export function makeLogo(makeCode = 'Default'): string {
  return `${environment.imagesUrl}${makeCode}.png`;
}
