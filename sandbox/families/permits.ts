/*
 * Runs parking permits from the fee request through issuing, payment and renewal to later changes
 * and the visitors of villas. An application with something to pay waits among the account's
 * unpaid permits and joins the real ones when its checkout settles; a free one joins them at once.
 * Residential permits hang on a property found by its utility bill, whereas limited-term ones have
 * no property and don't wait for fines. Renewals and fee requests share the same checks, and
 * stored permits are changed in place.
 */
import {
  EditPermitApprovalType,
  ParkoraAttachmmentTypeCodes as FileKind,
  PermitHolderTypesCode,
  PermitSubStatus,
  PermitType,
  PermitTypeCode,
} from '@app/enum/permit.enum';
import type {
  NewPermit,
  PermitChargeVM,
  PermitDocument,
  ResidentialPropertyVM,
} from '@app/models/permit.model';
import { z } from 'zod';
import type { Family } from '../api';
import { demands } from '../demands';
import { needed } from '../filters';
import { byId, id } from '../find';
import { openCheckout, refuseForeignAddress, round, voidCheckouts, type Purchase } from '../money';
import { criteria, equals, paged } from '../paging';
import { pdf } from '../pdf';
import { chargesOf, finesOf, isRenewable, permitRecord, priceFor, propertyOf } from '../permits';
import { Refusal } from '../refusal';
import type { Account, StoredPermit, StoredProperty, StoredVehicle, UnpaidPermit } from '../state';
import { text } from '../texts';
import { markParkingFinesPaid, parkingFineSubject } from './fines';

/**
 * The "comments" field carries the kind of document rather than free text; needFiles goes by it to
 * tell whether a required document is there.
 */
const files = z.array(
  z.object({
    name: z.string().min(1),
    type: z.enum(['image', 'application']),
    extension: z.enum(['jpg', 'jpeg', 'png', 'pdf']),
    file: z.string().startsWith('data:'),
    comments: z.enum(FileKind),
  }),
);

const permitNumber = z.string().min(1);
const months = z.number().int().positive();

/** Asks for the fees of a residential permit, of a limited-term one, or of a renewal. */
const validation = z
  .object({
    permitNumber: permitNumber.optional(),
    permitType: z.enum(PermitTypeCode).optional(),
    sectorCode: z.string().optional(),
    utilityBillNum: z.string().optional(),
    vehicleId: id.optional(),
  })
  .superRefine(
    demands(body => {
      // A permit number means a renewal, where everything else is already known. Without one, a
      // missing permit type falls into the longer list and is therefore demanded itself.
      if (body.permitNumber) return [];
      const isLimitedTerm = body.permitType === PermitTypeCode.Seasonal;
      return isLimitedTerm ? ['vehicleId'] : ['permitType', 'sectorCode', 'utilityBillNum', 'vehicleId'];
    }),
  );

/**
 * Month first, as uaeDay splits it.
 */
const americanDate = z.string().regex(/^\d{2}\/\d{2}\/\d{4}$/);

/**
 * The charges sent along are checked for their form only; the route works out the total itself.
 */
const application = z.object({
  contact: z.object({
    cutAddress: z.object({
      lezanaNumber: z.string().nullable(),
      utilityBillNumber: z.string().optional(),
      cpmsPermits: z.object({
        issuedDate: americanDate,
        permitStartDate: americanDate,
        permitExpiryDate: americanDate,
        permitType: z.enum([PermitType.Apartment, PermitType.Villa, PermitType.Seasonal]),
        ruleId: z.literal(0),
        permitCharges: z.string().regex(/^\d+(\.\d+)?$/),
        permitDuration: z.string().regex(/^\d+$/),
      }),
    }),
  }),
  extraData: z.object({
    permitHolderType: z.enum(['Owner', 'Tenant', '']),
    vehicleId: id,
    isOtherProperty: z.boolean().nullish(),
  }),
  attachments: files,
});

/**
 * Which fields are needed depends on the kind of change: a new vehicle needs just its id, a new
 * address needs the contract, property, tenancy and bill details.
 */
const amendment = z
  .object({
    permitNumber,
    approvalType: z.enum(EditPermitApprovalType),
    attachments: files,
    vehicleId: id.optional(),
    residentialContractType: z.literal(PermitHolderTypesCode.Tenant).optional(),
    residentialPropertyType: z.enum([PermitTypeCode.Apartment, PermitTypeCode.Villa]).optional(),
    lezanaNumber: z.string().nullish(),
    utilityBillNumber: z.string().optional(),
  })
  .superRefine(
    demands(({ approvalType }) =>
      approvalType === EditPermitApprovalType.VehicleAmendment
        ? ['vehicleId']
        : ['residentialContractType', 'residentialPropertyType', 'lezanaNumber', 'utilityBillNumber'],
    ),
  );

