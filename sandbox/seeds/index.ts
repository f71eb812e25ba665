/*
 * Builds whole accounts, either seeded for a given kind or made for a customer who has just
 * registered. createAccount lays a common base, then lets the change for the kind add to it or
 * replace parts of it in place. Order matters: vehicles need the wallets, passages need the
 * vehicles, and payments, permits and requests are made from records set before them.
 * registeredAccount works from a person and the typed data instead, but starts from the same empty
 * account.
 */
import { Lookups } from '@app/enum/lookups.enum';
import { password, type AccountKind } from '../accounts';
import { nameOf } from '../lookups';
import { newReference } from '../money';
import type { Person } from '../people';
import type { Account } from '../state';
import { text } from '../texts';
import type { World } from '../world';
import { daysFromNow } from './dates';
import { parkingFines, tollFines } from './fines';
import { hostileNotification, notifications } from './notifications';
import { cards, cardTickets, tickets } from './parking';
import { paidPassages, unpaidPassages } from './passages';
import { payments } from './payments';
import { permits, properties } from './permits';
import { portrait } from './portrait';
import { seedProfile } from './profile';
import { cases, requests } from './requests';
import { fewVehicles, manyVehicles, unregisteredVehicles, vehicle, vehiclesOf } from './vehicles';
import { fewWallets, manyWallets } from './wallets';

/** What makes a kind of account differ from the others. */
const changes: Partial<Record<AccountKind, (account: Account, world: World) => void>> = {
  plain: seedEverything,
  secondFactor: askForCode,
  additionalData: (account, world) => {
    account.isAdditionalDataDue = true;
    // Added after the base passages were made, so these four have none.
    account.vehicles.push(...unregisteredVehicles(world).slice(0, 4));
  },
  secondFactorAndData: account => {
    askForCode(account);
    account.isAdditionalDataDue = true;
  },
  emailChange: account => (account.isEmailChangeDue = true),
  arabic: ({ profile }) => {
    profile.preferredLanguageCode = 'ar';
    profile.profileImage = 'bm8gcGljdHVyZQ==';
  },
  fresh: ({ profile }) => (profile.additionalStamps = []),
  unregistered: (account, world) => {
    account.vehicles = unregisteredVehicles(world);
    // The base passages belong to the vehicles just replaced, and would point to vehicles that the
    // account no longer has.
    account.passages = [];
  },
  debt: (account, world) => {
    // The second vehicle alone gets the six passages; with fewer than two vehicles the slice is
    // empty and nothing is added.
    account.passages.push(...unpaidPassages(world, account.vehicles.slice(1, 2), 6));
  },
  empty: account => {
    const { profile, userName } = account;
    useUnifiedNumber(account);
    profile.additionalStamps?.push('RegistrationExceptionApplied');
    profile.trafficFiles = [];
    // Drops the records made so far, but keeps the edited profile, and the kind, which
    // emptyAccount does not set. It also brings a new switches object, so the two switches have to
    // be turned off after this line.
    Object.assign(account, emptyAccount(userName), { profile });
    Object.assign(account.switches, { announcements: false, popups: false });
  },
  sms: useUnifiedNumber,
  hostile: account => account.notifications.unshift(hostileNotification()),
  closed: account => (account.isClosed = true),
};

/** In place of an Emirates ID. Such people may have no Arabic name. */
function useUnifiedNumber({ profile }: Account): void {
  profile.fullNameArabic = '';
  // Profile id 42 gives 3333333342. The object is replaced as a whole, so nothing else that the
  // seeded userProfile held is kept.
  profile.userProfile = { identityNumber: String(profile.id).padStart(10, '3') };
}

/** A new account as it is at the start: every call makes records and ids of its own. */
export function createAccount(world: World, kind: AccountKind, userName: string): Account {
  const account: Account = { ...emptyAccount(userName), kind, profile: seedProfile(world, userName) };
  account.wallets = fewWallets(world);
  account.vehicles = fewVehicles(world, account.wallets);
  account.passages = paidPassages(world, account.vehicles);
  account.properties = properties();
  account.notifications = notifications(10);
  changes[kind]?.(account, world);
  // Read after the change, so that vehicles swapped or added by it get the number too. Without a
  // traffic file the number becomes undefined.
  const [file] = account.profile.trafficFiles;
  for (const own of account.vehicles.filter(({ isOwn }) => isOwn))
    own.trafficFileNumber = file?.trafficNumber;
  return account;
}

/** What a new customer has typed, or confirmed. */
interface NewCustomer {
  userName: string;
  lookupGenderCode: string;
  dateOfBirth: string;
  emirateId?: string | null;
  trafficFileSource?: string | null;
  trafficNumber?: string | null;
}

