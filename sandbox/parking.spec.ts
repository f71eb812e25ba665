/*
 * Checks ticket sales, the registering of phones and the wall between customers by sending
 * requests to the sandbox as a signed-in customer. The tests look at the replies and also straight
 * into the account and world behind them, so they see what was really stored. A second customer is
 * signed in with the first one as a promise, which puts both into the same world.
 */
import { describe, expect, it } from 'vitest';
import { search, signedIn } from './client';

type Customer = Awaited<ReturnType<typeof signedIn>>;

/**
 * The period counts hours. The defaults buy one hour in the standard zone.
 */
const ticketFor = (vehicleId: number, parkingPeriod = 1, zone = 'STANDARD') => ({
  parkingPeriod,
  parkingZoneType: `PARKING_ZONE_TYPE_${zone}`,
  sectorCode: '',
  vehicleId,
});

const buy = ({ post }: Customer, body: object) => post('parkora/purchase-virtual-permit', body);

describe('a parking ticket', () => {
  it('that runs grows by the hours bought, and the wallet pays for them once', async () => {
    const customer = await signedIn('plain');
    const { tickets, wallets, vehicles, payments } = customer.account;
    const [running] = tickets;
    // Taken before the purchase, because the same account objects are read again afterwards to see
    // what changed.
    const { expiryTime, chargeableAmount } = running;
    const { balance } = wallets[0];
    const count = payments.length;

    const { data } = await buy(customer, ticketFor(vehicles[0].id, 3));

    expect(data.ticketNo).toBe(running.ticketNo);
    expect(Date.parse(data.expiryTime) - Date.parse(expiryTime)).toBe(3 * 60 * 60 * 1000);
    // Three hours cost 6, so 2 an hour. The ticket adds that to its earlier amount, while the
    // wallet pays the new 6 alone.
    expect(data.chargeableAmount).toBe(chargeableAmount + 6);
    expect(wallets[0].balance).toBe(balance - 6);
    expect(payments.length).toBe(count + 1);
  });

  it('is sold during free parking only after each question was answered with its own value', async () => {
    const customer = await signedIn('plain');
    const { vehicles, wallets, switches } = customer.account;
    const { balance } = wallets[0];
    // Two questions stand before the sale: the first and second tries get a question each, and the
    // third one buys.
    switches.freeParkingQuestions = 2;
    const body = ticketFor(vehicles[0].id, 24);

    const first = (await buy(customer, body)).data;
    // A made-up answer that claims both questions were asked must fail. Only the initiateResponse
    // of the reply before leads on.
    const forged = await buy(customer, { ...body, isConfirmed: true, initiateResponse: { asked: 2 } });
    const second = (
      await buy(customer, { ...body, isConfirmed: true, initiateResponse: first.initiateResponse })
    ).data;

    expect([first.isFreeParking, forged.isSuccess, second.isFreeParking]).toEqual([true, false, true]);
    expect(wallets[0].balance).toBe(balance);
    // Answering the second question completes the sale: 24 hours cost 15, not 24 times 2. Until
    // then the balance hasn't moved.
    await buy(customer, { ...body, isConfirmed: true, initiateResponse: second.initiateResponse });
    expect(wallets[0].balance).toBe(balance - 15);
  });
});

it('a phone gets the notifications of its newest user alone', async () => {
  const first = await signedIn('plain');
  const second = await signedIn('arabic', Promise.resolve(first));
  const save = ({ account, post }: Customer) =>
    post('add-device', { DeviceToken: 'phone', DeviceType: 123, UserName: account.userName });
  const forget = ({ account, post }: Customer, DeviceToken?: string) =>
    post('delete-device', { DeviceToken, UserName: account.userName });

  await save(first);
  await save(second);
  // The phone went over to the second user with the later save, so the first can't remove it any
  // more. The next call names no phone and must leave it too.
  await forget(first, 'phone');
  await forget(second);
  expect(first.world.devices).toEqual([{ token: 'phone', type: 123, account: second.account.userName }]);

  await forget(second, 'phone');
  expect(first.world.devices).toEqual([]);
});

it("refuses another customer's records", async () => {
  const owner = await signedIn('plain');
  const { vehicles, permits, cards, requests, wallets } = owner.account;
  // These calls carry the second customer's session, while the ids in them come from the owner's
  // account.
  const { get, post } = await signedIn('plain', Promise.resolve(owner));
  const permitNumber = permits[0].permitNum;

  const replies = await Promise.all([
    buy({ ...owner, post }, ticketFor(vehicles[0].id)),
    post(`parkora/get-last-parkora-transaction?VehicleId=${vehicles[0].id}`),
    get(`parkora/permit?permitNumber=${permitNumber}`),
    get(`parkora/permit/download?permitNumber=${permitNumber}`),
    post('parkora/permit/validate', { permitNumber }),
    post('parkora/permit/validate', { permitType: '3', vehicleId: vehicles[0].id }),
    get(`permits/get-permit-mobiles?permitNumber=${permitNumber}`),
    post('wallet-card/change-activation', { id: cards[0].id, isActive: false }),
    post('wallet-card/change-wallet-card', { cardId: cards[0].id, walletToken: wallets[1].token }),
    get(`tvrRequest/get-tvrRequest/${requests[0].id}/true`),
    get(`request/get-tvrRequest-history/${requests[0].id}`),
  ]);

  // Comparing the successful replies with an empty list makes a failure show which ones came
  // through. The search below is judged by its data instead, which must be null.
  expect(replies.filter(({ isSuccess }) => isSuccess)).toEqual([]);
  expect((await post('parkora/permits', search({ vehicleId: vehicles[0].id }))).data).toBeNull();
});