/**
 * Nine digits starting with 5, with or without a leading 0; the digit after the 5 can't be 3, 7 or
 * 9.
 */
const visitor = z.object({ permitNumber, mobileNumber: z.string().regex(/^0?5[0-24-68]\d{7}$/) });

export const permits: Family = api => {
  api.post('parkora/permits', criteria, ({ account, body, language }) => {
    const found = paged(body, account.permits, ({ vehicleId }, filter) =>
      equals(filter('vehicleId'), vehicleId),
    );
    return { ...found, items: found.items.map(permit => permitRecord(account, permit, language)) };
  });

  api.get('parkora/permit', ({ account, query, language }) =>
    permitRecord(account, permitOf(account, needed(query, 'permitNumber')), language),
  );

  api.get('parkora/permit/download', ({ account, query }): PermitDocument => {
    // The document is in English whatever the caller's language, hence the fixed 'en'.
    const permit = permitRecord(account, permitOf(account, needed(query, 'permitNumber')), 'en');
    const plate = `${permit.plateSource} ${permit.platePrefix} ${permit.plateNo}`;
    const validity = `${permit.startDT.slice(0, 10)} to ${permit.endDT.slice(0, 10)}`;
    return {
      name: `${permit.permitNum}.pdf`,
      file: pdf('Parking permit', [permit.permitNum, plate, validity]),
    };
  });

  api.get('parkora/getResidentialProperties/', ({ account, query }) => {
    const holder = needed(query, 'residentialContractType');
    const kind = needed(query, 'residentialPropertyType');
    const bill = query('utilityBillNo');
    const typed = query('lezanaContractNo') ?? query('premiseNo');
    // Holder and kind must match in either case. With a bill number, the contract or premise
    // number has to fit as well, and unlisted homes can be found too; without one, only listed
    // homes are returned.
    return account.properties
      .filter(
        property =>
          property.holder === holder &&
          property.kind === kind &&
          (bill
            ? property.utilityBillNum === bill &&
              [property.lezanaContractNumber, property.premiseNumber].includes(typed ?? '')
            : property.isListed),
      )
      .map(
        ({ holder: _holder, kind: _kind, isListed: _isListed, ...property }): ResidentialPropertyVM =>
          property,
      );
  });

  // Issuing

  api.post('parkora/permit/validate', validation, ({ account, body }): PermitChargeVM => {
    if (body.permitNumber) return renewalCharges(account, permitOf(account, body.permitNumber));
    // The bill decides what is priced: with one, the property's own kind counts rather than the
    // type in the body; without one, it is a limited-term permit.
    const property = body.utilityBillNum ? propertyWith(account, body.utilityBillNum) : undefined;
    return chargesOf(account, {
      permitType: property ? typeOf(property) : PermitType.AllSectorPermits,
      vehicleId: parkable(account, body.vehicleId).id,
      utilityBillNo: property?.utilityBillNum,
    });
  });

  api.post('parkora/permit', application, ({ world, account, body }): NewPermit => {
    const { cpmsPermits: period, utilityBillNumber } = body.contact.cutAddress;
    // From here on "property" being set stands for a residential permit. A residential application
    // with an unknown bill stops in propertyWith, so the two can't drift apart.
    const isResidential = period.permitType !== PermitType.Seasonal;
    const vehicle = parkable(account, body.extraData.vehicleId);
    const property = isResidential ? propertyWith(account, utilityBillNumber) : undefined;
    if (property && vehicle.isOtherVehicle) needFiles(body.attachments, [FileKind.ProofOfKinship]);
    // Homes from the customer's list need no proof; one that was typed in does.
    if (property && body.extraData.isOtherProperty) needFiles(body.attachments, proofsOfHome(property));

    const duration = Number(period.permitDuration);
    // The last day is the one before the same date some months later. Three months from 01/15/2025
    // end on 04/14/2025, and the expiry date sent by the app has to name just that day.
    const lastDay = uaeDay(period.permitStartDate, duration, -1).getTime();
    if (lastDay !== uaeDay(period.permitExpiryDate).getTime()) {
      world.problem('parkora/permit', `${duration} months do not end on ${period.permitExpiryDate}`, account);
      throw new Refusal(text('The dates do not fit.', 'التواريخ غير متطابقة.'), 'WRONG_DATES');
    }
    // Built in full before anything is stored, because chargesOf takes the permit itself. The end
    // is the last day's start plus one second less than a day, so the permit runs through 23:59:59
    // UAE time.
    const permit: StoredPermit = {
      permitNum: `PK${world.nextId()}`,
      permitType: property ? typeOf(property) : PermitType.AllSectorPermits,
      vehicleId: vehicle.id,
      utilityBillNo: property?.utilityBillNum,
      startDT: uaeDay(period.permitStartDate).toISOString(),
      endDT: new Date(lastDay + 86_399_000).toISOString(),
      visitors: [],
      files: body.attachments.map(({ name }) => name),
    };
    const charges = chargesOf(account, permit);
    // A limited-term permit doesn't wait for the vehicle's fines.
    const fines = property ? (charges.fines ?? 0) : 0;
    // Stored on the permit, since the checkout route later takes its amount from here instead of
    // calculating it again.
    permit.totalAmount = round(priceFor(charges, duration) + fines);

    const unpaid = { tempId: world.nextId(), permit };
    // A vehicle has at most one application waiting: a new one replaces the old one, even if the
    // new one is free.
    account.unpaidPermits = account.unpaidPermits.filter(other => other.permit.vehicleId !== vehicle.id);
    // The subject names the vehicle, not the permit number, so it also matches a checkout opened
    // for the application just replaced.
    voidCheckouts(world, account, [newPermitSubject(unpaid)]);
    // A total of 0 leaves nothing to settle, so the permit is valid straight away.
    if (permit.totalAmount > 0) account.unpaidPermits.push(unpaid);
    else account.permits.unshift(permit);
    return { permitNumber: permit.permitNum, tempId: unpaid.tempId };
  });

  api.post(
    'parkora/permit/payment-checkout',
    z.object({ permitNumber, tempId: id, redirectSubURL: z.string() }),
    ({ world, account, body, origin }) => {
      refuseForeignAddress(body.redirectSubURL, origin);
      const unpaid = account.unpaidPermits.find(({ tempId }) => String(tempId) === String(body.tempId));
      // Also covers an unknown tempId, as undefined never equals the number. Both values must
      // belong to the same application.
      if (unpaid?.permit.permitNum !== body.permitNumber) throw notFound();
      const { permit } = unpaid;
      // The same rule as when the application was made: only residential permits take the
      // vehicle's parking fines along.
      const fines = propertyOf(account, permit) ? finesOf(account, permit.vehicleId) : [];
      return openCheckout(world, origin, {
        account,
        title: text('Parking permit', 'تصريح موقف'),
        purchase: permitPurchase(permit.totalAmount ?? 0),
        subjects: [newPermitSubject(unpaid), ...fines.map(parkingFineSubject)],
        permitNumber: permit.permitNum,
        // Moves the permit from the unpaid ones to the front of the real ones, then marks the
        // fines paid with it. The application is found by identity, so others that wait stay
        // untouched.
        settle: reference => {
          account.unpaidPermits = account.unpaidPermits.filter(other => other !== unpaid);
          account.permits.unshift(permit);
          markParkingFinesPaid(fines, reference);
        },
      });
    },
  );

  // Renewing

  api.post('parkora/permit/renew', z.object({ permitNumber, permitPeriod: months }), ({ account, body }) => {
    const permit = permitOf(account, body.permitNumber);
    // This route renews free of charge only. Working out the amount also refuses permits with an
    // inactive contract and those it is too early to renew.
    if (amountToRenew(account, permit, body.permitPeriod) > 0) {
      throw new Refusal(text('This renewal must be paid.', 'يجب دفع رسوم هذا التجديد.'), 'PAYMENT_DUE');
    }
    renew(permit, body.permitPeriod, 0);
  });

  api.post(
    'parkora/permit/renew/payment-checkout',
    z.object({ permitNumber, permitPeriod: months, redirectSubURL: z.string() }),
    ({ world, account, body, origin }) => {
      refuseForeignAddress(body.redirectSubURL, origin);
      const permit = permitOf(account, body.permitNumber);
      // Amount and fines are both taken now and kept for the callback, so fines that turn up later
      // are neither charged nor marked by this checkout.
      const amount = amountToRenew(account, permit, body.permitPeriod);
      const fines = finesOf(account, permit.vehicleId);
      return openCheckout(world, origin, {
        account,
        title: text('Renewal of a parking permit', 'تجديد تصريح موقف'),
        purchase: permitPurchase(amount),
        subjects: [`permit ${permit.permitNum}`, ...fines.map(parkingFineSubject)],
        permitNumber: permit.permitNum,
        // The permit keeps its old end until this runs; the new one is calculated at that moment,
        // not when the checkout was opened.
        settle: reference => {
          renew(permit, body.permitPeriod, amount);
          markParkingFinesPaid(fines, reference);
        },
      });
    },
  );

  // Changing

  api.post('parkora/permit/ammend', amendment, ({ account, body }) => {
    // In both branches the checks come before the change, so a missing document leaves the permit
    // and its list of files as they were.
    const permit = permitOf(account, body.permitNumber);
    if (body.approvalType === EditPermitApprovalType.VehicleAmendment) {
      const vehicle = parkable(account, body.vehicleId);
      if (vehicle.isOtherVehicle) needFiles(body.attachments, [FileKind.ProofOfKinship]);
      permit.vehicleId = vehicle.id;
    } else {
      const property = propertyWith(account, body.utilityBillNumber);
      // A limited-term permit isn't tied to an address, so there is none to change.
      if (permit.permitType === PermitType.AllSectorPermits) throw notFound();
      if (!property.isListed) needFiles(body.attachments, proofsOfHome(property));
      // Clearing the flag is what lets the permit be renewed again, since renewalCharges refuses
      // while the contract is inactive.
      Object.assign(permit, {
        permitType: typeOf(property),
        utilityBillNo: property.utilityBillNum,
        isContractInactive: false,
      });
    }
    permit.files.push(...body.attachments.map(({ name }) => name));
    return { permitNumber: permit.permitNum };
  });

  api.post(
    'parkora/permit/attachments',
    z.object({ permitNumber, attachments: files }),
    ({ account, body }) => {
      const permit = permitOf(account, body.permitNumber);
      // Files are taken only while more information is being asked for, and at least one must
      // come.
      if (permit.permitSubStatus !== PermitSubStatus.MoreInfoRequired || body.attachments.length === 0) {
        throw new Refusal(text('Please attach the documents.', 'يرجى إرفاق المستندات.'), 'NO_FILES');
      }
      permit.files.push(...body.attachments.map(({ name }) => name));
      // Ends the request for information; another upload is refused until the sub-status asks for
      // one again.
      Object.assign(permit, { permitSubStatus: null, moreInfoComments: null });
    },
  );

  // Visitors of a villa

  api.get(
    'permits/get-permit-mobiles',
    ({ account, query }) => villaPermit(account, needed(query, 'permitNumber')).visitors,
  );

  api.post('permits/add-villa-vistor-mobile', visitor, ({ account, body }) => {
    // This is the stored array itself, so the push below changes the permit.
    const { visitors } = villaPermit(account, body.permitNumber);
    // Brings both accepted forms to ten digits, so the same number with and without its leading 0
    // counts as a duplicate.
    const mobile = body.mobileNumber.padStart(10, '0');
    if (visitors.includes(mobile)) {
      throw new Refusal(
        text('This number is on the list already.', 'هذا الرقم موجود في القائمة.'),
        'VISITOR_EXISTS',
      );
    }
    // Tested after the duplicate check, so repeating a number on a full list reports the
    // duplicate.
    if (visitors.length === 5) {
      throw new Refusal(
        text('A villa has five visitors at most.', 'الحد الأقصى خمسة زوار للفيلا.'),
        'TOO_MANY',
      );
    }
    visitors.push(mobile);
  });

  api.post('permits/delete-villa-vistor-mobile', visitor, ({ account, body }) => {
    const permit = villaPermit(account, body.permitNumber);
    if (!permit.visitors.includes(body.mobileNumber)) throw notFound();
    permit.visitors = permit.visitors.filter(mobile => mobile !== body.mobileNumber);
  });
};

