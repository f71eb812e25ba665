/*
 * Serves the vehicles of an account: searches, statistics, monthly cap orders, the paying wallet,
 * and links to vehicles of other people. A stored vehicle is own, or linked by isOtherVehicle,
 * isExternalVehicle or both, and these flags decide which routes accept it. Handlers change the
 * stored objects in place and build reply records from them. Adding a delegated vehicle takes
 * three calls in order: one offers the owner's mobiles, one sends a code, and one checks it and
 * sets the link.
 */
import type { MobileNumbers } from '@app/models/registration.model';
import type { Vehicle, VehicleDetails, VehiclePlate } from '@app/models/vehicle.model';
import { z } from 'zod';
import type { Family } from '../api';
import type { Filters } from '../filters';
import { allById, byId, id } from '../find';
import { makes } from '../makes';
import { activeWallet, sum } from '../money';
import { criteria, equals, filterOnly, largestPage, paged } from '../paging';
import { ownerOfPlate, type Person } from '../people';
import { plateFields, plateKindName, vehicleRecord } from '../records';
import { Refusal } from '../refusal';
import { licenceOf } from '../seeds/licence';
import { vehicle } from '../seeds/vehicles';
import type { Account, StoredVehicle } from '../state';
import { text, type Language } from '../texts';
import type { World } from '../world';
import { dueAmount } from './fines';

const assignment = z.object({ vehicleIds: z.array(id).min(1), walletToken: z.string().min(1) });

/**
 * The prefix may be missing or null. Code that compares or prints it has to turn both into an
 * empty text, as plateText and vehicleWithPlate do.
 */
const plate = z.object({
  lookupPlateSourceCode: z.string().min(1),
  lookupPlateKindCode: z.string().min(1),
  lookupPlateColorCode: z.string().min(1),
  plateNumber: z.string().regex(/^\d{1,8}$/),
  platePrefix: z.string().nullish(),
});
type Plate = z.output<typeof plate>;

