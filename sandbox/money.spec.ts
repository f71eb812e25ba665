/*
 * Checks that the sandbox's money stays consistent when fines, top-ups and registrations are paid
 * by wallet or by card. A test signs in as a kind of customer, pays through the routes and
 * compares the figures, for fines often with two snapshots from sums. A card payment takes two
 * steps: a checkout answers a postURL, then press pushes a button of that gateway page. Some tests
 * also read or set the account's live records directly.
 */
import type { WalletUnpaidDetails } from '@app/models/transaction.model';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { search, signedIn } from './client';

type Customer = Awaited<ReturnType<typeof signedIn>>;

/** What the pages show of the money: all of it must move together. */
async function sums({ get, post }: Customer, vehicleId: number) {
  const wallets = (await get('wallets')).data as { balance: number }[];
  // The end date lies far ahead so that a payment made during the test is still in range. The
  // history must not be empty, as its first item is read below.
  const history = (await post('search-financial-transactions', search({ dateTo: '2099-01-01' }))).data;
  return {
    unpaidFines: (await get('fines/total?isPaid=false')).data,
    paidFines: (await get('fines/total?isPaid=true')).data,
    ofVehicle: (await post('vehicle-statistics', search({ vehicleId }))).data.totalPaidFines,
    wallets: wallets.reduce((total, { balance }) => total + balance, 0),
    payments: history.totalCount,
    lastPayment: history.items[0].amount,
  };
}

/** Less is due than its amount. */
const unpaidFine = async ({ post }: Customer) =>
  (await post('search-fines', search({ searchIsPaid: false }))).data.items.find(
    (fine: { amount: number; amountAfterDiscount: number | null }) =>
      fine.amountAfterDiscount && fine.amountAfterDiscount < fine.amount,
  );

/**
 * The injected request needs no host, so just the path of postURL is kept: /gateway/abc with the
 * button "pay" becomes a POST to /gateway/abc/pay. Answers the address of the redirect.
 */
const press = async ({ server }: Customer, postURL: string, button: string) =>
  (await server.inject({ method: 'POST', url: `${new URL(postURL).pathname}/${button}` })).headers.location;