/** A newly registered customer: one wallet with a little money, and vehicles of which most wait. */
export function registeredAccount(world: World, person: Person, customer: NewCustomer): Account {
  const { userName, lookupGenderCode, dateOfBirth, emirateId, trafficFileSource, trafficNumber } = customer;
  const profile = seedProfile(world, userName);
  // A typed traffic number takes the place of all the person's files; when it is missing or empty,
  // those files are used.
  const files = trafficNumber
    ? [{ trafficNumber, lookupTrafficNumberEmirateCode: trafficFileSource ?? '' }]
    : person.trafficFiles.map(({ emirate, typed }) => ({
        trafficNumber: typed,
        lookupTrafficNumberEmirateCode: emirate,
      }));
  Object.assign(profile, {
    fullNameArabic: person.ar,
    fullNameEnglish: person.en,
    mobileNumber: person.mobiles[0],
    additionalMobileNumbers: person.mobiles.slice(1),
    registrationDate: new Date().toISOString(),
    trafficFiles: files,
    gender: text(
      nameOf(Lookups.Gender, lookupGenderCode, 'en'),
      nameOf(Lookups.Gender, lookupGenderCode, 'ar'),
    ),
    userProfile: { identityNumber: emirateId ?? '', dateOfBirth },
  });
  const wallets = fewWallets(world).slice(0, 1);
  const [first, ...others] = vehiclesOf(world, person, files[0]?.trafficNumber);
  const registered = {
    isRegistered: true,
    registrationDate: daysFromNow(-20),
    fyndoWalletToken: wallets[0].token,
  };
  // With two or more vehicles, the first is registered and tied to the only wallet, and the others
  // stay as they came. A single vehicle also stays as it came.
  const vehicles = others.length ? [{ ...first, ...registered }, ...others] : first ? [first] : [];
  return { ...emptyAccount(userName), kind: 'registered', profile, wallets, vehicles };
}

/**
 * Each call makes new arrays and a new switches object, so that a change to one account does not
 * show in another.
 */
const emptyAccount = (userName: string): Omit<Account, 'profile' | 'kind'> => ({
  userName,
  password,
  isClosed: false,
  isAdditionalDataDue: false,
  isEmailChangeDue: false,
  wallets: [],
  vehicles: [],
  formerVehicles: [],
  passages: [],
  fines: [],
  parkingFines: [],
  payments: [],
  tickets: [],
  cards: [],
  cardTickets: [],
  properties: [],
  permits: [],
  unpaidPermits: [],
  requests: [],
  cases: [],
  notifications: [],
  switches: { announcements: true, popups: true, freeParkingQuestions: 0, paidShowsAfterSeconds: 0 },
});

/** One of everything, so that each branch of each page can be seen. */
function seedEverything(account: Account, world: World): void {
  account.profile.profileImage = portrait;
  // No lookup item has this emirate's code.
  account.profile.trafficFiles.push({
    trafficNumber: `3${String(account.profile.id).padStart(9, '0')}`,
    lookupTrafficNumberEmirateCode: 'GULF_STATES',
  });
  const reference = () => newReference(world);
  account.wallets = manyWallets(world);
  account.vehicles = manyVehicles(world, account.wallets);
  account.formerVehicles = [vehicle(world, 'ABU_DHABI 4 11873', 'Saloon')];
  const own = account.vehicles.filter(({ isOwn }) => isOwn);
  const [, family, work] = account.wallets;
  // Own vehicles tied to the second or third wallet. manyWallets has to return at least three, or
  // reading a token here throws.
  const owing = own.filter(({ fyndoWalletToken }) =>
    [family.token, work.token].includes(fyndoWalletToken ?? ''),
  );
  const unregistered = own.filter(({ isRegistered }) => !isRegistered);
  account.passages = [
    ...unpaidPassages(world, owing, 14),
    ...unpaidPassages(world, unregistered, 3),
    ...paidPassages(world, own),
  ];
  // With six or more own vehicles, the sold one lands at index 6, where tollFines puts a fine paid
  // here, 400 reduced to 300. payments then counts it among the three fines paid together.
  const fined = [...own.slice(0, 6), ...account.formerVehicles, ...own.slice(6)];
  account.fines = tollFines(world, fined, 28, reference);
  account.parkingFines = parkingFines(world, own, 13);
  // Has to follow the fines: it reads the paid ones and rewrites the payment reference on up to
  // three of them.
  account.payments = payments(account, reference);
  account.tickets = tickets(world, account.vehicles);
  account.cards = cards(world, account.wallets);
  account.cardTickets = cardTickets(account.cards);
  account.permits = permits(world, account);
  account.requests = requests(world, own, account.fines);
  account.cases = cases(world);
  account.notifications = notifications(25);
}

function askForCode({ profile }: Account): void {
  profile.lookupSecondaryAuthenticationCode = 'SECONDARY_AUTHENTICATION_SMS';
}