export const vehicles: Family = api => {
  // The vehicles become records before paging, since fits compares fields of the record and not of
  // the stored vehicle.
  api.post('search-vehicles', criteria, ({ account, body, language }) =>
    paged(
      body,
      ownVehicles(account).map(stored => vehicleRecord(account, stored, language)),
      fits,
    ),
  );

  api.post('vehicles/search-owned-and-not-owned', criteria, ({ account, body, language }) =>
    paged(
      body,
      account.vehicles.map(stored => vehicleRecord(account, stored, language)),
      fits,
    ),
  );

  api.get('vehicle-by-id', ({ account, query, language }) => {
    // Former vehicles can still be opened by id, though the searches leave them out.
    const known = [...account.vehicles, ...account.formerVehicles];
    // Only lists tell of permits.
    const { hasPermits, ...vehicle } = vehicleRecord(account, byId(known, query('id')), language);
    return vehicle;
  });

  api.post('vehicle-statistics', criteria, ({ account, body }) =>
    statistics(account, byId(ownVehicles(account), body.searchFilters['vehicleId'] as string)),
  );

  api.get('get-traffic-license-information', ({ account, query }) =>
    licenceOf(account, byId(account.vehicles, query('vehicleId'))),
  );

  api.get('vehicles-registration-fees', ({ say }) => [
    { code: 'VEHICLE_REGISTRATION', name: say(text('Registration fee', 'رسوم التسجيل')), amount: 50 },
    { code: 'ADD_BALANCE', name: say(text('Added to the wallet', 'يضاف إلى المحفظة')), amount: 50 },
  ]);

  // Plates, in plain lists

  api.post('vehicle/all/plates', filterOnly, ({ account, body, language }) =>
    plates(
      account.vehicles.filter(({ isOwn, isOtherVehicle }) => isOwn || isOtherVehicle),
      body.searchFilters,
      language,
    ),
  );

  api.post('vehicle/owned-and-not-owned/plates', filterOnly, ({ account, body, language }) =>
    plates(account.vehicles, body.searchFilters, language),
  );

  // Exempted vehicles are left out here, but reorder-vehicles below still gives them an order
  // along with the other own ones.
  api.post('vehicles/plates-for-reorder', criteria, ({ account, body, language }) => {
    const found = ownVehicles(account).filter(
      stored => !stored.isExempted && hasPlate(stored, body.searchFilters),
    );
    return found.map(stored => ({
      ...vehicleRecord(account, stored, language),
      plateKindName: plateKindName(stored, language),
    }));
  });

  // The body names one or two vehicles for the orders 1 and 2. All other own vehicles get order 3.
  api.post(
    'reorder-vehicles',
    z
      .array(z.object({ id, currentOrder: z.union([z.literal(1), z.literal(2)]) }))
      .min(1)
      .max(2),
    ({ account, body }) => {
      const own = ownVehicles(account);
      // The results are dropped: the loop is there for what byId does with an id that isn't among
      // the own vehicles, and it runs before any order is written.
      for (const { id } of body) byId(own, id);
      const now = new Date();
      // Date.UTC carries a month of 12 into the next year, so a change on 15 December 2024 takes
      // effect at 2025-01-01T00:00:00.000Z.
      const nextMonth = new Date(Date.UTC(now.getUTCFullYear(), now.getUTCMonth() + 1, 1)).toISOString();
      for (const stored of own) {
        // Ids may be numbers or texts, so both sides are compared as text.
        const chosen = body.find(({ id }) => String(id) === String(stored.id));
        // This has to be read before the two lines below overwrite its sources. If order 1 is in
        // effect and the customer picks 2 and then 3 in the same month, previousOrder stays 1 and
        // the 2 never counts.
        stored.previousOrder = orderInEffect(stored);
        stored.currentOrder = chosen?.currentOrder ?? 3;
        stored.orderEffectiveDate = nextMonth;
      }
    },
  );

  api.get('vehicle/makes', ({ language }) => makes.map(make => ({ code: make.code, name: make[language] })));

  api.get('vehicle/delegated-owners/makes', ({ account, language }) => {
    // Covers both kinds of linked vehicles. Filtering the list of makes by these codes, not the
    // reverse, gives each make once and in the usual order.
    const used = account.vehicles.filter(({ isOwn }) => !isOwn).map(({ makeCode }) => makeCode);
    return makes
      .filter(({ code }) => used.includes(code))
      .map(make => ({ code: make.code, name: make[language] }));
  });

  // The wallet that pays for a vehicle

  const changeWallet = (path: string, isRightKind: (stored: StoredVehicle) => unknown) =>
    api.post(path, assignment, ({ account, body }) => {
      // The wallet, the ids and the kind are all looked at before the first token is set, so a
      // refusal for one vehicle leaves the others unchanged too.
      const wallet = activeWallet(account, body.walletToken);
      const chosen = allById(account.vehicles, body.vehicleIds);
      if (!chosen.every(isRightKind)) throw wrongKind();
      for (const stored of chosen) stored.fyndoWalletToken = wallet.token;
    });
  changeWallet('vehicles-wallet-change', ({ isOwn }) => isOwn);
  // A vehicle linked in both ways counts as external: this path refuses it and the next one takes
  // it.
  changeWallet(
    'vehicle/delegated-owners/wallet-change',
    stored => stored.isOtherVehicle && !stored.isExternalVehicle,
  );
  changeWallet('vehicle/not-owned/wallet-change', ({ isExternalVehicle }) => isExternalVehicle);

  // Other people's vehicles

  api.post(
    'vehicle/delegated-owners/remove',
    z.object({ vehicleIds: z.array(id).min(1) }),
    ({ account, body }) =>
      removeLinks(account, body.vehicleIds, { isOtherVehicle: true, isExternalVehicle: false }),
  );

  // The two flags choose which links to cut. With both false no vehicle qualifies, and removeLinks
  // refuses the request.
  api.post(
    'vehicle/not-owned/delete',
    z.object({
      isRemoveDelegatedOwners: z.boolean(),
      isRemovePublicDelegatedOwners: z.boolean(),
      vehicleIds: z.array(id).min(1),
    }),
    ({ account, body }) =>
      removeLinks(account, body.vehicleIds, {
        isOtherVehicle: body.isRemoveDelegatedOwners,
        isExternalVehicle: body.isRemovePublicDelegatedOwners,
      }),
  );

  api.post('vehicle/delegated-owners/add/mobiles', plate, ({ world, account, body }): MobileNumbers => {
    // A vehicle that is linked only as external passes this check, so it can gain the second link.
    const known = vehicleWithPlate(account, body);
    if (known?.isOwn || known?.isOtherVehicle) throw alreadyThere();
    const owner = ownerOfPlate(plateText(body));
    if (!owner) {
      throw new Refusal(text('No vehicle has this plate.', 'لا توجد مركبة بهذه اللوحة.'), 'UNKNOWN_PLATE');
    }
    // The owner and the plate are kept with the code, because the later calls send just an
    // indicator and don't repeat the plate.
    return {
      mobiles: world.codes.offer(
        { purpose: 'other-vehicle', subject: account.userName, about: { owner, plate: body } },
        owner.mobiles,
      ),
    };
  });

  api.post(
    'vehicle/delegated-owners/add/send-otp',
    z.object({ identityIndicator: z.string().min(1) }),
    ({ world, body }) => {
      // The check names the mobile again.
      world.codes.sendToMobile('other-vehicle', body.identityIndicator, { keepsIndicator: true });
    },
  );

  api.post(
    'vehicle/delegated-owners/add/verify-otp',
    z.object({ identityIndicator: z.string().min(1), otpValue: z.string().min(1) }),
    ({ world, account, body, language }) => {
      // The code is used up first, so nothing is added or linked unless it is accepted.
      const code = world.codes.use(
        { purpose: 'other-vehicle', indicator: body.identityIndicator },
        body.otpValue,
      );
      // The cast relies on the mobiles route, which stores exactly this shape under the same
      // purpose.
      const { owner, plate: added } = code.about as { owner: Person; plate: Plate };
      // Looks the plate up again, so that a vehicle already in the list gets the link instead of a
      // second entry.
      const stored = vehicleWithPlate(account, added) ?? addVehicle(world, account, added);
      stored.isOtherVehicle = true;
      // The first mobile of the owner is stored, whichever one received the code.
      stored.owner = { fullNameArabic: owner.ar, fullNameEnglish: owner.en, mobileNumber: owner.mobiles[0] };
      return vehicleRecord(account, stored, language);
    },
  );

  // The external link needs no code and records no owner. A vehicle already linked as
  // isOtherVehicle keeps that link and gains this one.
  api.post('vehicle/public-delegated-owners/add', plate, ({ world, account, body }) => {
    const known = vehicleWithPlate(account, body);
    if (known?.isOwn || known?.isExternalVehicle) throw alreadyThere();
    (known ?? addVehicle(world, account, body)).isExternalVehicle = true;
  });
};

