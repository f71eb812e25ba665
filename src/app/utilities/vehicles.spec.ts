import type { Vehicle, VehiclePlate } from '@app/models/vehicle.model';
import {
  asPlate,
  findPlate,
  isSamePlate,
  orderInEffect,
  ownershipOf,
  vehicleName,
  withListed,
  withPlate,
} from './vehicles';

describe('vehicles', () => {
  it.each([
    [false, false, 'vehicles.ownedVehicle', 'assignToVehicle', 'none', true],
    [true, false, 'vehicles.otherVehicle', 'changeWallet', 'removeOtherVehicle', true],
    [false, true, 'vehicles.externalVehicle', 'notOwnedWalletChange', 'removeExternalVehicle', false],
    [true, true, 'vehicles.otherVehicle', 'notOwnedWalletChange', 'choose', false],
  ])(
    'offers what authorised %s and external %s allow',
    (isOtherVehicle, isExternalVehicle, label, walletChange, removal, offersPermits) =>
      expect(ownershipOf({ isOtherVehicle, isExternalVehicle })).toEqual({
        label,
        walletChange,
        removal,
        offersPermits,
      }),
  );

  it.each([
    ['before its date', '2030-02-01T00:00:00Z', 1],
    ['from its date on', '2030-01-01T00:00:00Z', 2],
    ['without a date', null, 2],
  ])('counts a new order %s', (_, orderEffectiveDate, place) => {
    const now = new Date('2030-01-15T00:00:00Z');
    expect(orderInEffect({ previousOrder: 1, currentOrder: 2, orderEffectiveDate }, now)).toBe(place);
  });

  it.each([
    ['the same id as text and number', { id: 7, plateNumber: '1' }, { id: '7', plateNumber: '2' }, true],
    [
      'the same number in another emirate',
      { id: 7, plateNumber: '1', platePrefix: 'A', lookupPlateSourceCode: 'DUBAI' },
      { id: 8, plateNumber: '1', platePrefix: 'A', lookupPlateSourceCode: 'AJMAN' },
      false,
    ],
    [
      'a typed plate without id',
      { plateNumber: '1', platePrefix: 'A', lookupPlateSourceCode: 'DUBAI' },
      { id: 8, plateNumber: '1', platePrefix: 'A', lookupPlateSourceCode: 'DUBAI' },
      true,
    ],
    [
      'a car and a motorcycle with one number',
      { id: 7, plateNumber: '1', platePrefix: 'A', lookupPlateSourceCode: 'DUBAI' },
      { id: 8, plateNumber: '1', platePrefix: 'A', lookupPlateSourceCode: 'DUBAI' },
      false,
    ],
    [
      'a typed plate of another kind',
      { plateNumber: '1', lookupPlateSourceCode: 'DUBAI', plateKindName: 'Private' },
      { id: 8, plateNumber: '1', lookupPlateSourceCode: 'DUBAI', plateKind: 'Motorcycle' },
      false,
    ],
    [
      'without a prefix',
      { plateNumber: '1', lookupPlateSourceCode: 'DUBAI' },
      { id: 8, plateNumber: '1', platePrefix: '', lookupPlateSourceCode: 'DUBAI' },
      true,
    ],
  ])('compares plates: %s', (_, one, other, same) => expect(isSamePlate(one, other)).toBe(same));
});

it.each([
  ['the only one of its number, however its kind is worded', ['Private car'], 0],
  ['the one of its kind', ['Motorcycle', 'Private'], 1],
  ['nothing, if it could be either', ['Motorbike', 'Private car'], undefined],
])('a typed plate names %s', (_, kinds, expected) => {
  const plate = { plateNumber: '1', platePrefix: 'A', lookupPlateSourceCode: 'DUBAI' };
  const elsewhere = { ...plate, id: 9, lookupPlateSourceCode: 'AJMAN' };
  const records = [elsewhere, ...kinds.map((plateKind, id) => ({ ...plate, id, plateKind }))];
  expect(findPlate(records, { ...plate, plateKindName: 'Private' })?.id).toBe(expected);
});

const taxi = { plateNumber: '1', platePrefix: 'A', lookupPlateSourceCode: 'DUBAI', plateSourceName: 'Dubai' };
it.each<[string, object, number]>([
  ['the record of a listed vehicle', { id: 7, plateKind: 'Private plate', isExternalVehicle: true }, 1],
  ['an own vehicle of the same number', { id: 7, plateKind: 'Motorcycle plate' }, 2],
  ['another kind of vehicle that was found in the lists', { plateKindName: 'Motorcycle' }, 2],
  ['one of another emirate', { id: 7, isExternalVehicle: true, lookupPlateSourceCode: 'AJMAN' }, 2],
])('a list without ids is joined by a chosen plate, or holds it already: %s', (_, chosen, count) => {
  const listed = [{ ...taxi, plateKindName: 'Private' } as VehiclePlate];
  expect(withPlate(listed, asPlate({ ...taxi, ...chosen } as VehiclePlate))).toHaveLength(count);
});

it('tells vehicles apart whose plates differ by the emirate alone', () => {
  const plate = { platePrefix: '3', plateNumber: '20871' };
  const names = ['Sharjah', 'Ajman', undefined].map(plateSourceName =>
    vehicleName({ ...plate, plateSourceName }),
  );
  expect(new Set(names).size).toBe(3);
  names.forEach(name => expect(name).toContain('3 20871'));
});

it('leaves a vehicle to its owner when its own record says nothing of that', () => {
  const listed = { isOtherVehicle: true, fyndoWalletToken: 'old' };
  const vehicle = withListed({ isOtherVehicle: null, fyndoWalletToken: null } as unknown as Vehicle, listed);
  expect([ownershipOf(vehicle).label, vehicle.fyndoWalletToken]).toEqual(['vehicles.otherVehicle', null]);
});
