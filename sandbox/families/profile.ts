/*
 * Lets a customer read and change their own profile, from language, picture and password to mobile
 * numbers, traffic files and closing the account. Handlers change the account object in place and
 * throw a Refusal when a rule is not met, with the checks placed before the change. Adding a
 * mobile number or a traffic file takes two calls: the first has world.codes send a code under a
 * purpose, the second presents that code under the same purpose and works on what was stored with
 * it.
 */
import { Lookups } from '@app/enum/lookups.enum';
import type { Profile } from '@app/models/profile.model';
import type { TrafficNumberVerification } from '@app/models/traffic-number.model';
import { z } from 'zod';
import { BareReply, type Family } from '../api';
import { tables } from '../lookups';
import { sum } from '../money';
import { goodPassword, isConfirmed } from '../passwords';
import { people, requestedTrafficFile, type Person } from '../people';
import { international } from '../phone-numbers';
import { Refusal } from '../refusal';
import { daysFromNow } from '../seeds/dates';
import { vehiclesOf } from '../seeds/vehicles';
import type { Account } from '../state';
import { text, type Text } from '../texts';

const reflected = 'VehicleRegistrationReflectionCheck';
const mobileNumber = z.string().min(1);

/** The customer's profile and settings, up to closing the account. */
export const profile: Family = api => {
  api.get('profile', ({ account, say }) => shown(account, say));

  api.get('reflect-vehicles-registration', ({ account }) => {
    // A profile may have no stamp list yet; ??= stores the new array on the profile itself, so the
    // push reaches the account. The includes test makes the call repeatable: a second one leaves
    // the list as it is.
    const stamps = (account.profile.additionalStamps ??= []);
    if (!stamps.includes(reflected)) stamps.push(reflected);
  });

  api.post('sync-profile', ({ account, say }) => {
    // Counted from today, 730 days ahead, so a later sync moves the date on again.
    account.profile.userProfile.emiratesIdExpirationDate = daysFromNow(2 * 365);
    return shown(account, say);
  });

  // The accepted authentication codes are read from the lookup table, so a row added there is
  // accepted here without a change. Both fields are required, hence a call replaces both settings
  // together.
  api.post(
    'update-profile',
    z.object({
      languageCode: z.enum(['ar', 'en', 'it', 'fr', 'zh', 'ru', 'es', 'tl', 'ur']),
      lookupSecondaryAuthenticationCode: z.enum(
        tables[Lookups.SecondaryAuthentication].map(({ code }) => code),
      ),
    }),
    ({ account, body }) => {
      account.profile.preferredLanguageCode = body.languageCode;
      account.profile.lookupSecondaryAuthenticationCode = body.lookupSecondaryAuthenticationCode;
    },
  );

  api.post('upload-profile-image', async ({ account, raw }) => {
    const file = await raw.file();
    // An upload without a file leaves file undefined, which the first test refuses too, so the
    // second can read mimetype directly.
    if (file?.fieldname !== 'image' || !file.mimetype.startsWith('image/')) {
      throw new Refusal(text('Please choose a picture.', 'يرجى اختيار صورة.'), 'NO_PICTURE');
    }
    account.profile.profileImage = (await file.toBuffer()).toString('base64');
    // It comes from another service, whose success is its status.
    return new BareReply('OK');
  });

  // Mobile numbers

  api.post('delete-mobile-number', z.object({ mobileNumber }), ({ account, body }) => {
    const numbers = account.profile.additionalMobileNumbers;
    // The number must be spelled exactly as it is listed. The test for -1 matters, because
    // splice(-1, 1) would remove the last number in the list.
    const at = numbers.indexOf(body.mobileNumber);
    if (at < 0) throw unknownNumber();
    numbers.splice(at, 1);
  });

  api.post(
    'update-primary-mobile-number',
    z.object({ mobileNumber, ownerId: z.union([z.number(), z.string()]) }),
    ({ account, body }) => {
      const { profile } = account;
      // This is the account's own array, not a copy, so the swap at the end changes the profile. A
      // listed 050-1234567 becomes 0097150-1234567 and then 00971501234567, which is the form the
      // body has to bring.
      const numbers = profile.additionalMobileNumbers;
      // As it is listed, but for a hyphen and the country's code in place of a zero.
      const at = numbers.findIndex(
        number => number.replace(/^05/, '009715').replace('-', '') === body.mobileNumber,
      );
      // The owner's id may arrive as a number or as text, so both sides are compared as text.
      if (String(body.ownerId) !== String(profile.id) || at < 0) throw unknownNumber();
      // The right side is read in full before anything is assigned, so the old primary number
      // takes the place of the promoted one and the list keeps its length. The promoted number is
      // stored in international form, the old one just as it stood.
      [profile.mobileNumber, numbers[at]] = [international(numbers[at]), profile.mobileNumber];
    },
  );

  api.post('new-mobile-number-send-otp', z.object({ mobileNumber }), ({ world, account, body }) => {
    // Both sides of the comparison go through international, so one number in two spellings counts
    // as a duplicate. The code is sent to, and stored with, the converted number.
    const number = international(body.mobileNumber);
    const { profile } = account;
    if ([profile.mobileNumber, ...profile.additionalMobileNumbers].map(international).includes(number)) {
      throw new Refusal(text('You have this number already.', 'هذا الرقم مسجل لديك.'), 'NUMBER_IN_USE');
    }
    return world.codes.send({ purpose: 'new mobile', subject: account.userName, sentTo: number });
  });

  api.post(
    'new-mobile-number-add',
    z.object({ identityIndicator: z.string().min(1), otpValue: z.string().min(1), mobileNumber }),
    ({ world, account, body }) => {
      const which = { purpose: 'new mobile', indicator: body.identityIndicator };
      const { sentTo } = world.codes.use(which, body.otpValue);
      // sentTo is the converted number from the sending step, so the body must repeat it in that
      // form and not as the customer first typed it. What is added is the number that received the
      // code.
      if (sentTo !== body.mobileNumber) throw unknownNumber();
      account.profile.additionalMobileNumbers.push(sentTo);
    },
  );

  api.post(
    'update-password',
    z
      .object({ currentPassword: z.string(), newPassword: goodPassword(), confirmPassword: z.string() })
      .refine(isConfirmed, 'the two new passwords differ'),
    ({ account, body }) => {
      // The current password is checked first, so the hint that the new one equals the old is
      // given only to someone who knows the old one.
      if (body.currentPassword !== account.password) {
        throw new Refusal(text('The current password is not correct.', 'كلمة المرور الحالية غير صحيحة.'));
      }
      if (body.newPassword === account.password) {
        throw new Refusal(text('Please choose another password.', 'يرجى اختيار كلمة مرور أخرى.'));
      }
      account.password = body.newPassword;
    },
  );

  // Another traffic file, with its vehicles

  api.post(
    'add-traffic-profile/send-otp',
    z.object({ trafficFileSource: z.string().min(1), trafficCode: z.string().min(1) }),
    ({ world, account, body }): TrafficNumberVerification => {
      if (body.trafficCode === requestedTrafficFile) {
        throw new Refusal(
          text('A request for this traffic file exists already.', 'يوجد طلب لهذا الملف المروري.'),
          'TRAFFIC_NUMBER_REQUEST_ADDED',
        );
      }
      if (account.profile.trafficFiles.some(({ trafficNumber }) => trafficNumber === body.trafficCode)) {
        throw new Refusal(text('You have this traffic file already.', 'هذا الملف المروري مسجل لديك.'));
      }
      // Emirate and typed number must match on the same file, not on two files of one person. The
      // same test first finds the holder and later picks the file for the answer.
      const isAsked = ({ emirate, typed }: Person['trafficFiles'][number]) =>
        emirate === body.trafficFileSource && typed === body.trafficCode;
      const holder = people.find(({ trafficFiles }) => trafficFiles.some(isAsked));
      if (!holder) {
        throw new Refusal(text('The traffic file was not found.', 'لم يتم العثور على الملف المروري.'));
      }
      // The holder is stored with the offered mobiles, and verify-otp takes the person from there.
      // The mobiles offered are those of the file's holder, not those of the signed-in customer.
      const about = { holder, file: body };
      const mobiles = world.codes.offer(
        { purpose: 'traffic file', subject: account.userName, about },
        holder.mobiles,
      );
      // The code goes to the first mobile at once, and the check names that mobile.
      if (mobiles.length) {
        world.codes.sendToMobile('traffic file', mobiles[0].identityIndicator, { keepsIndicator: true });
      }
      // The search goes by the number as typed, but the answer gives the trafficCode of that same
      // file, which can differ from it. A holder without mobiles yields an empty list, and no code
      // is sent.
      return { mobiles, trafficCode: holder.trafficFiles.find(isAsked)?.trafficCode ?? '' };
    },
  );

  api.post(
    'add-traffic-profile/verify-otp',
    z.object({
      otpValue: z.string().min(1),
      trafficNumber: z.string().min(1),
      trafficFileSource: z.string().min(1),
      utsTrafficFileNumber: z.string().min(1),
      identityIndicator: z.string().min(1),
    }),
    ({ world, account, body }) => {
      const which = { purpose: 'traffic file', indicator: body.identityIndicator };
      const { holder } = world.codes.use(which, body.otpValue).about as { holder: Person };
      account.profile.trafficFiles.push({
        trafficNumber: body.trafficNumber,
        lookupTrafficNumberEmirateCode: body.trafficFileSource,
      });
      account.vehicles.push(...vehiclesOf(world, holder, body.trafficNumber));
    },
  );

  // Closing the account

  api.get('owner-close-account/validate-request', ({ account }) => !account.isClosed);

  api.get('owner-close-account/get-swift-codes', () => banks);

  api.post(
    'owner-close-account/close-account',
    z.object({
      reason: z.string().min(1),
      iban: z.string().nullish(),
      swiftCode: z.string().nullish(),
      bankRegion: z.string().min(1),
    }),
    ({ account, body }) => {
      // The sum runs over every wallet, active or not. With balances of 0 and 25 it is 25, so both
      // IBAN and SWIFT code are needed, and an empty text counts as missing; with a sum of 0 both
      // may be left out.
      const isMoneyLeft = sum(account.wallets.map(({ balance }) => balance)) > 0;
      if (isMoneyLeft && !(body.iban && body.swiftCode)) {
        throw new Refusal(
          text('Please tell where the balance shall go.', 'يرجى تحديد الحساب البنكي لاسترداد الرصيد.'),
          'BANK_DETAILS_MISSING',
        );
      }
      // The phone still has to take its leave: only new sign-ins are refused.
      account.isClosed = true;
    },
  );
};

/**
 * Gender and nationality are stored in more than one language and go out in the caller's. They are
 * replaced on a copy, since writing them to the profile would lose the other languages. The copy
 * is shallow: lists in it are still the account's own.
 */
const shown = ({ profile }: Account, say: (text: Text) => string): Profile => ({
  ...profile,
  gender: say(profile.gender),
  nationality: say(profile.nationality),
});

const unknownNumber = () =>
  new Refusal(text('The number was not found.', 'لم يتم العثور على الرقم.'), 'NUMBER_NOT_FOUND');

const banks = [
  // Not every bank has given both names.
  { code: 'GHBKAEAD', nameEnglish: 'Gulf Horizon Bank', nameArabic: '' },
  { code: 'PALMAEAD', nameEnglish: 'Palm National Bank', nameArabic: 'بنك النخلة الوطني' },
  { code: 'DUNEAEAD', nameEnglish: 'Dune Commercial Bank', nameArabic: 'بنك الكثبان التجاري' },
  { code: 'FALCAEAD', nameEnglish: '', nameArabic: 'بنك الصقر الإسلامي' },
];