const alreadyThere = () =>
  new Refusal(
    text('This vehicle is already in your list.', 'هذه المركبة موجودة في قائمتك.'),
    'ALREADY_ADDED',
  );

const wrongKind = () =>
  new Refusal(
    text('This is not possible for this kind of vehicle.', 'هذا الإجراء غير متاح لهذا النوع من المركبات.'),
    'WRONG_VEHICLE_KIND',
  );

/**
 * The array is new but the vehicles in it are the stored ones, so reorder-vehicles can write
 * through it.
 */
export const ownVehicles = (account: Account): StoredVehicle[] =>
  account.vehicles.filter(({ isOwn }) => isOwn);

const fits = (record: Vehicle, filter: Filters): boolean =>
  equals(filter('searchIsRegistered'), record.isRegistered) &&
  equals(filter('fyndoWalletToken'), record.fyndoWalletToken) &&
  equals(filter('id'), record.id) &&
  equals(filter('lookupMakeCode'), record.lookupMakeCode);

/** The typed text comes as number and as prefix: the plate may begin with it in either. */
function hasPlate({ plateNumber, platePrefix }: StoredVehicle, filters: Record<string, unknown>): boolean {
  // An empty number falls through to the prefix. If both are empty, the typed text is empty and
  // every plate matches, as any text starts with an empty one.
  const typed = String(filters['plateNumber'] || filters['platePrefix'] || '').toLowerCase();
  return plateNumber.startsWith(typed) || platePrefix.toLowerCase().startsWith(typed);
}

/**
 * Without typed text the list stops at largestPage and leaves out vehicles marked search-only.
 * With typed text every match is returned, those included.
 */
function plates(
  vehicles: StoredVehicle[],
  filters: Record<string, unknown>,
  language: Language,
): VehiclePlate[] {
  const isSearch = Boolean(filters['plateNumber'] || filters['platePrefix']);
  return vehicles
    .filter(stored => hasPlate(stored, filters) && (isSearch || stored.listing !== 'search-only'))
    .slice(0, isSearch ? undefined : largestPage)
    .map(stored => ({
      // An external vehicle may come without its id.
      ...((stored.listing === 'without-id' ? {} : { id: stored.id }) as { id: number }),
      ...plateFields(stored, language),
      plateKindName: plateKindName(stored, language),
      isOtherVehicle: stored.isOtherVehicle,
    }));
}

/**
 * A new order counts from its effective date. After a change from 1 to 2 on 10 March, this gives 1
 * until 1 April (UTC) and 2 from then on. Without a date the current order counts.
 */
function orderInEffect({ currentOrder, previousOrder, orderEffectiveDate }: StoredVehicle) {
  const isAhead = orderEffectiveDate && Date.parse(orderEffectiveDate) > Date.now();
  return isAhead ? previousOrder : currentOrder;
}

