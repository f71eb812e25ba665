import type { Profile } from '@app/models/profile.model';
import type { Family } from '../api';
import type { Account } from '../state';
import type { Text } from '../texts';

const reflected = 'VehicleRegistrationReflectionCheck';

export const profile: Family = api => {
  api.get('profile', ({ account, say }) => shown(account, say));

  api.get('reflect-vehicles-registration', ({ account }) => {
    const stamps = (account.profile.additionalStamps ??= []);
    if (!stamps.includes(reflected)) stamps.push(reflected);
  });
};

const shown = ({ profile }: Account, say: (text: Text) => string): Profile => ({
  ...profile,
  gender: say(profile.gender),
  nationality: say(profile.nationality),
});
