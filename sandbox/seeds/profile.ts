/*
 * Builds the stored profile of a sandbox account around one fresh id from the world. The phone,
 * traffic file and identity numbers are padded from that id, so accounts can be told apart by
 * them.
 */
import type { StoredProfile } from '../state';
import { text } from '../texts';
import type { World } from '../world';
import { daysFromNow } from './dates';

export function seedProfile(world: World, userName: string): StoredProfile {
  const id = world.nextId();
  // Pads the id with zeros but does not shorten it: id 1001 gives "0001001" for 7 and "1001" for
  // 4. The additional numbers also cut with `slice(-4)`, which keeps their length once ids reach
  // five digits.
  const digits = (count: number) => String(id).padStart(count, '0');
  return {
    id,
    email: userName,
    mobileNumber: `0097150${digits(7)}`,
    // Each in the form in which it was given. Masked, only their ends tell the numbers apart.
    additionalMobileNumbers: [`056-${digits(4).slice(-4)}217`, `55${digits(4).slice(-4)}864`],
    fullNameArabic: 'سالم راشد المنصوري',
    fullNameEnglish: 'Salem Rashid Al Mansoori',
    gender: text('Male', 'ذكر'),
    nationality: text('United Arab Emirates', 'الإمارات العربية المتحدة'),
    registrationDate: daysFromNow(-400),
    preferredLanguageCode: null,
    lookupSecondaryAuthenticationCode: 'SECONDARY_AUTHENTICATION_NONE',
    profileImage: null,
    additionalStamps: ['VehicleRegistrationReflectionCheck'],
    trafficFiles: [
      { trafficNumber: `1${digits(7)}`, lookupTrafficNumberEmirateCode: 'DUBAI' },
      { trafficNumber: `2${digits(9)}`, lookupTrafficNumberEmirateCode: 'ABU_DHABI' },
    ],
    userProfile: {
      identityNumber: `7841985${digits(8)}`,
      dateOfBirth: '1985-04-12T00:00:00Z',
      emiratesIdExpirationDate: daysFromNow(500),
    },
  };
}
