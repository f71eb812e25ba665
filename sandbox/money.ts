import { randomBytes } from 'node:crypto';
import { Refusal } from './refusal';
import type { Account, StoredPayment, StoredWallet } from './state';
import { text, type Text } from './texts';
import type { World } from './world';

/** Dirhams and fils, without the dust of binary fractions. */
export const round = (amount: number): number => Math.round(amount * 100) / 100;

export const sum = (amounts: number[]): number => round(amounts.reduce((total, amount) => total + amount, 0));

/** References hold characters that addresses like to change. */
export const newReference = (world: World): string =>
  `WL${world.nextId()}+${randomBytes(6).toString('hex')}==`;

/** An active wallet of the account. */
export function activeWallet(account: Account, token: string | null | undefined): StoredWallet {
  const wallet = account.wallets.find(other => other.token === token);
  if (!wallet)
    throw new Refusal(text('The wallet was not found.', 'لم يتم العثور على المحفظة.'), 'WALLET_NOT_FOUND');
  if (!wallet.isActive)
    throw new Refusal(text('The wallet is disabled.', 'المحفظة غير مفعلة.'), 'WALLET_DISABLED');
  return wallet;
}

export const defaultWallet = (account: Account): StoredWallet | undefined =>
  account.wallets.find(wallet => wallet.defaultAccount);

export interface Purchase {
  /** An item of the lookup "FINANCIAL_TRANSACTION_TYPE". */
  type: string;
  amount: number;
  service: 'WAYL' | 'PARKORA';
  fineIds?: number[];
  vehicleIds?: number[];
}

const isTopUp = ({ type }: Purchase): boolean => type.endsWith('WALLET_TOP_UP');

/** Takes the money from a wallet and writes the one entry of the history. Answers the reference. */
export function payByWallet(
  world: World,
  account: Account,
  token: string | null,
  purchase: Purchase,
): string {
  const wallet = activeWallet(account, token);
  if (wallet.balance < purchase.amount) {
    throw new Refusal(
      text('The balance of the wallet is not enough.', 'رصيد المحفظة غير كافٍ.'),
      'INSUFFICIENT_BALANCE',
    );
  }
  const reference = newReference(world);
  wallet.balance = round(wallet.balance - purchase.amount);
  recordPayment(account, purchase, { reference, method: 'WALLET', walletToken: wallet.token });
  return reference;
}

function recordPayment(
  account: Account,
  purchase: Purchase,
  by: { reference: string; method: 'WALLET' | 'CARD' | 'PREPAID'; walletToken?: string },
): void {
  const entry: StoredPayment = {
    amount: purchase.amount,
    transactionDate: new Date().toISOString(),
    financialTransactionTypeLookupCode: purchase.type,
    financialTransactionCategoryLookupCode: isTopUp(purchase) ? 'CREDIT' : 'DEBIT',
    paymentMethodLookupCode: by.method,
    paymentStatusLookupCode: 'PAYMENT_STATUS_SUCCESS',
    fyndoTransactionRef: by.reference,
    lookupApplicationCode: purchase.service,
    bankAccountToken: by.walletToken ?? null,
    fineIds: purchase.fineIds ?? null,
    vehicleIds: purchase.vehicleIds ?? null,
  };
  account.payments.unshift(entry);
}

/** A card payment that waits on the gateway's page. */
export interface Checkout {
  id: string;
  account: Account;
  title: Text;
  purchase: Purchase;
  /** What is paid, such as "fine 17": a newer checkout for the same thing voids this one. */
  subjects: string[];
  resultAddress: string;
  state: 'open' | 'paid' | 'refused' | 'void';
  reference?: string;
  txnRef?: string;
  walletToken?: string;
  permitNumber?: string;
  /** Paid, but what it paid for doesn't show as paid yet. */
  isBeingBooked?: boolean;
  /** Does what was paid for. */
  settle: (reference: string) => void;
}

type NewCheckout = Omit<
  Checkout,
  'id' | 'state' | 'resultAddress' | 'reference' | 'txnRef' | 'isBeingBooked'
