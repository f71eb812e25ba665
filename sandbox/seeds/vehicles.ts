/*
 * Builds the stored vehicles of the sandbox accounts. They all go through `vehicle`, which takes
 * an id from the world, splits a plate text into three parts and fills in defaults that the given
 * details may replace. The lists differ in their plates, models and details, from a plain few to a
 * long set of special cases. `fewVehicles` and `manyVehicles` link vehicles to wallets by the
 * wallets' position, so the wallets have to exist first and keep their order.
 */
import type { Owner } from '@app/models/vehicle.model';
import { makes } from '../makes';
import type { Person } from '../people';
import type { StoredVehicle, StoredWallet } from '../state';
import type { World } from '../world';
import { daysFromNow } from './dates';

/**
 * Without `id`, so that the details do not replace the number taken from the world.
 */
type Details = Partial<Omit<StoredVehicle, 'id'>>;

/** A registered own vehicle, but for what the details say. The plate reads "DUBAI A 12345". */
export function vehicle(world: World, plate: string, model: string, details: Details = {}): StoredVehicle {
  const id = world.nextId();
  // Needs exactly three parts with single spaces between them, so an emirate of several words is
  // joined by underscores. "ABU_DHABI 12 48213" gives the source ABU_DHABI, prefix "12" and number
  // "48213"; a doubled space would shift the parts.
  const [source, platePrefix, plateNumber] = plate.split(' ');
  // The id varies make and year: 1010 gives 2016 + 1010 % 9 = 2018, and the years stay within 2016
  // to 2024. The rotation skips the last make, which `manyVehicles` gives to one vehicle by hand,
  // and needs at least two makes. `details` comes last so that it wins over the defaults, even
  // where it holds an explicit undefined.
  return {
    id,
    isOwn: true,
    lookupPlateSourceCode: `UTS_VEHICLE_PLATE_SOURCE_${source}`,
    lookupPlateKindCode: 'UTS_VEHICLE_PLATE_KIND_PRIVATE',
    platePrefix,
    plateNumber,
    makeCode: makes[id % (makes.length - 1)].code,
    model,
    year: 2016 + (id % 9),
    chassisNumber: `SBX${String(id).padStart(14, '0')}`,
    isRegistered: true,
    registrationDate: daysFromNow(-300),
    isExempted: false,
    isPaymentPaused: false,
    isOtherVehicle: false,
    isExternalVehicle: false,
    fyndoWalletToken: null,
    currentOrder: null,
    previousOrder: null,
    orderEffectiveDate: null,
    ...details,
  };
}

/**
 * Both fields belong together. Setting only `isRegistered` to false leaves the default
 * registration date of 300 days ago, which is how `manyVehicles` makes a vehicle that was
 * registered once.
 */
const unregistered = { isRegistered: false, registrationDate: null };

const neighbour: Owner = {
  fullNameArabic: 'مريم أحمد الكعبي',
  fullNameEnglish: 'Mariam Ahmed Al Kaabi',
  mobileNumber: '00971501112233',
};

/**
 * Needs two wallets at least, since reading `token` of a missing one throws; further ones are
 * ignored.
 */
export function fewVehicles(world: World, [main, work]: StoredWallet[]): StoredVehicle[] {
  return [
    vehicle(world, 'ABU_DHABI 12 48213', 'Sedan', { fyndoWalletToken: main.token }),
    vehicle(world, 'ABU_DHABI 5 7719', 'Pickup', { fyndoWalletToken: work.token }),
    vehicle(world, 'DUBAI K 30452', 'Hatchback', unregistered),
  ];
}

/** The vehicles of a traffic file, as they join an account: not registered for tolling yet. */
export const vehiclesOf = (world: World, { plates }: Person, trafficFileNumber?: string): StoredVehicle[] =>
  plates.map(plate => vehicle(world, plate, 'Sedan', { ...unregistered, trafficFileNumber }));

/**
 * Prefix and number both change with the index, so no plate repeats: the first is "ABU_DHABI 1
 * 60210", the last "ABU_DHABI 12 60617".
 */
