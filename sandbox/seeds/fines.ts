/*
 * Makes the toll fines and the parking fines of a seeded account, shared out in turn over the
 * vehicles passed in. Both builders vary their rows by remainders of the index, so the same count
 * gives the same mix of paid, frozen and discounted fines, while ids come from the world and dates
 * from the current time. A count above zero needs at least one vehicle.
 */
import type { StoredFine, StoredParkingFine, StoredVehicle } from '../state';
import { text } from '../texts';
import type { World } from '../world';
import { daysFromNow } from './dates';

/**
 * Three offences against eight special rows: the same pair comes back only after 24 fines.
 */
const offences = [
  text('Passing a toll gate with an unregistered vehicle', 'المرور من بوابة التعرفة بمركبة غير مسجلة'),
  text('Passing a toll gate with insufficient balance', 'المرور من بوابة التعرفة برصيد غير كافٍ'),
  text('Driving with an unreadable number plate', 'القيادة بلوحة أرقام غير واضحة'),
];

/** What makes a fine special; the others are unpaid, without a discount. */
const special: Partial<StoredFine>[] = [
  { amount: 100, amountAfterDiscount: 75, discountPercentage: 25 },
  {},
  { amount: 200, amountAfterDiscount: 200, discountPercentage: 0 },
  { isFreezed: true },
  { amount: 50.5, amountAfterDiscount: 37.85, discountPercentage: 25 },
  { isPaid: true, isPaidFromExternalEntity: true, externalPaymentEntity: 'Traffic department' },
  { isPaid: true, amount: 400, amountAfterDiscount: 300, discountPercentage: 25 },
  { isPaid: true },
];

/**
 * The special row is spread last and wins over the defaults. Only paid rows ask for a new
 * reference. Of 28 fines, those at 5, 6, 7, 13, 14, 15, 21, 22 and 23 are paid, and 5, 13 and 21
 * of them elsewhere.
 */
export const tollFines = (
  world: World,
  vehicles: StoredVehicle[],
  count: number,
  newReference: () => string,
): StoredFine[] =>
  Array.from({ length: count }, (_, index) => {
    const id = world.nextId();
    const details = special[index % special.length];
    return {
      id,
      vehicleId: vehicles[index % vehicles.length].id,
      text: offences[index % offences.length],
      fineDate: daysFromNow(-2 - index * 3),
      fineSequenceNumber: `TF-${id}`,
      amount: 100,
      amountAfterDiscount: null,
      discountPercentage: null,
      isPaid: false,
      isFreezed: false,
      isPaidFromExternalEntity: false,
      externalPaymentEntity: null,
      paymentReferenceNumber: details.isPaid ? newReference() : null,
      StatusCode: details.isPaid ? 'PAID' : 'UNPAID',
      ...details,
    };
  });

export const parkingFines = (world: World, vehicles: StoredVehicle[], count: number): StoredParkingFine[] =>
  Array.from({ length: count }, (_, index) => {
    // Of 13 fines, 3 and 8 are paid, while 2, 7 and 12 are unpaid and still not payable.
    const isPaid = index % 5 === 3;
    return {
      pvtNum: `9${String(world.nextId()).padStart(9, '0')}`,
      vehicleId: vehicles[index % vehicles.length].id,
      pvtIssueTime: daysFromNow(-1 - index * 4),
      // Sometimes a number, sometimes a text.
      pvtAmountPayable: index % 3 === 1 ? '150.50' : index % 3 === 2 ? 200 : 100.25,
      contraDescAra: index % 2 ? 'الوقوف بدون تذكرة' : 'تجاوز مدة الوقوف المدفوعة',
      contraDescEnu: index % 2 ? 'Parking without a ticket' : 'Parking longer than paid',
      zone: index % 2 ? 'Standard' : 'Premium',
      sector: `E${10 + (index % 7)}`,
      isPaid,
      isPayable: !isPaid && index % 5 !== 2,
      // Payable all the same.
      isFreezed: index === 4,
      StatusCode: isPaid ? 'PAID' : 'UNPAID',
    };
  });
