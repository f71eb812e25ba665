/*
 * Each address gets the result segment appended before addressBefore reads it, and the expected
 * way back is the permit list, the renewal or the home page.
 */
import { addressBefore } from './permit-flow';

describe('the way back from the result of a permit', () => {
  const list = '/client/home/vehicles/7/all-permits';
  // The encoded slash keeps the permit number PK/1 within one path segment.
  const renewal = `${list}/renew-permit/permit-number/PK%2F1`;

  it.each([
    ['a change of vehicle', `${list}/edit-vehicle`, list],
    ['a change of address', `${list}/edit-address/property-type/permit-amendment`, list],
    ['a new address for a renewal', `${renewal}/property-type`, renewal],
    ['its documents', `${renewal}/property-type/permit-amendment`, renewal],
    ['a renewal', renewal, list],
    [
      'a new permit',
      `${list}/issue-parking-permit/permit-type/property-type/permit-details/review-permit-details`,
      '/client/home',
    ],
  ])('%s', (_, page, before) => expect(addressBefore(`${page}/parkora-payment-status`)).toBe(before));
});