describe('a fine', () => {
  it('paid by wallet is paid everywhere, by the same amount', async () => {
    const customer = await signedIn('plain');
    const fine = await unpaidFine(customer);
    const before = await sums(customer, fine.vehicle.id);
    const { token } = customer.account.wallets[0];
    const body = { fineIds: [fine.id], VehicleIds: null, walletToken: token };

    const reply = await customer.post('pay-fine-by-wallet', body);

    // All six figures are compared without tolerance. With an amount of 600 and 300 after
    // discount, the unpaid total and the wallets must both fall by 300, and the history gains one
    // entry of 300.
    expect(await sums(customer, fine.vehicle.id)).toEqual({
      unpaidFines: before.unpaidFines - fine.amountAfterDiscount,
      paidFines: before.paidFines + fine.amountAfterDiscount,
      ofVehicle: before.ofVehicle + fine.amountAfterDiscount,
      wallets: before.wallets - fine.amountAfterDiscount,
      payments: before.payments + 1,
      lastPayment: fine.amountAfterDiscount,
    });
    const paid = (await customer.get(`fine-by-id?id=${fine.id}`)).data;
    expect(paid.paymentReferenceNumber).toBe(reply.data);
    expect((await customer.post('pay-fine-by-wallet', body)).isSuccess).toBe(false);
  });

  it('is charged to the card once, however often the page is used', async () => {
    const customer = await signedIn('plain');
    const fine = await unpaidFine(customer);
    const before = await sums(customer, fine.vehicle.id);
    // Both checkouts name the same fine, so opening the second one voids this one.
    const abandoned = (await customer.post('fines-payment-checkout', { fineIds: [fine.id] })).data.postURL;
    const { postURL } = (await customer.post('fines-payment-checkout', { fineIds: [fine.id] })).data;

    const result = await press(customer, postURL, 'pay');
    // payCheckout acts on an open checkout and on no other: this one is paid by now and the
    // abandoned one is void, so neither press may add a payment.
    await press(customer, postURL, 'pay');
    await press(customer, abandoned, 'pay');

    // The plus sign and the closing equals signs of the reference must stand unescaped in the
    // address.
    expect(result).toMatch(/\/TvrWeb\/payment-result\?paymentCode=1&paymentReferenceNumber=.+\+.+==&txnRef=/);
    const after = await sums(customer, fine.vehicle.id);
    expect(after.payments).toBe(before.payments + 1);
    expect(after.unpaidFines).toBe(before.unpaidFines - fine.amountAfterDiscount);
  });

  it('is not charged again while a payment by card is being booked', async () => {
    const customer = await signedIn('plain');
    const { account, world, post } = customer;
    // Holds the booking back for a minute, longer than the test should run, so that the fine is
    // paid at the gateway but doesn't show as paid yet.
    world.settings.paidShowsAfterSeconds = 60;
    const fine = await unpaidFine(customer);
    const { postURL } = (await post('fines-payment-checkout', { fineIds: [fine.id] })).data;
    await press(customer, postURL, 'stay');

    const byCard = await post('fines-payment-checkout', { fineIds: [fine.id] });
    const walletToken = account.wallets[0].token;
    const byWallet = await post('pay-fine-by-wallet', { fineIds: [fine.id], walletToken });

    expect([byCard.errors?.[0].code, byWallet.errors?.[0].code]).toEqual(['PAID_ALREADY', 'PAID_ALREADY']);
  });

  it.each([
    ['refuse', 'paymentCode=2'],
    ['unknown-code', 'paymentCode=7'],
    ['no-code', 'payment-result'],
  ])('stays unpaid after "%s"', async (button, ending) => {
    const customer = await signedIn('plain');
    const fine = await unpaidFine(customer);
    const { postURL } = (await customer.post('fines-payment-checkout', { fineIds: [fine.id] })).data;

    expect(await press(customer, postURL, button)).toMatch(new RegExp(`${ending}$`));
    await press(customer, postURL, 'pay');

    expect((await customer.get(`fine-by-id?id=${fine.id}`)).data.isPaid).toBe(false);
  });
});

describe('a top-up', () => {
  // Just the two timer functions are faked, so that the wait for the debts can be skipped while
  // dates and promises work as usual.
  beforeEach(() => void vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] }));
  afterEach(() => void vi.useRealTimers());

  it('pays a little later what the wallet owes', async () => {
    const customer = await signedIn('debt');
    const owing = (await customer.get('wallets-unpaid-details')).data.find(
      ({ unpaidBalance }: WalletUnpaidDetails) => unpaidBalance > 0,
    );
    const wallet = customer.account.wallets.find(({ code }) => code === owing.code)!;
    const { balance } = wallet;
    const { postURL } = (await customer.post('top-up', { walletToken: wallet.token, amount: 100 })).data;

    await press(customer, postURL, 'stay');
    expect(wallet.balance).toBe(balance + 100);

    vi.advanceTimersByTime(5000);
    // Debts are paid as far as the money goes, so the balance plus 100 must cover them all. From
    // 10 with 30 owed, the wallet goes to 110 and then to 80.
    expect(wallet.balance).toBe(balance + 100 - owing.unpaidBalance);
    expect((await customer.get('unpaid-transactions/total')).data).toBe(0);
  });
});

describe('a registration by card', () => {
  // The numbers are the balance before, the charge to the card and what the wallet gains. One fils
  // below 50 the card pays 50 more, which goes into the wallet: 49.99 becomes 99.99.
  it.each([
    ['enough in the default wallet', 50, 50, 0],
    ['too little in the default wallet', 49.99, 100, 50],
  ])('with %s', async (_, balance, charged, added) => {
    const customer = await signedIn('unregistered');
    const [wallet] = customer.account.wallets;
    wallet.balance = balance;
    const vehicle = customer.account.vehicles[0];
    const { postURL } = (await customer.post('vehicles-registration-checkout', { VehicleIds: [vehicle.id] }))
      .data;

    await press(customer, postURL, 'pay');

    expect(vehicle.isRegistered).toBe(true);
    expect(customer.account.payments[0].amount).toBe(charged);
    expect(wallet.balance).toBeCloseTo(balance + added);
  });
});