export const unregisteredVehicles = (world: World): StoredVehicle[] =>
  Array.from({ length: 12 }, (_, index) =>
    vehicle(world, `ABU_DHABI ${index + 1} ${60210 + index * 37}`, 'Van', unregistered),
  );

export function manyVehicles(world: World, wallets: StoredWallet[]): StoredVehicle[] {
  // Goes by the order of the rows in `manyWallets`, not by name. With fewer than four wallets
  // nothing throws here: the missing token is undefined and replaces the null default.
  const [main, family, work, weekend] = wallets.map(({ token }) => token);
  return [
    vehicle(world, 'ABU_DHABI 12 48213', 'Sedan', {
      fyndoWalletToken: main,
      currentOrder: 1,
      orderEffectiveDate: daysFromNow(-40),
    }),
    vehicle(world, 'ABU_DHABI 5 7719', 'Pickup', {
      fyndoWalletToken: family,
      currentOrder: 2,
      orderEffectiveDate: daysFromNow(-40),
    }),
    // Its place changes tomorrow.
    vehicle(world, 'DUBAI A 55120', 'Estate Long Range Executive Limited Edition', {
      fyndoWalletToken: main,
      currentOrder: 3,
      previousOrder: 2,
      orderEffectiveDate: daysFromNow(1),
    }),
    // The same number and prefix in two emirates.
    vehicle(world, 'SHARJAH 3 20871', 'Coupe', { fyndoWalletToken: work }),
    vehicle(world, 'AJMAN 3 20871', 'Coupe', { fyndoWalletToken: work }),
    // Other people's vehicles, among the ten plates that come without a search.
    vehicle(world, 'DUBAI R 70061', 'Sedan', {
      isOwn: false,
      isOtherVehicle: true,
      owner: neighbour,
      fyndoWalletToken: main,
    }),
    vehicle(world, 'DUBAI T 9902', 'Van', {
      isOwn: false,
      isExternalVehicle: true,
      listing: 'without-id',
    }),
    vehicle(world, 'ABU_DHABI 50 901', 'Limousine', { fyndoWalletToken: main, isExempted: true }),
    vehicle(world, 'ABU_DHABI 9 88421', 'Cruiser', {
      fyndoWalletToken: main,
      lookupPlateKindCode: 'UTS_VEHICLE_PLATE_KIND_MOTORCYCLE',
    }),
    vehicle(world, 'FUJAIRAH B 6125', 'Hatchback', { licence: 'partial' }),
    vehicle(world, 'ABU_DHABI 17 33480', 'Off-road', { fyndoWalletToken: weekend, isPaymentPaused: true }),
    // Once registered, never registered, and never with a wallet of its own.
    vehicle(world, 'ABU_DHABI 8 71002', 'Sedan', { isRegistered: false, fyndoWalletToken: main }),
    vehicle(world, 'DUBAI M 41877', 'Roadster', unregistered),
    vehicle(world, 'ABU_DHABI 1 5', 'Classic', {
      ...unregistered,
      licence: 'none',
      lookupPlateKindCode: 'UTS_VEHICLE_PLATE_KIND_CLASSIC',
    }),
    // In the customer's traffic file, but somebody else owns it.
    vehicle(world, 'RAS_AL_KHAIMAH C 1290', 'Minivan', {
      owner: neighbour,
      fyndoWalletToken: family,
      makeCode: makes[makes.length - 1].code,
    }),
    vehicle(world, 'SHARJAH 2 45510', 'Pickup', { isOwn: false, isExternalVehicle: true }),
    vehicle(world, 'AJMAN A 66110', 'Sedan', {
      isOwn: false,
      isExternalVehicle: true,
      listing: 'search-only',
    }),
    vehicle(world, 'ABU_DHABI 14 60937', 'Van', {
      isOwn: false,
      isOtherVehicle: true,
      isExternalVehicle: true,
      owner: neighbour,
      fyndoWalletToken: weekend,
    }),
  ];
}