const notFound = () =>
  new Refusal(text('This entry was not found.', 'لم يتم العثور على هذا السجل.'), 'NOT_FOUND');

/**
 * Searches the issued permits only; an application that still waits for payment counts as not
 * found.
 */
function permitOf(account: Account, number: string): StoredPermit {
  const permit = account.permits.find(({ permitNum }) => permitNum === number);
  if (!permit) throw notFound();
  return permit;
}

/**
 * Other kinds of permit get the same answer as an unknown number, so the visitor routes work for
 * villas alone.
 */
function villaPermit(account: Account, number: string): StoredPermit {
  const permit = permitOf(account, number);
  if (permit.permitType !== PermitType.Villa) throw notFound();
  return permit;
}

function propertyWith(account: Account, utilityBillNo: string | undefined): StoredProperty {
  const property = propertyOf(account, { utilityBillNo });
  if (!property) throw notFound();
  return property;
}

const typeOf = ({ kind }: StoredProperty): PermitType =>
  kind === PermitTypeCode.Villa ? PermitType.Villa : PermitType.Apartment;

/** The customer's vehicles and those whose owner agreed. Motorcycles get no permits. */
function parkable(account: Account, vehicleId: number | string | undefined): StoredVehicle {
  // Filtering before the search means a vehicle the customer merely added is treated like an id
  // that doesn't exist.
  const vehicle = byId(
    account.vehicles.filter(({ isOwn, isOtherVehicle }) => isOwn || isOtherVehicle),
    vehicleId,
  );
  // The code is matched by its ending, so whatever stands before that word makes no difference.
  if (vehicle.lookupPlateKindCode.endsWith('MOTORCYCLE')) {
    throw new Refusal(
      text('There are no permits for motorcycles.', 'لا تصدر تصاريح للدراجات النارية.'),
      'NOT_ELIGIBLE',
    );
  }
  return vehicle;
}

