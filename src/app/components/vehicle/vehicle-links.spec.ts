import { vehicleAddress, type VehicleLink } from './vehicle-links';

describe('what opens for a vehicle', () => {
  const dashboard = '/client/home';
  const list = '/client/vehicles';
  const details = '/client/home/vehicles/7/details';

  it.each<[VehicleLink, string, string]>([
    ['transactions', dashboard, '/client/home/vehicles/7/transactions'],
    ['transactions', list, '/client/vehicles/7/transactions'],
    ['transactions', details, `${details}/transactions`],
    ['payments', details, `${details}/payments`],
    ['details', dashboard, '/client/home/vehicles/7/details'],
    ['details', `${list}?tab=2`, '/client/vehicles/7/details'],
    // The wallet change has the id behind it, and none at all where the address names it already.
    ['wallet', dashboard, '/client/home/vehicles/assign-wallet/7'],
    ['wallet', list, '/client/vehicles/assign-wallet/7'],
    ['wallet', details, `${details}/assign-wallet`],
    ['residentialPermit', dashboard, '/client/home/vehicles/7/issue-parking-permit/permit-type'],
    ['limitedTermPermit', list, '/client/vehicles/7/issue-limited-term-permit/permit-details'],
    ['permits', details, `${details}/all-permits`],
    ['parking', dashboard, '/client/home/vehicles/7/pay-ticket-details'],
  ])('%s from %s', (link, from, to) => expect(vehicleAddress(link, { id: 7 }, from)).toBe(to));
});
