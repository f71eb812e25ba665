/*
 * Follows parking permits through application, payment, amendment and renewal, by requests to the
 * sandbox. The tests pick their permits and vehicles from the signed-in account by a trait, such
 * as open fines or an inactive contract, so they depend on the account having such records.
 * Results are checked both in the replies and in the account itself.
 */
import { expect, it } from 'vitest';
import { search, signedIn } from './client';
import { finesOf } from './permits';

type Customer = Awaited<ReturnType<typeof signedIn>>;

const redirectSubURL = 'http://localhost/TvrWeb/payment-result';

/**
 * The bill number names the property, and the dates are written month first. The start serves as
 * the issue date too.
 */
const application = (
  vehicleId: number,
  bill: string,
  dates: [start: string, months: number, end: string],
) => ({
  contact: {
    cutAddress: {
      lezanaNumber: null,
      utilityBillNumber: bill,
      cpmsPermits: {
        issuedDate: dates[0],
        permitStartDate: dates[0],
        permitExpiryDate: dates[2],
        permitType: 'Apartment',
        ruleId: 0,
        // The back end works out its own.
        permitCharges: '1',
        permitDuration: String(dates[1]),
      },
    },
  },
  extraData: { permitHolderType: 'Owner', vehicleId },
  attachments: [],
});

/**
 * Plays the customer on the payment page. Only the path of the URL is used, since inject calls the
 * server without a network. The result is the address to which the customer is sent back.
 */
const pay = async ({ server }: Customer, postURL: string) =>
  (await server.inject({ method: 'POST', url: `${new URL(postURL).pathname}/pay` })).headers.location;

it('a new permit is issued once it is paid, with the fines of its vehicle', async () => {
  const customer = await signedIn('plain');
  const { account, post } = customer;
  const vehicle = account.vehicles.find(({ id }) => finesOf(account, id).length > 0)!;
  // Summed before the payment, because `finesOf` leaves out paid fines and would give nothing
  // afterwards.
  const fines = finesOf(account, vehicle.id).reduce((sum, fine) => sum + Number(fine.pvtAmountPayable), 0);
  // Old permits would make `hasPermits` true before anything is paid.
  account.permits = [];
  const body = application(vehicle.id, '1010101', ['02/01/2027', 3, '04/30/2027']);

  const { permitNumber, tempId } = (await post('parkora/permit', body)).data;
  const checkout = () => post('parkora/permit/payment-checkout', { permitNumber, tempId, redirectSubURL });
  // Checkout runs twice on purpose: one that was begun but not paid must not block the next.
  await checkout();
  const { postURL } = (await checkout()).data;
  const listed = async () => (await post('search-vehicles', search({ id: vehicle.id }))).data.items[0];
  expect((await listed()).hasPermits).toBe(false);

  expect(await pay(customer, postURL)).toContain(`permitNum=${permitNumber}`);
  expect((await listed()).hasPermits).toBe(true);
  // An apartment costs 200 for three months, and the open fines come on top.
  expect(account.payments[0].amount).toBeCloseTo(200 + fines);
  expect(finesOf(account, vehicle.id)).toEqual([]);
  expect((await checkout()).isSuccess).toBe(false);
});

// The last day is the one before the same date some months on. 01/31 plus one month is 02/31,
// which runs on to 03/03, so the permit ends on 03/02. From 03/15/2027, twelve months end on
// 03/14/2028, so 03/15 is refused.
it.each<[string, [string, number, string], boolean]>([
  ['a short month runs on into the next one', ['01/31/2027', 1, '03/02/2027'], true],
  ['a leap day', ['02/29/2028', 12, '02/28/2029'], true],
  ['a day too many', ['03/15/2027', 12, '03/15/2028'], false],
])('checks the dates of a permit: %s', async (_, dates, fits) => {
  const { account, post } = await signedIn('plain');
  const reply = await post('parkora/permit', application(account.vehicles[0].id, '1010101', dates));
  expect(reply.isSuccess).toBe(fits);
});

it('a permit with an inactive contract is renewed after its address was changed', async () => {
  const { account, post } = await signedIn('plain');
  const { permitNum: permitNumber } = account.permits.find(({ isContractInactive }) => isContractInactive)!;
  const fees = () => post('parkora/permit/validate', { permitNumber });
  expect((await fees()).errors?.[0].code).toBe('RENEW_LEZANA_INVALID_OR_INACTIVE');

  await post('parkora/permit/ammend', {
    permitNumber,
    approvalType: 'Address Amendment',
    residentialContractType: '2',
    residentialPropertyType: '1',
    lezanaNumber: 'TC-20202',
    utilityBillNumber: '2020102',
    attachments: [],
  });

  // One charge for each period on offer: 1, 3, 6 and 12 months.
  expect((await fees()).data.permitCharges).toHaveLength(4);
});

it('renews without payment only what costs nothing, and once', async () => {
  const { account, post } = await signedIn('plain');
  // The bill number picks the permit. Twelve months cost something for the first bill below and
  // nothing for the second, which may be renewed just once.
  const renew = (bill: string) => {
    const { permitNum } = account.permits.find(({ utilityBillNo }) => utilityBillNo === bill)!;
    return post('parkora/permit/renew', { permitNumber: permitNum, permitPeriod: 12 });
  };
  expect((await renew('2020303')).isSuccess).toBe(false);
  expect((await renew('1010202')).isSuccess).toBe(true);
  expect((await renew('1010202')).isSuccess).toBe(false);
});