/** What goes with a home that was typed in; only tenants have a contract. */
const proofsOfHome = ({ holder }: StoredProperty): FileKind[] => [
  ...(holder === PermitHolderTypesCode.Tenant ? [FileKind.Contract] : []),
  FileKind.WaterAndElectricityBill,
  FileKind.ProofOfKinship,
];

function needFiles(attachments: z.output<typeof files>, kinds: FileKind[]): void {
  // Each required kind needs at least one file; further files and other kinds do no harm.
  if (kinds.every(kind => attachments.some(({ comments }) => comments === kind))) return;
  throw new Refusal(text('A document is missing.', 'هناك مستند ناقص.'), 'MISSING_FILE');
}

/** The beginning of the day in the UAE; the date has month, day and year. */
function uaeDay(date: string, monthsLater = 0, daysLater = 0): Date {
  const [month, day, year] = date.split('/').map(Number);
  // Midnight in the UAE is four hours before midnight UTC, so 03/10/2025 becomes 9 March 20:00
  // UTC. Date.UTC carries overflow along: one month after 01/31/2025 less a day asks for 30
  // February and gives 2 March.
  return new Date(Date.UTC(year, month - 1 + monthsLater, day + daysLater, -4));
}

const newPermitSubject = ({ permit }: UnpaidPermit) => `permit for vehicle ${permit.vehicleId}`;

