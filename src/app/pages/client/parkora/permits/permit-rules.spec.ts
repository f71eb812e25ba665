import type { Permit } from '@app/models/permit.model';
import { permitActions, permitState } from './permit-rules';

const permit = (fields: Partial<Permit>): Permit =>
  ({ permitType: 'Apartment', permitStatus: 'Issued', eligibleForRenewal: false, ...fields }) as Permit;

it.each<[string, boolean, string?]>([
  ['Issued', true, 'yellow permits.aboutToExpiry, to renew'],
  ['Issued', false, 'neutral permits.Issued'],
  ['ExpiredInPVTGracePeriod', false, 'red permits.permitExpired, to renew'],
  ['ExpiredInRenewalPeriod', true, 'red permits.permitExpired, to renew'],
  ['InProcess', false, 'neutral permits.InProcess'],
  ['InProcess', true, undefined],
])('%s, renewable %s: the card tells %s', (permitStatus, eligibleForRenewal, expected) => {
  const state = permitState(permit({ permitStatus, eligibleForRenewal }));
  expect(state && `${state.look} ${state.text}${state.isRenewable ? ', to renew' : ''}`).toBe(expected);
});

it.each<[Partial<Permit>, string[]]>([
  [{}, ['edit-vehicle']],
  [{ lezanaNum: 'TC-1' }, ['edit-vehicle', 'edit-address']],
  [{ permitType: 'Villa', permitStatus: 'ExpiredInRenewalPeriod' }, ['edit-vehicle', 'villa-visitors']],
  [{ permitSubStatus: 'More Info. Required' }, ['edit-vehicle', 'upload-files']],
  [{ permitSubStatus: 'More Info Required' }, ['edit-vehicle']],
  [{ permitType: 'AllSectorPermits', lezanaNum: 'TC-1' }, ['edit-vehicle']],
  [{ permitType: 'AllSectorPermits', permitStatus: 'InProcess' }, []],
])('with %j one can download it and %j', (fields, expected) => {
  expect(permitActions(permit(fields)).map(({ action }) => action)).toEqual(['download', ...expected]);
});