>;

/** Nothing is paid yet. Answers what every card checkout answers. */
export function openCheckout(world: World, origin: string, checkout: NewCheckout): { postURL?: string } {
  if (!isTopUp(checkout.purchase)) refuseWhileBooking(world, checkout.account, checkout.subjects);
  voidCheckouts(world, checkout.account, checkout.subjects);
  const id = randomBytes(9).toString('base64url');
  world.checkouts.push({ ...checkout, id, state: 'open', resultAddress: `${origin}${resultPath}` });
  return world.settings.answersWithoutPostUrl ? {} : { postURL: `${origin}/gateway/${id}` };
}

export const resultPath = '/TvrWeb/payment-result';

/** Whatever is paid in another way can't be paid on an open gateway page any more. */
export function voidCheckouts(world: World, account: Account, subjects: string[]): void {
  for (const checkout of checkoutsFor(world, account, subjects)) {
    if (checkout.state === 'open') checkout.state = 'void';
  }
}

/** What a card has paid for can't be paid again in the time until it shows as paid. */
export function refuseWhileBooking(world: World, account: Account, subjects: string[]): void {
  if (!checkoutsFor(world, account, subjects).some(({ isBeingBooked }) => isBeingBooked)) return;
  throw new Refusal(text('This has been paid already.', 'تم الدفع بالفعل.'), 'PAID_ALREADY');
}

const checkoutsFor = (world: World, account: Account, subjects: string[]): Checkout[] =>
  world.checkouts.filter(
    checkout => checkout.account === account && checkout.subjects.some(subject => subjects.includes(subject)),
  );

/** Settles once, in one step. Later calls change nothing. */
export function payCheckout(world: World, checkout: Checkout): void {
  if (checkout.state !== 'open') return;
  const reference = newReference(world);
  Object.assign(checkout, { state: 'paid', reference, txnRef: newReference(world), isBeingBooked: true });
  const { account, purchase, walletToken } = checkout;
  const seconds = Math.max(world.settings.paidShowsAfterSeconds, account.switches.paidShowsAfterSeconds);
  world.later(seconds, () => {
    recordPayment(account, purchase, { reference, method: 'CARD', walletToken });
    checkout.settle(reference);
    checkout.isBeingBooked = false;
  });
}

/** The app names the address that the gateway must return to; any other one could be a stranger's. */
export function refuseForeignAddress(address: string, origin: string): void {
  if (address === `${origin}${resultPath}`) return;
  throw new Refusal(
    text('The return address is not allowed.', 'عنوان الرجوع غير مسموح به.'),
    'WRONG_ADDRESS',
  );
}

export function topUpCheckout(
  world: World,
  origin: string,
  account: Account,
  wallet: StoredWallet,
  amount: number,
  type: 'WALLET_TOP_UP' | 'EXTERNAL_WALLET_TOP_UP',
): { postURL?: string } {
  if (amount < 50 || amount > 10_000) {
    throw new Refusal(
      text('The amount must be between 50 and 10000.', 'يجب أن يكون المبلغ بين 50 و10000.'),
      'WRONG_AMOUNT',
    );
  }
  return openCheckout(world, origin, {
    account,
    title: text('Wallet top-up', 'تعبئة المحفظة'),
    purchase: { type, amount, service: 'WAYL' },
    subjects: [`top-up ${wallet.token}`],
    walletToken: wallet.token,
    settle: () => {
      wallet.balance = round(wallet.balance + amount);
      world.later(world.settings.debtsPaidAfterSeconds, () => payDebts(account, wallet));
    },
  });
}

/** The oldest passages first, as far as the money goes. */
function payDebts(account: Account, wallet: StoredWallet): void {
  const owed = account.passages
    .filter(passage => !passage.isPaid && passage.walletToken === wallet.token)
    .sort((one, other) => one.transactionDate.localeCompare(other.transactionDate));
  for (const passage of owed) {
    if (wallet.balance < passage.fees) return;
    wallet.balance = round(wallet.balance - passage.fees);
    passage.isPaid = true;
  }
}