const permitPurchase = (amount: number): Purchase => ({ type: 'PARKING_PERMIT', amount, service: 'PARKORA' });

function renewalCharges(account: Account, permit: StoredPermit): PermitChargeVM {
  // Tested before the date, so a customer whose contract has ended is asked about the address even
  // if it is too early to renew.
  if (permit.isContractInactive) {
    throw new Refusal(
      text(
        'The tenancy contract of this permit is no longer active. Do you want to change the address?',
        'عقد الإيجار المرتبط بهذا التصريح لم يعد سارياً. هل تريد تغيير العنوان؟',
      ),
      'RENEW_LEZANA_INVALID_OR_INACTIVE',
    );
  }
  if (!isRenewable(permit)) {
    throw new Refusal(text('It is too early to renew.', 'الوقت مبكر للتجديد.'), 'NOT_RENEWABLE');
  }
  return chargesOf(account, permit);
}

/**
 * Unlike a new limited-term permit, a renewal of any type includes the vehicle's fines. Both
 * renewal routes use this sum, so they agree on whether anything is due.
 */
function amountToRenew(account: Account, permit: StoredPermit, period: number): number {
  const charges = renewalCharges(account, permit);
  return round(priceFor(charges, period) + (charges.fines ?? 0));
}

function renew(permit: StoredPermit, period: number, totalAmount: number): void {
  // A running permit grows from its end and loses no days; a lapsed one starts from now. Renewed
  // on 5 June for three months, a permit ending on 20 June lasts until 20 September, while one
  // that ended on 1 June lasts until 5 September.
  const end = new Date(Math.max(Date.parse(permit.endDT), Date.now()));
  // setMonth rolls over when the target month is too short: 31 January 2025 plus one month becomes
  // 3 March.
  end.setMonth(end.getMonth() + period);
  Object.assign(permit, { endDT: end.toISOString(), totalAmount });
}