function statistics(account: Account, stored: StoredVehicle): VehicleDetails {
  const passages = account.passages.filter(({ vehicleId }) => vehicleId === stored.id);
  const fines = account.fines.filter(({ vehicleId }) => vehicleId === stored.id);
  // Adds up fees, so the totals built from it, totalTransactions among them, are amounts and not
  // numbers of passages.
  const fees = (isWanted: (passage: Account['passages'][number]) => boolean) =>
    sum(passages.filter(isWanted).map(passage => passage.fees));
  // Left out, isPaid takes in all fines. False is a real choice here, hence the comparison with
  // undefined.
  const amounts = (isPaid?: boolean) =>
    sum(fines.filter(fine => isPaid === undefined || fine.isPaid === isPaid).map(dueAmount));
  // Walks the payments in their stored order and takes the first fine of this vehicle, so the
  // result depends on how account.payments is ordered. It is undefined if no payment covers such a
  // fine.
  const lastPaidFine = account.payments
    .flatMap(({ fineIds }) => fines.filter(({ id }) => fineIds?.includes(id)))
    .at(0);
  // Today and this month are those of UTC, found by comparing the first 10 or 7 characters of the
  // time texts.
  const now = new Date().toISOString();
  // The monthly limit follows the order in effect: 200 for order 1, 150 for order 2, and 100 for
  // order 3 or none.
  return {
    dailyCaps: fees(passage => passage.transactionDate.slice(0, 10) === now.slice(0, 10)),
    limitDailyCaps: 16,
    monthlyCaps: fees(passage => passage.transactionDate.slice(0, 7) === now.slice(0, 7)),
    limitMonthlyCaps: { 1: 200, 2: 150 }[orderInEffect(stored) ?? 3] ?? 100,
    totalTransactions: fees(() => true),
    totalPaidTransactions: fees(passage => passage.isPaid),
    totalUnpaidTransactions: fees(passage => !passage.isPaid),
    lastPaidTransaction: latest(
      passages.filter(passage => passage.isPaid),
      passage => passage.transactionDate,
    ),
    totalFine: amounts(),
    totalPaidFines: amounts(true),
    totalUnPaidFines: amounts(false),
    lastPaidFine: lastPaidFine && { amount: dueAmount(lastPaidFine) },
  };
}

/**
 * Compares the times as text, which needs them all in one format. Of two equal times the later
 * record in the list wins, and an empty list gives null.
 */
const latest = <T>(records: T[], time: (record: T) => string): T | null =>
  records.reduce<T | null>((last, record) => (last && time(last) > time(record) ? last : record), null);

/**
 * Source code ending in "ABC", prefix "K" and number "123" give "ABC K 123". The owner lookup and
 * the seeding of a new vehicle both receive this form.
 */
const plateText = ({ lookupPlateSourceCode, platePrefix, plateNumber }: Plate): string =>
  `${lookupPlateSourceCode.replace('UTS_VEHICLE_PLATE_SOURCE_', '')} ${platePrefix ?? ''} ${plateNumber}`;

/**
 * Source, prefix and number identify a plate. Kind and colour aren't compared, so a plate sent
 * with another colour still finds the same vehicle.
 */
const vehicleWithPlate = (account: Account, sent: Plate): StoredVehicle | undefined =>
  account.vehicles.find(
    stored =>
      stored.lookupPlateSourceCode === sent.lookupPlateSourceCode &&
      stored.platePrefix === (sent.platePrefix ?? '') &&
      stored.plateNumber === sent.plateNumber,
  );

/**
 * The new vehicle has no link yet. The caller has to set one, or the next removeLinks call on the
 * account drops it from the list.
 */
function addVehicle(world: World, account: Account, sent: Plate): StoredVehicle {
  const added = vehicle(world, plateText(sent), '', {
    isOwn: false,
    lookupPlateKindCode: sent.lookupPlateKindCode,
  });
  account.vehicles.push(added);
  return added;
}

function removeLinks(
  account: Account,
  ids: (number | string)[],
  links: { isOtherVehicle: boolean; isExternalVehicle: boolean },
): void {
  const chosen = allById(account.vehicles, ids);
  // An own vehicle never qualifies. With both links asked for, having one of them is enough.
  const isLinked = (stored: StoredVehicle) =>
    !stored.isOwn &&
    ((links.isOtherVehicle && stored.isOtherVehicle) ||
      (links.isExternalVehicle && stored.isExternalVehicle));
  // Checked for all before any flag is cleared, so one wrong vehicle stops the whole request.
  if (!chosen.every(isLinked)) throw wrongKind();
  for (const stored of chosen) {
    if (links.isOtherVehicle) stored.isOtherVehicle = false;
    if (links.isExternalVehicle) stored.isExternalVehicle = false;
  }
  // Runs after the flags are cleared. A vehicle linked in both ways that loses one link stays in
  // the list, and one without any link left goes.
  account.vehicles = account.vehicles.filter(
    ({ isOwn, isOtherVehicle, isExternalVehicle }) => isOwn || isOtherVehicle || isExternalVehicle,
  );
}
